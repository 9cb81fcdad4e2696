import { useCore } from "../../core/context";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { Button } from "../../ui/Button";
import type { CardMeeting } from "./MeetingLinks";

const MeetingRecordsDialog = lazyScreen(
  () => withEnglish(import("./MeetingRecordsDialog"), () => import("./english")),
  (module) => module.MeetingRecordsDialog,
);

/** The ways to what was said in a meeting. */
export function MeetingRecordButtons({ meeting }: { meeting: CardMeeting }) {
  const t = useTranslate();
  const core = useCore();
  return (
    <>
      <Button small onClick={() => openDialog(core, MeetingRecordsDialog, { ...meeting, kind: "chat" })}>
        {t("채팅 기록")}
      </Button>
      <Button
        small
        onClick={() => openDialog(core, MeetingRecordsDialog, { ...meeting, kind: "transcript" })}
      >
        {t("전사 기록")}
      </Button>
      <span className="meeting-card-caption">{t("회의 종료 후 90일 보관")}</span>
    </>
  );
}
