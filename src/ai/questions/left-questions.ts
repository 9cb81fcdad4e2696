import * as z from "zod/mini";
import { AssistantDocumentMode, PersonalSource } from "../../contracts/ai/assistant";
import { ExternalConnectorKind } from "../../contracts/ai/connectors";
import type { Core } from "../../core/core";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, writeStorageItem } from "../../lib/storage";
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

const storageKey = ({ accountKey, organizationId }: Core) =>
  `pellora-ai-left-questions:${accountKey}:${organizationId}`;

const read = (core: Core) => LeftQuestions.parse(parseJson(readStorageItem("persistent", storageKey(core))));

function store(core: Core, conversationId: string, left: readonly LeftQuestion[]): void {
  const { [conversationId]: _, ...others } = read(core);
  const all = left.length > 0 ? { ...others, [conversationId]: left } : others;
  writeStorageItem("persistent", storageKey(core), JSON.stringify(all));
}

/**
 * Keeps what has no answer yet for whoever comes back to its conversation, maybe with another page: asked anywhere else it would
 * mean something else.
 */
export function keepUnanswered(core: Core): void {
  const { conversationId, failed, pending, waiting, askedAt } = questions.get(core);
  if (conversationId === undefined) return;
  const asked = [...(pending ? [{ askedAt, ...pending }] : []), ...waiting];
  const error = core.t("답변이 오기 전에 화면을 떠났습니다.");
  const left = [...failed, ...asked.map((question) => ({ question, error }))];
  // Another window may have left some, too.
  if (left.length > 0) store(core, conversationId, [...(read(core)[conversationId] ?? []), ...left]);
}

/** What was asked about the conversation before it was left, to be asked again. */
export function takeUnanswered(core: Core, conversationId: string): FailedQuestion[] {
  const { [conversationId]: left = [] } = read(core);
  if (left.length > 0) store(core, conversationId, []);
  return left.map((one) => ({ ...one, failedAt: Date.now(), isLeft: false }));
}

/** Keeps them as the page goes, too, which the browser may bring back as it was. Returns the way to stop. */
export function keepBeyondPage(core: Core): () => void {
  const leave = () => keepUnanswered(core);
  const comeBack = ({ persisted }: PageTransitionEvent) => {
    const { conversationId } = questions.get(core);
    if (persisted && conversationId !== undefined) takeUnanswered(core, conversationId);
  };
  addEventListener("pagehide", leave);
  addEventListener("pageshow", comeBack);
  return () => {
    removeEventListener("pagehide", leave);
    removeEventListener("pageshow", comeBack);
  };
}
