import { serverNow } from "../../api/server-clock";
import {
  type AssistantDocumentMode,
  type AssistantScope,
  maxQuestionFiles,
} from "../../contracts/ai/assistant";
import type { FileSearchHit } from "../../contracts/search";
import { useSlice } from "../../core/context";
import type { Core, WorkspaceState } from "../../core/core";
import { FeatureState, useFeatureState } from "../../core/feature-state";
import type { BilingualText } from "../../language/texts";
import { isAiFeatureEnabled } from "../ai-features";
import { type AssistantPeriod, isWithinScopeLimit } from "../dates/period";
import { type PeriodMode, resolveAssistantPeriod } from "../dates/resolve-period";
import { getTimeZone, useTimeZone } from "../dates/time-zone";
import { panelState } from "../panel/panel-state";
import { questionDraft } from "../questions/question-draft";
import { chosenScope, getAssistantScope, useAssistantScope } from "../scope";
import { readLeftOut, storeLeftOut } from "./left-out";

interface QuestionSettings {
  periodMode: PeriodMode;
  /** As the date pickers hold them. */
  firstDate: string;
  lastDate: string;
  documentMode: AssistantDocumentMode;
  /** The files that the answer is to rest on, in the order of choosing. */
  files: readonly FileSearchHit[];
  /** Those that the person has taken out again: no question rests on them when it is asked once more. */
  takenOutFiles: readonly string[];
  /** The conversation and scope that they were chosen in. */
  filesPlace: string;
  isOpen: boolean;
  isPeriodOpen: boolean;
  isEvidenceOpen: boolean;
}

/** For `t(...chooseFiles)`. */
export const chooseFiles: BilingualText = [
  `색인된 파일을 검색해 최대 ${maxQuestionFiles}개까지 선택하세요.`,
  `Search and select up to ${maxQuestionFiles} indexed files.`,
];

/** What the next question rests on. But for what is left out, it begins anew each time the panel opens. */
export const questionSettings = new FeatureState<QuestionSettings>((core) => ({
  periodMode: "auto",
  firstDate: "",
  lastDate: "",
  documentMode: readLeftOut(core).documents ? "messages" : "automatic",
  files: [],
  takenOutFiles: [],
  filesPlace: "",
  isOpen: false,
  isPeriodOpen: false,
  isEvidenceOpen: false,
}));

/** Whether answers may rest on attached files at all. */
export function canReadDocuments({ team }: Pick<WorkspaceState, "team">): boolean {
  return (
    (team.aiSettings?.documentRagEnabled ?? false) && isAiFeatureEnabled(team.aiSettings, "file.analyze")
  );
}

export function getDocumentMode(core: Core): AssistantDocumentMode {
  return canReadDocuments(core.state) ? questionSettings.get(core).documentMode : "messages";
}

export function useDocumentMode(): AssistantDocumentMode {
  const canRead = useSlice(canReadDocuments);
  const mode = useFeatureState(questionSettings, ({ documentMode }) => documentMode);
  return canRead ? mode : "messages";
}

export function chooseDocumentMode(core: Core, documentMode: AssistantDocumentMode): void {
  questionSettings.patch(core, { documentMode });
  storeLeftOut(core, { documents: documentMode === "messages" });
}

export function chooseScope(core: Core, scope: AssistantScope): void {
  chosenScope.patch(core, { scope });
}

/** Files are chosen for one conversation and scope. */
export function dropOtherFiles(core: Core, place: string): void {
  questionSettings.patch(core, ({ filesPlace }) =>
    filesPlace === place ? {} : { filesPlace: place, files: [] },
  );
}

/** Puts a file among those that the answer is to rest on, or takes it out. */
export function toggleFile(core: Core, file: FileSearchHit): void {
  const { id } = file.attachment;
  questionSettings.patch(core, ({ files, takenOutFiles }) => {
    const others = files.filter(({ attachment }) => attachment.id !== id);
    if (others.length < files.length) return { files: others, takenOutFiles: [...takenOutFiles, id] };
    return {
      files: [...files, file].slice(0, maxQuestionFiles),
      takenOutFiles: takenOutFiles.filter((one) => one !== id),
    };
  });
}

type PeriodSettings = Pick<QuestionSettings, "periodMode" | "firstDate" | "lastDate">;

function resolvePeriod(
  { periodMode, firstDate, lastDate }: PeriodSettings,
  text: string,
  now: number,
  timeZone: string,
): AssistantPeriod | undefined {
  return resolveAssistantPeriod(periodMode, text, now, timeZone, firstDate, lastDate);
}

/** The period that a text would be asked about now; nothing while there is none that its scope allows. */
export function getValidPeriod(core: Core, text: string): AssistantPeriod | undefined {
  const timeZone = getTimeZone(core.preferences);
  const period = resolvePeriod(questionSettings.get(core), text, serverNow(), timeZone);
  return period && isWithinScopeLimit(period, getAssistantScope(core)) ? period : undefined;
}

/** The period as the panel shows it while the question is being written. */
export function usePeriod(): { period: AssistantPeriod | undefined; isValid: boolean } {
  const settings = useFeatureState(questionSettings, (state) => state);
  const text = useFeatureState(questionDraft, (draft) => draft.text);
  const now = useFeatureState(panelState, (panel) => panel.now);
  const timeZone = useTimeZone();
  const scope = useAssistantScope();
  const period = resolvePeriod(settings, text, now, timeZone);
  return { period, isValid: period !== undefined && isWithinScopeLimit(period, scope) };
}
