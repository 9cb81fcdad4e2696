import { streamLocalAiSelectionSummary } from "../../api/ai/summaries";
import { HttpError } from "../../api/request";
import { serverNow } from "../../api/server-clock";
import type { LocalAiProgress, LocalAiSummaryResult } from "../../contracts/ai/summaries";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { openPanel, setStandingPanel } from "../../core/navigation/navigate";
import { getOpenConversation } from "../../core/navigation/view";
import { translateMessage } from "../../language/translate";
import { describeRefusal } from "../../lib/describe-refusal";
import { assistantPanel } from "../assistant";
import { openPanelView } from "../panel/panel-state";
import type { MessageSelectionRange } from "./selection";

interface SelectionSummaryState {
  readonly selection: MessageSelectionRange;
  readonly askedAt: number;
  readonly progress: LocalAiProgress | undefined;
  readonly result: LocalAiSummaryResult | undefined;
  readonly error: string | undefined;
  readonly retryable: boolean;
}

interface ShownSummary {
  readonly shown: SelectionSummaryState | undefined;
}

/** The summary of selected messages that the assistant shows. */
export const selectionSummary = new FeatureState<ShownSummary>(() => ({ shown: undefined }));

export function isSummarizing({ shown }: ShownSummary): boolean {
  return shown !== undefined && !shown.result && !shown.error;
}

const running = "selection summary";

/** The selection is no longer part of the conversation: to ask again would not help. */
const lostSelectionCodes = ["MESSAGE_NOT_FOUND", "CHANNEL_NOT_FOUND", "LOCAL_AI_CHANNEL_MISMATCH"];

/** Summarises messages of the open channel in the assistant, in place of an earlier summary. */
export async function summarizeSelection(core: Core, selection: MessageSelectionRange): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const nothingYet = { progress: undefined, result: undefined, error: undefined, retryable: true };
  const shown = { selection, askedAt: serverNow(), ...nothingYet };
  selectionSummary.patch(core, { shown });
  openPanelView(core, "ask");
  openPanel(core, undefined);
  setStandingPanel(core, assistantPanel);

  const guard = core.guards.latest(running);
  const change = (next: Partial<SelectionSummaryState>) =>
    guard.apply(() =>
      // Whoever has closed it does not want to see it again.
      selectionSummary.patch(core, (state) => (state.shown ? { shown: { ...state.shown, ...next } } : {})),
    );
  const { startMessageId, endMessageId } = selection;
  try {
    const request = { channelId: conversation.id, startMessageId, endMessageId };
    const result = await streamLocalAiSelectionSummary(
      request,
      (progress) => change({ progress }),
      guard.signal,
    );
    change({ result });
  } catch (failure) {
    const isLost = failure instanceof HttpError && lostSelectionCodes.includes(failure.code);
    const error = isLost
      ? core.t("선택한 메시지가 현재 대화에 없습니다. 메시지를 다시 선택해 주세요.")
      : translateMessage(
          core.language,
          describeRefusal(failure, core.t("선택한 메시지를 요약하지 못했습니다.")),
        );
    change({ error, retryable: !isLost });
  }
}

/** Takes the summary away; one that is still being written finishes unseen. */
export function closeSelectionSummary(core: Core): void {
  selectionSummary.reset(core);
}

/** Takes the summary away and ends the work on it. */
export function dropSelectionSummary(core: Core): void {
  core.guards.bump(running);
  selectionSummary.reset(core);
}
