/*
 * Two buttons open the same records dialog for one meeting, differing only in the kind they pass.
 * The card's meeting is spread into the dialog's props, so its fields must keep fitting what that
 * dialog takes.
 */
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import type { CardMeeting } from "./MeetingLinks";
import { openMeetingRecords } from "./open-records";

/** The ways to what was said in a meeting. */
export function MeetingRecordButtons({ meeting }: { meeting: CardMeeting }) {
  const t = useTranslate();
  const core = useCore();
  return (
    <>
      <Button small onClick={() => openMeetingRecords(core, { ...meeting, kind: "chat" })}>
        {t("채팅 기록")}
      </Button>
      <Button small onClick={() => openMeetingRecords(core, { ...meeting, kind: "transcript" })}>
        {t("전사 기록")}
      </Button>
      <span className="meeting-card-caption">{t("회의 종료 후 90일 보관")}</span>
    </>
  );
}
