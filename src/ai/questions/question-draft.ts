import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";
import { questions } from "./question-state";

const draftKey = ({ userId }: Core) => `pellora-ai-question:${userId}`;
const askedKey = (core: Core) => `${draftKey(core)}:asked`;

/** Another window writes and sends its own question: what this one holds is still there when its page comes back. */
const kinds = ["tab", "persistent"] as const;

interface QuestionDraft {
  text: string;
  /** When it was asked, where the person has left before the answer came and has changed nothing since. */
  askedAt: number | undefined;
  /** Whether another window may be writing it, and nothing was changed here. */
  isCopied: boolean;
}

/** What is being written in the panel. It stays when the panel closes, and when the page goes. */
export const questionDraft = new FeatureState<QuestionDraft>((core) => {
  const [own, stored] = kinds.map((kind) => readStorageItem(kind, draftKey(core)));
  return {
    text: own || stored || "",
    askedAt: Number(readStorageItem("tab", askedKey(core))) || undefined,
    isCopied: !own,
  };
});

/** Takes the beginning of a question out of this window once another one has finished it; returns the way to stop. */
export function followSentQuestion(core: Core): () => void {
  const follow = ({ key, oldValue, newValue }: StorageEvent) => {
    const { text, isCopied } = questionDraft.get(core);
    const isSent = key === draftKey(core) && newValue === null && oldValue?.startsWith(text);
    if (isCopied && isSent) questionDraft.patch(core, { text: "" });
  };
  addEventListener("storage", follow);
  return () => removeEventListener("storage", follow);
}

export function writeQuestion(core: Core, text: string): void {
  if (questionDraft.get(core).text === "") leaveFailed(core);
  questionDraft.patch(core, { text, askedAt: undefined, isCopied: false });
  storeDraft(core, text);
}

function storeDraft(core: Core, text: string, askedAt?: number): void {
  if (askedAt === undefined) removeStorageItem("tab", askedKey(core));
  else writeStorageItem("tab", askedKey(core), String(askedAt));
  for (const kind of kinds) {
    if (text === "") removeStorageItem(kind, draftKey(core));
    else writeStorageItem(kind, draftKey(core), text);
  }
}

/** Whoever types on at once has not seen yet that the question before has failed. */
const noticeMs = 1000;

function leaveFailed(core: Core): void {
  const seenUntil = Date.now() - noticeMs;
  questions.patch(core, ({ failed }) => ({
    failed: failed.map((one) => ({ ...one, isLeft: one.isLeft || one.failedAt < seenUntil })),
  }));
}

/** Called as the page goes, which may also come back as it was: whoever reloads it still has what they asked. */
export function storeQuestions(core: Core): void {
  const { text, askedAt } = joinUnanswered(core);
  if (text !== questionDraft.get(core).text) storeDraft(core, text, askedAt);
}

/** The words that have no answer yet, with those of the next question. */
function joinUnanswered(core: Core): Pick<QuestionDraft, "text" | "askedAt"> {
  const { failed, pending, waiting, askedAt } = questions.get(core);
  const draft = questionDraft.get(core);
  const asked = [...failed.map(({ question }) => question), ...(pending ? [pending] : []), ...waiting];
  const texts = [...asked.map(({ text }) => text), draft.text];
  const text = texts.filter((one) => one.trim() !== "").join("\n");
  if (text === draft.text) return draft;
  const [first] = asked;
  return { text, askedAt: text === first?.text ? (first.askedAt ?? askedAt) : undefined };
}
