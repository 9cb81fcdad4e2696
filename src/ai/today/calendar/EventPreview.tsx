import { useRef } from "react";
import type { CalendarOperationPreview } from "../../../contracts/ai/calendar-operations";
import { useCore, usePreferences } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { dateTimeFormat } from "../../../lib/format";
import { useFirstEffect } from "../../../ui/useFirstEffect";

const sentences = {
  create: "다음 일정을 생성합니다.",
  update: "다음 내용으로 일정을 변경합니다.",
  delete: "이 일정을 삭제합니다.",
} as const;

/** What the calendar will hold once the person says so. */
export function EventPreview({ preview: { kind, before, after } }: { preview: CalendarOperationPreview }) {
  const t = useTranslate();
  const core = useCore();
  const format = dateTimeFormat("short-date-time", usePreferences());
  const event = after ?? before;
  const words = useRef<HTMLDivElement>(null);
  // The person is to approve it, and the focus is on the buttons below.
  useFirstEffect(() => {
    // biome-ignore lint/performance/useDomNodeTextContent: it keeps the paragraphs apart
    if (words.current) core.speak(words.current.innerText);
  });
  return (
    <div ref={words} className="today-event-preview">
      <p>{t(sentences[kind])}</p>
      {event && (
        <>
          <strong>{event.title}</strong>
          <p>
            {format.format(Date.parse(event.startAt))} – {format.format(Date.parse(event.endAt))}
          </p>
          {event.location && <p>{event.location}</p>}
        </>
      )}
      {after && after.attendees.length > 0 && (
        <p>
          {t("참석자")} · {after.attendees.join(", ")}
        </p>
      )}
      {after?.sendInvitations && <p>{t("참석자 알림을 발송합니다.")}</p>}
    </div>
  );
}
