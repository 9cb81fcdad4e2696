/*
 * Renders the links for joining and starting a meeting and decides on each click where it opens.
 * With a meeting bridge, a dialog first asks whether to use the app or the browser; without one,
 * the browser opens the address with the participant added. Both dialogs are loaded lazily.
 */
import { type MouseEvent, Suspense, useState } from "react";
import type { MeetingPlace } from "../../api/meetings";
import type { MeetingStatus } from "../../contracts/meetings";
import { useCore } from "../../core/context";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { PendingScreen } from "../../core/navigation/PendingScreen";
import { useTranslate } from "../../language/useTranslate";
import { getMeetingBridge } from "../../lib/desktop";
import { lazyScreen } from "../../lib/lazy";
import { buildMeetingLaunchUrl, type MeetingInvitation, type MeetingMode } from "./invitation";

const MeetingLaunchDialog = lazyScreen(
  () => import("./MeetingLaunchDialog"),
  (module) => module.MeetingLaunchDialog,
);

const DesktopMeetingDialog = lazyScreen(
  () => import("./DesktopMeetingDialog"),
  (module) => module.DesktopMeetingDialog,
);

export interface CardMeeting extends MeetingPlace {
  title: string;
}

interface MeetingLinksProps {
  meeting: CardMeeting;
  invitation: MeetingInvitation;
  status: MeetingStatus;
  mayStart: boolean;
}

/** The ways into a meeting. Their addresses name nobody: who enters is added only as somebody does. */
export function MeetingLinks({ meeting, invitation, status, mayStart }: MeetingLinksProps) {
  const t = useTranslate();
  const core = useCore();
  // Undefined means that no launch dialog is open; otherwise it holds the mode that was pressed.
  const [choice, setChoice] = useState<MeetingMode>();
  const addresses = { join: invitation.joinUrl, start: invitation.startUrl };
  // Built from the status of the current render, so a newer token is used as soon as the status
  // brings one.
  const launchUrlOf = (mode: MeetingMode) =>
    buildMeetingLaunchUrl(addresses[mode], status.participantName, status.participantToken);

  function enter(event: MouseEvent, mode: MeetingMode): void {
    // The second press of a double click would bring the person into the meeting twice.
    if (event.detail > 1) {
      // Without this the browser would still follow the plain link on the second press. A press by
      // keyboard has a detail of 0 and passes.
      event.preventDefault();
      return;
    }
    const address = launchUrlOf(mode);
    if (getMeetingBridge()) setChoice(mode);
    else if (address !== addresses[mode]) window.open(address, "_blank", "noopener,noreferrer");
    else return;
    event.preventDefault();
  }

  return (
    <>
      <a
        className="button button-small button-primary"
        href={addresses.join}
        target="_blank"
        rel="noopener noreferrer"
        onClick={(event) => enter(event, "join")}
      >
        {t(status.state === "unknown" ? "회의실 확인" : "회의 참여")}
      </a>
      {mayStart && (
        <a
          className="button button-small"
          href={addresses.start}
          target="_blank"
          rel="noopener noreferrer"
          title={t("LDAP 로그인 후 회의를 시작합니다.")}
          onClick={(event) => enter(event, "start")}
        >
          {t("호스트로 시작")}
        </a>
      )}
      {choice && (
        <Suspense fallback={<PendingScreen />}>
          <MeetingLaunchDialog
            title={meeting.title}
            mode={choice}
            browserUrl={launchUrlOf(choice)}
            onOpenApp={() => {
              // Clearing the state closes the launch dialog at the next render; choice in this
              // closure still holds the pressed mode for the call below.
              setChoice(undefined);
              // Whoever is in a meeting stays there when its conversation goes.
              openTeamDialog(core, DesktopMeetingDialog, { ...meeting, mode: choice });
            }}
            onClose={() => setChoice(undefined)}
          />
        </Suspense>
      )}
    </>
  );
}
