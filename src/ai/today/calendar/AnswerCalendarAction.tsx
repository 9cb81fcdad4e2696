/*
 * Offers the calendar event prepared by an AI answer and sends the person's confirmation. When the
 * confirmation fails, the stored history is asked whether the event was added after all. Success
 * is then patched into the shared question state, which makes the button give way to a success
 * message, and a briefing that is already loaded is refreshed. Expiry is judged against the
 * panel's shared time.
 */
import "./AnswerCalendarAction.css";
import { getAiAssistantHistory } from "../../../api/ai/assistant";
import { confirmAiCalendarOperation } from "../../../api/ai/calendar";
import { type AssistantTurn, maxHistoryTurns } from "../../../contracts/ai/assistant";
import { useCore } from "../../../core/context";
import type { Core } from "../../../core/core";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { useAction } from "../../../ui/useAction";
import { useAiFeature } from "../../ai-features";
import { panelState } from "../../panel/panel-state";
import { questions } from "../../questions/question-state";
import { refreshToday, today } from "../today";

/** Whether the event is in the calendar although the answer that would have said so was lost. */
async function hasSucceeded({ id, channelId }: AssistantTurn): Promise<boolean> {
  // Looks through at most maxHistoryTurns turns of the channel. A turn that is not among them
  // counts as not succeeded, so the caller then reports the original failure.
  const { turns } = await getAiAssistantHistory(channelId, maxHistoryTurns);
  return turns.some((turn) => turn.id === id && turn.calendarAction?.status === "succeeded");
}

/** Every view that shows the answer knows of it from now on. */
function markAdded(core: Core, { id, calendarAction }: AssistantTurn): void {
  // A turn without a calendar action has nothing to mark, and spreading it would produce an action
  // with a status only.
  if (!calendarAction) return;
  const added = { ...calendarAction, status: "succeeded" } as const;
  // Only the turn with this id gets a new object; the others pass through unchanged.
  questions.patch(core, ({ turns }) => ({
    turns: turns.map((turn) => (turn.id === id ? { ...turn, calendarAction: added } : turn)),
  }));
}

/** The event that an answer has prepared: it goes into the calendar once the person says so. */
export function AnswerCalendarAction({ turn }: { turn: AssistantTurn }) {
  const t = useTranslate();
  const core = useCore();
  const canWrite = useAiFeature("calendar.write");
  const now = useFeatureState(panelState, (state) => state.now);
  const approve = useAction(
    async (operationId: string) => {
      // A "failed" status is thrown so that it takes the same path as a rejected request and gets
      // the same second look at the history.
      try {
        const { status } = await confirmAiCalendarOperation(operationId);
        if (status === "failed") throw new Error("The calendar has not taken the event");
      } catch (failure) {
        // If the history cannot be read either, that counts as no, and the first failure is
        // thrown, not the one from the check. Only a confirmed success lets the code go on to
        // markAdded.
        if (!(await hasSucceeded(turn).catch(() => false))) throw failure;
      }
      markAdded(core, turn);
      // Without a briefing there is no calendar view to correct, so nothing is fetched.
      if (today.get(core).briefing) refreshToday(core);
    },
    (failure) => describeRefusal(failure, t("일정을 등록하지 못했습니다. 다시 시도해 주세요.")),
  );
  const { calendarAction: action } = turn;
  if (!action || action.status === "clarification") return null;
  const { status, operationId, expiresAt } = action;
  if (status === "succeeded") {
    return <Callout kind="success">{t("캘린더에 등록했습니다.")}</Callout>;
  }
  // An action without expiresAt does not expire. The limit itself is already too late: with
  // expiresAt at 10:00:00 and now at 10:00:00 the button is gone.
  const isExpired = expiresAt !== null && Date.parse(expiresAt) <= now;
  // A failed action stays open until it expires, so the same operation id can be confirmed again.
  const isOpen = (status === "confirmation" || status === "failed") && !isExpired;
  return (
    <div className="ai-calendar-action">
      {isOpen && operationId !== null ? (
        <ActionButton
          kind="primary"
          busy={approve.busy}
          busyLabel={t("등록 중…")}
          disabled={!canWrite}
          onClick={() => void approve.run(operationId)}
        >
          {t("이 일정 등록")}
        </ActionButton>
      ) : (
        <p role="status">
          {status === "executing"
            ? t("일정 등록 처리 중입니다.")
            : t("등록 확인이 만료되었습니다. 다시 요청해 주세요.")}
        </p>
      )}
      {!canWrite && <p role="status">{t("캘린더 쓰기 권한이 필요합니다.")}</p>}
      {approve.error && <Callout kind="danger">{approve.error}</Callout>}
    </div>
  );
}
