import { type AssistantDocumentMode, maxQuestionLength } from "../../contracts/ai/assistant";
import type { Core } from "../../core/core";
import { createUuidV4 } from "../../lib/uuid";
import { getTimeZone } from "../dates/time-zone";
import {
  type AssistantEvidence,
  askAssistant,
  type FailedQuestion,
  questionDraft,
  questions,
  retryQuestion,
  writeQuestion,
} from "../questions/questions";
import { connectedSources, findSources, listUsedSources } from "./connected-sources";
import { getDocumentMode, getValidPeriod, questionSettings } from "./settings";

function getEvidence(core: Core, documentMode: AssistantDocumentMode): AssistantEvidence {
  const { files } = questionSettings.get(core);
  return {
    documentMode,
    attachmentIds: documentMode === "selected" ? files.map(({ attachment }) => attachment.id) : [],
    ...listUsedSources(core),
    timeZone: getTimeZone(core.preferences),
  };
}

/** Asks a question as the settings say. Where they leave nothing to ask about they open, and nothing is asked. */
export function ask(core: Core, text: string, documentMode = getDocumentMode(core)): boolean {
  const question = text.trim();
  const { conversationId } = questions.get(core);
  if (question === "" || question.length > maxQuestionLength || conversationId === undefined) return false;
  const period = getValidPeriod(core, question);
  const lacksFiles = documentMode === "selected" && questionSettings.get(core).files.length === 0;
  if (period === undefined || lacksFiles) {
    questionSettings.patch(core, {
      isOpen: true,
      isPeriodOpen: period === undefined,
      isEvidenceOpen: lacksFiles,
    });
    return false;
  }
  const isAboutDocuments = documentMode !== getDocumentMode(core);
  const evidence = getEvidence(core, documentMode);
  const sources = findSources(core);
  askAssistant(core, { id: createUuidV4(), text: question, period, evidence, sources, isAboutDocuments });
  return true;
}

/** Asks the same about the same time, without what has been left out since. */
export function askAgain(core: Core, failed: FailedQuestion): void {
  const { question } = failed;
  const { evidence, isAboutDocuments } = question;
  const { switchedOff } = connectedSources.get(core);
  const isWanted = (source: (typeof switchedOff)[number]) => !switchedOff.includes(source);
  const leavesDocuments = getDocumentMode(core) === "messages" && !isAboutDocuments;
  retryQuestion(core, failed, {
    ...question,
    evidence: {
      ...evidence,
      ...(leavesDocuments && { documentMode: "messages", attachmentIds: [] }),
      externalSources: evidence.externalSources.filter(isWanted),
      personalSources: evidence.personalSources.filter(isWanted),
    },
  });
}

/** Asks what stands in the composer. */
export function askDraft(core: Core): void {
  if (ask(core, questionDraft.get(core).text)) writeQuestion(core, "");
}

/** Asks about the attached documents. Where they are left out, they are read for this answer alone. */
export function askAboutDocuments(core: Core, text: string): void {
  if (getDocumentMode(core) !== "messages") questionSettings.patch(core, { documentMode: "automatic" });
  ask(core, text, "automatic");
}
