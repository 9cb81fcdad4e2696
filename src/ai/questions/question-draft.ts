import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { takeEarlyWords } from "../../ui/take-early-words";
import { isAssistantAwaited } from "../assistant";
import { questions } from "./question-state";

const draftKey = ({ userId }: Core) => `pellora-ai-question:${userId}`;

/** Another window writes and sends its own question: what this one holds is still there when its page comes back. */
const kinds = ["tab", "persistent"] as const;

interface QuestionDraft {
  text: string;
  /** Whether another window may be writing it, and nothing was changed here. */
  isCopied: boolean;
}

/** What is being written in the panel. It stays when the panel closes, and when the page goes. */
export const questionDraft = new FeatureState<QuestionDraft>((core) => {
  const [own, stored] = kinds.map((kind) => readStorageItem(kind, draftKey(core)));
  return { text: own || stored || "", isCopied: !own };
});

/**
 * Takes the beginning of a question out of this window once another one has finished it, and goes on keeping any other;
 * returns the way to stop.
 */
export function followSentQuestion(core: Core): () => void {
  const follow = ({ key, oldValue, newValue }: StorageEvent) => {
    if (key !== draftKey(core) || newValue !== null) return;
    const { text, isCopied } = questionDraft.get(core);
    const isFinished = oldValue?.startsWith(text);
    if (isCopied && isFinished) questionDraft.patch(core, { text: "" });
    if (!isCopied && !isFinished) storeDraft(core, text);
  };
  addEventListener("storage", follow);
  return () => removeEventListener("storage", follow);
}

export function writeQuestion(core: Core, text: string): void {
  if (questionDraft.get(core).text === "") leaveFailed(core);
  questionDraft.patch(core, { text, isCopied: false });
  storeDraft(core, text);
}

function storeDraft(core: Core, text: string): void {
  for (const kind of kinds) {
    if (text === "") removeStorageItem(kind, draftKey(core));
    else writeStorageItem(kind, draftKey(core), text);
  }
}

/**
 * Call as the conversation or the panel goes that people wanted to ask about: what they have typed before its field had come
 * is for no other.
 */
export function keepEarlyQuestion(core: Core): void {
  if (!isAssistantAwaited(core) && !document.querySelector(".side-panel-pending")) return;
  const early = takeEarlyWords();
  if (early !== "") writeQuestion(core, questionDraft.get(core).text + early);
}

/** Whoever types on at once has not seen yet that the question before has failed. */
const noticeMs = 1000;

function leaveFailed(core: Core): void {
  const seenUntil = Date.now() - noticeMs;
  questions.patch(core, ({ failed }) => ({
    failed: failed.map((one) => ({ ...one, isLeft: one.isLeft || one.failedAt < seenUntil })),
  }));
}
