/*
 * Turns one page of a record into a status note or a list of entries. A page that is not "ready"
 * ends in its reason alone, while a ready one shows whatever entries have come so far.
 */
import type { MeetingRecordKind, MeetingRecordPage } from "../../contracts/meetings";
import { useTranslate } from "../../language/useTranslate";

/**
 * The keys are the page statuses other than "ready", since the component looks the text up by
 * status without a fallback.
 */
const reasons = {
  forbidden: "회의 생성자 또는 실제 참가자만 기록을 볼 수 있습니다.",
  unavailable: "보관 중인 기록이 없습니다. 기록 기능 적용 전 회의이거나 보관 기간이 지났을 수 있습니다.",
  processing: "회의 기록을 저장하고 있습니다. 잠시 후 다시 확인해 주세요.",
} as const;

const emptyTexts = {
  chat: "이 회의에 저장된 전체 채팅이 없습니다. 개인 간 비공개 채팅은 보관하지 않습니다.",
  transcript: "이 회의에 저장된 전사 내용이 없습니다. 회의 중 자막을 켠 뒤 인식된 내용만 보관합니다.",
} as const;

interface MeetingRecordEntriesProps {
  kind: MeetingRecordKind;
  page: MeetingRecordPage;
  /** Nothing more of this page is on its way. */
  isComplete: boolean;
  format: (moment: number) => string;
}

/** The lines of a record, or why there are none. */
export function MeetingRecordEntries({ kind, page, isComplete, format }: MeetingRecordEntriesProps) {
  const t = useTranslate();
  // Leaving here narrows the status for the lookup and keeps the text for an empty record from
  // hiding the real reason.
  if (page.status !== "ready") {
    return (
      <p className="meeting-records-note" role="status">
        {t(reasons[page.status])}
      </p>
    );
  }
  return (
    <>
      {kind === "transcript" && (
        <p className="meeting-records-note">
          {t("자막을 켜서 인식된 내용입니다. 음성 인식 오류가 있을 수 있습니다.")}
        </p>
      )}
      {page.entries.length === 0 && isComplete && (
        <p className="meeting-records-note">{t(emptyTexts[kind])}</p>
      )}
      <ol className="meeting-records-entries">
        {page.entries.map(({ id, name, at, text }) => (
          <li key={id}>
            <strong>{name}</strong> <time>{format(at)}</time>
            <p>{text}</p>
          </li>
        ))}
      </ol>
    </>
  );
}
