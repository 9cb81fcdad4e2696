/*
 * Shows the chat or the transcript of a meeting, one session at a time. The hook holds the
 * question, the page and the progress; the controls here only call its functions, and what they
 * change comes back as new values to draw. Entries that are already there stay visible while more
 * are loading or after a failure.
 */
import "./MeetingRecordsDialog.css";
import type { MeetingPlace } from "../../api/meetings";
import type { MeetingRecordKind } from "../../contracts/meetings";
import { usePreferences } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { mediumDateTimeFormat } from "../../lib/format";
import { Button } from "../../ui/Button";
import { Dialog } from "../../ui/Dialog";
import { Icon } from "../../ui/Icon";
import { SelectField } from "../../ui/SelectField";
import { MeetingRecordEntries } from "./MeetingRecordEntries";
import { useMeetingRecords } from "./useMeetingRecords";

/**
 * The fields of the place are not named in the component's parameters; they are gathered by the
 * rest pattern and go to the hook as one object.
 */
interface MeetingRecordsDialogProps extends MeetingPlace {
  title: string;
  kind: MeetingRecordKind;
  /** The session to begin with; without one it is the latest. */
  initialSessionId?: string;
}

/** What was written or said in a meeting. */
export function MeetingRecordsDialog({ title, kind, initialSessionId, ...place }: MeetingRecordsDialogProps) {
  const t = useTranslate();
  const close = useDialogClose();
  const times = mediumDateTimeFormat(useLanguage(), usePreferences().timeZone);
  // The place is a new object at each render. That starts no new request, because the hook takes
  // the two ids out and depends on those.
  const { page, progress, sessionId, chooseSession, loadMore, retry } = useMeetingRecords(
    place,
    kind,
    initialSessionId,
  );
  // Disables retry, further loading and the choice of a session, so that nobody starts a second
  // request from here while one is running.
  const isLoading = progress === "loading";
  const sessions = page?.sessions ?? [];
  // Found by the page's own session id. Before the first answer there is no page, the list is
  // empty and the times are left out.
  const session = sessions.find(({ id }) => id === page?.sessionId);
  const format = (moment: number) => times.format(moment);
  // After a failure retry takes the place of loading more, because it repeats the last question
  // with its cursor. A record still being processed can be asked for again, too.
  return (
    <Dialog
      size="large"
      mark={<Icon name="file-text" />}
      eyebrow={title}
      title={t(kind === "chat" ? "채팅 기록" : "전사 기록")}
      description={t("회의 생성자와 참가자만 볼 수 있습니다. 종료 후 90일이 지나면 자동 삭제됩니다.")}
      closeLabel={t("회의 기록 닫기")}
      focusesClose
      error={
        progress === "failed" ? t("회의 기록을 불러오지 못했습니다. 잠시 후 다시 시도해 주세요.") : undefined
      }
      onClose={close}
      footer={
        <>
          {(progress === "failed" || page?.status === "processing") && (
            <Button className="dialog-start" disabled={isLoading} onClick={retry}>
              {t("다시 시도")}
            </Button>
          )}
          {page?.nextCursor && progress !== "failed" && (
            <Button className="dialog-start" disabled={isLoading} onClick={loadMore}>
              {t("기록 더 보기")}
            </Button>
          )}
          <Button onClick={close}>{t("닫기")}</Button>
        </>
      }
    >
      <div className="meeting-records">
        {sessions.length > 1 && (
          <SelectField
            label={t("회의 일시")}
            options={sessions.map(({ id, startedAt }) => ({ value: id, label: format(startedAt) }))}
            value={sessionId ?? ""}
            disabled={isLoading}
            onChange={chooseSession}
          />
        )}
        {session && (
          <p className="meeting-records-times">
            {t("종료")} {format(session.endedAt)} · {t("보관 만료")} {format(session.expiresAt)}
          </p>
        )}
        {page && (
          <MeetingRecordEntries kind={kind} page={page} isComplete={progress === "done"} format={format} />
        )}
        {isLoading && (
          <p className="meeting-records-note" role="status">
            {t("기록을 불러오는 중입니다…")}
          </p>
        )}
      </div>
    </Dialog>
  );
}
