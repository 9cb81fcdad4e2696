import { type AssistantDocumentMode, maxQuestionLength } from "../../contracts/ai/assistant";
import type { Core } from "../../core/core";
import type { KnownText } from "../../language/texts";
import { createUuidV4 } from "../../lib/uuid";
import { describeScopeLimit, isWithinScopeLimit } from "../dates/period";
import { getTimeZone } from "../dates/time-zone";
import { questionDraft, writeQuestion } from "../questions/question-draft";
import { type AssistantEvidence, type FailedQuestion, questions } from "../questions/question-state";
import { askAssistant, refuseRetry, retryQuestion } from "../questions/questions";
import { getAssistantScope } from "../scope";
import { findSources, listUsedSources } from "./connected-sources";
import { getDocumentMode, getValidPeriod, questionSettings } from "./settings";

type Documents = Pick<AssistantEvidence, "documentMode" | "attachmentIds">;

/** The choice of files ends with a look at another conversation: a question that was asked before keeps its own. */
function getDocuments(
  core: Core,
  documentMode: AssistantDocumentMode,
  ownFiles: readonly string[] = [],
): Documents {
  if (documentMode !== "selected") return { documentMode, attachmentIds: [] };
  const { files, takenOutFiles } = questionSettings.get(core);
  const chosen = files.map(({ attachment }) => attachment.id);
  const left = ownFiles.filter((id) => !takenOutFiles.includes(id));
  return { documentMode, attachmentIds: chosen.length > 0 ? chosen : left };
}

/** Opens the settings at what they lack, if anything; tells whether there is enough to ask about. */
function isReady(core: Core, hasPeriod: boolean, { documentMode, attachmentIds }: Documents): boolean {
  const lacksFiles = documentMode === "selected" && attachmentIds.length === 0;
  if (hasPeriod && !lacksFiles) return true;
  questionSettings.patch(core, { isOpen: true, isPeriodOpen: !hasPeriod, isEvidenceOpen: lacksFiles });
  return false;
}

/**
 * Asks a question as the settings say, about the time that `timed` speaks of. Where they leave nothing to ask about they open,
 * and nothing is asked.
 */
function ask(core: Core, text: string, documentMode = getDocumentMode(core), timed = text): boolean {
  const question = text.trim();
  const { conversationId } = questions.get(core);
  if (question === "" || question.length > maxQuestionLength || conversationId === undefined) return false;
  const period = getValidPeriod(core, timed);
  const documents = getDocuments(core, documentMode);
  if (!isReady(core, period !== undefined, documents) || period === undefined) return false;
  const isAboutDocuments = documentMode !== getDocumentMode(core);
  const evidence: AssistantEvidence = {
    ...documents,
    ...listUsedSources(core),
    timeZone: getTimeZone(core.preferences),
  };
  const sources = findSources(core);
  askAssistant(core, { id: createUuidV4(), text: question, period, evidence, sources, isAboutDocuments });
  return true;
}

/**
 * Asks the same about the same time, without what has been left out since: another mode or a file fewer may be just what
 * lets it have an answer.
 */
export function askAgain(core: Core, failed: FailedQuestion): void {
  const { question } = failed;
  const scope = getAssistantScope(core);
  if (!isWithinScopeLimit(question.period, scope)) {
    refuseRetry(core, failed, core.t(...describeScopeLimit(scope)));
    questionSettings.patch(core, { isOpen: true });
    return;
  }
  const documentMode = getDocumentMode(core);
  const isLimited = documentMode !== "automatic" && !question.isAboutDocuments;
  const documents = getDocuments(core, documentMode, question.evidence.attachmentIds);
  if (isLimited && !isReady(core, true, documents)) return;
  const evidence = {
    ...question.evidence,
    ...(isLimited && documents),
    ...listUsedSources(core),
  };
  retryQuestion(core, failed, { ...question, evidence, sources: findSources(core) });
}

/** Asks what stands in the composer. */
export function askDraft(core: Core): void {
  if (ask(core, questionDraft.get(core).text)) writeQuestion(core, "");
}

/** Asks what the panel proposes, about the same time in each language. */
export function askSuggestion(core: Core, suggestion: KnownText): void {
  ask(core, core.t(suggestion), undefined, suggestion);
}

/** Asks about the attached documents. Where they are left out, they are read for this answer alone. */
export function askAboutDocuments(core: Core, text: string): void {
  if (getDocumentMode(core) !== "messages") questionSettings.patch(core, { documentMode: "automatic" });
  ask(core, text, "automatic");
}
