/*
 * Shows a meeting in a screen-sized dialog whose section is only a frame. The ref to that section
 * goes to useMeetingView, which hands back whether the meeting is open, an error, a request to
 * choose a screen and the way to close. While the meeting is open, steps that would lead away from
 * the page are asked about first.
 */
import "./DesktopMeetingDialog.css";
import { useEffect, useEffectEvent, useRef } from "react";
import type { MeetingPlace } from "../../api/meetings";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { stepAwayEvent } from "../../lib/leave-page";
import { askShell } from "../../lib/shell";
import { useUpdateRestartGuard } from "../../lib/update-restart";
import { Icon } from "../../ui/Icon";
import { ModalDialog } from "../../ui/ModalDialog";
import type { MeetingMode } from "./invitation";
import { ScreenPicker } from "./ScreenPicker";
import { useMeetingView } from "./useMeetingView";

interface DesktopMeetingDialogProps extends MeetingPlace {
  title: string;
  mode: MeetingMode;
}

/** A meeting inside the desktop app: the frame over which the shell draws it. */
export function DesktopMeetingDialog({ title, mode, ...place }: DesktopMeetingDialogProps) {
  const t = useTranslate();
  const frame = useRef<HTMLElement>(null);
  // What is left of the props after title and mode is the place of the meeting.
  const view = useMeetingView(place, mode, frame, useDialogClose());
  // The guard answers false for as long as the dialog stands, also while the meeting is still
  // opening or has failed.
  useUpdateRestartGuard(() => false);
  useAskingBeforeLeaving(view.isOpen);
  const { error, screenRequest } = view;
  return (
    <ModalDialog
      size="screen"
      className={askShell("leavesTitleBar") ? "meeting-dialog meeting-dialog-in-window" : "meeting-dialog"}
      mark={<Icon name="video" />}
      eyebrow={t("그룹 회의")}
      title={title}
      closeLabel={t("회의 화면 닫기")}
      busy={view.isClosing}
      error={typeof error === "object" ? error.message : error && t(error)}
      onClose={() => void view.close()}
    >
      <section ref={frame} className="meeting-frame" data-shell-view="" aria-label={t("회의 화면")}>
        {!view.isOpen && error === undefined && <p role="status">{t("회의 화면을 여는 중입니다…")}</p>}
        {screenRequest && (
          <ScreenPicker key={screenRequest.requestId} request={screenRequest} onChoose={view.chooseScreen} />
        )}
      </section>
    </ModalDialog>
  );
}

/** A notification that is pressed in the middle of a meeting must not take the person out of it unasked. */
function useAskingBeforeLeaving(isInMeeting: boolean): void {
  const t = useTranslate();
  // An effect event reads the current translation, so a change of language does not register the
  // listener anew.
  const ask = useEffectEvent((step: Event) => {
    // Cancelling the event is how a refusal is told. confirm blocks, so the answer is there before
    // the dispatch returns.
    if (!confirm(t("회의 중입니다. 계속하면 회의에서 나갑니다. 계속할까요?"))) step.preventDefault();
  });
  useEffect(() => {
    // Before the meeting is open there is nothing to lose, so nobody is asked.
    if (!isInMeeting) return;
    addEventListener(stepAwayEvent, ask);
    return () => removeEventListener(stepAwayEvent, ask);
  }, [isInMeeting]);
}
