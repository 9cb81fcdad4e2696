import * as z from "zod/mini";
import { AssistantDocumentMode, PersonalSource } from "../../contracts/ai/assistant";
import { ExternalConnectorKind } from "../../contracts/ai/connectors";
import type { Core } from "../../core/core";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, removeStorageItem, type StorageKind, writeStorageItem } from "../../lib/storage";
import { findTabStorage } from "../../lib/tab-storage";
import { type FailedQuestion, questions } from "./question-state";

const LeftQuestion = z.object({
  error: z.string(),
  question: z.object({
    id: z.string(),
    text: z.string(),
    period: z.object({ from: z.string(), to: z.string(), label: z.tuple([z.string(), z.string()]) }),
    evidence: z.object({
      documentMode: AssistantDocumentMode,
      attachmentIds: z.array(z.string()),
      externalSources: z.array(ExternalConnectorKind),
      personalSources: z.array(PersonalSource),
      timeZone: z.string(),
    }),
    isAboutDocuments: z.boolean(),
    askedAt: z.optional(z.number()),
  }),
});
type LeftQuestion = Pick<FailedQuestion, "question" | "error">;

/** By their conversation. */
const LeftQuestions = z.catch(z.record(z.string(), z.array(LeftQuestion)), {});

type Place = readonly [kind: StorageKind, key: string];

const leftIn = ({ accountKey, organizationId }: Core): Place => [
  "persistent",
  `pellora-ai-left-questions:${accountKey}:${organizationId}`,
];
const heldByTab = ({ accountKey, organizationId }: Core): Place => [
  findTabStorage(),
  `pellora-ai-held-questions:${accountKey}:${organizationId}`,
];

function read(place: Place): Record<string, LeftQuestion[]> {
  return LeftQuestions.parse(parseJson(readStorageItem(...place)));
}

function store(place: Place, all: Record<string, readonly LeftQuestion[]>): void {
  const left = Object.entries(all).filter(([, questions]) => questions.length > 0);
  if (left.length === 0) removeStorageItem(...place);
  else writeStorageItem(...place, JSON.stringify(Object.fromEntries(left)));
}

/** Puts them with those that another window, or this one before, may have left. */
function leave(core: Core, unanswered: Record<string, readonly LeftQuestion[]>): void {
  const all = { ...read(leftIn(core)) };
  for (const [conversationId, left] of Object.entries(unanswered)) {
    const known = all[conversationId] ?? [];
    const isNew = ({ question }: LeftQuestion) => known.every((one) => one.question.id !== question.id);
    all[conversationId] = [...known, ...left.filter(isNew)];
  }
  store(leftIn(core), all);
}

function listUnanswered(core: Core): Record<string, readonly LeftQuestion[]> {
  const { conversationId, failed, pending, waiting, askedAt } = questions.get(core);
  if (conversationId === undefined) return {};
  const asked = [...(pending ? [{ askedAt, ...pending }] : []), ...waiting];
  const error = core.t("답변이 오기 전에 화면을 떠났습니다.");
  return { [conversationId]: [...failed, ...asked.map((question) => ({ question, error }))] };
}

/**
 * Keeps what has no answer yet for whoever comes back to its conversation, maybe with another page: asked anywhere else it would
 * mean something else.
 */
export function keepUnanswered(core: Core): void {
  leave(core, listUnanswered(core));
}

/** Takes over what this tab held when its last page ended without a word, as those in the background of a phone do. */
function takeOverTab(core: Core): void {
  leave(core, read(heldByTab(core)));
  store(heldByTab(core), {});
}

/** What was asked about the conversation before it was left, to be asked again. */
export function takeUnanswered(core: Core, conversationId: string): FailedQuestion[] {
  takeOverTab(core);
  const { [conversationId]: left = [], ...others } = read(leftIn(core));
  if (left.length > 0) store(leftIn(core), others);
  return left.map((one) => ({ ...one, failedAt: Date.now(), isLeft: false }));
}

const noted = ["conversationId", "pending", "askedAt", "waiting", "failed"] as const;

/** Keeps them as the page goes, too, which the browser may bring back as it was. Returns the way to stop. */
export function keepBeyondPage(core: Core): () => void {
  takeOverTab(core);
  const note = () => store(heldByTab(core), listUnanswered(core));
  const goAway = () => {
    keepUnanswered(core);
    store(heldByTab(core), {});
  };
  const comeBack = ({ persisted }: PageTransitionEvent) => {
    const { conversationId } = questions.get(core);
    if (!persisted || conversationId === undefined) return;
    takeUnanswered(core, conversationId);
    note();
  };
  note();
  const stopNoting = questions.store(core).subscribe((now, before) => {
    if (noted.some((field) => now[field] !== before[field])) note();
  });
  addEventListener("pagehide", goAway);
  addEventListener("pageshow", comeBack);
  return () => {
    stopNoting();
    removeEventListener("pagehide", goAway);
    removeEventListener("pageshow", comeBack);
  };
}
