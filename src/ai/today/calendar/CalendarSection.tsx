import "./CalendarSection.css";
import { useRef, useState } from "react";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type { CalendarOperationPreview } from "../../../contracts/ai/calendar-operations";
import type { TodayBriefing } from "../../../contracts/ai/today";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { createUuidV4 } from "../../../lib/uuid";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { mayClose } from "../../../ui/unsaved-text";
import { useAiFeature } from "../../ai-features";
import { MeetingPreparation } from "../meeting-prep/MeetingPreparation";
import { today } from "../today";
import { CalendarConnections } from "./CalendarConnections";
import { EventEditor } from "./EventEditor";
import { EventRow } from "./EventRow";
import { LaterEvent } from "./LaterEvent";

const keyOf = (event: CalendarEvent | "new") => (event === "new" ? event : `${event.provider} ${event.id}`);

/** What stands in the person's calendars until this time tomorrow. */
export function CalendarSection({ briefing }: { briefing: TodayBriefing }) {
  const t = useTranslate();
  const canWrite = useAiFeature("calendar.write");
  const canPrepare = useAiFeature("meeting.prepare");
  const { connections } = useFeatureState(today, ({ calendars }) => calendars);
  const [editing, setEditing] = useState<CalendarEvent | "new">();
  /** Each press of an event's button begins anew. */
  const [preparing, setPreparing] = useState<{ readonly event: CalendarEvent; readonly id: string }>();
  const [approved, setApproved] = useState<CalendarOperationPreview>();
  const section = useRef<HTMLElement>(null);
  const header = useRef<HTMLElement>(null);
  const edit = (event: CalendarEvent | "new") => {
    if (keyOf(event) === (editing && keyOf(editing)) || !mayClose(section.current, t)) return;
    setApproved(undefined);
    setEditing(event);
  };
  const writable = canWrite ? connections.filter(({ writeEnabled }) => writeEnabled) : [];
  const { calendarEvents, calendarConnected, calendarStale } = briefing;
  return (
    <section ref={section} className="today-calendar" aria-label={t("오늘 일정")}>
      <header ref={header}>
        <h4>{t("앞으로 24시간 일정")}</h4>
        {writable.length > 0 && (
          <Button small icon="plus" onClick={() => edit("new")}>
            {t("일정 만들기")}
          </Button>
        )}
      </header>
      {approved && <LaterEvent approved={approved} />}
      {calendarStale && (
        <Callout kind="warning">
          {t(
            "최신 일정을 가져오지 못했습니다. 마지막으로 확인한 정보를 표시합니다. 새로고침하거나 연결 상태를 확인해 주세요.",
          )}
        </Callout>
      )}
      <ul>
        {calendarEvents.map((event) => (
          <EventRow
            key={keyOf(event)}
            event={event}
            onPrepare={canPrepare ? () => setPreparing({ event, id: createUuidV4() }) : undefined}
            onEdit={
              !event.allDay && writable.some(({ provider }) => provider === event.provider)
                ? () => edit(event)
                : undefined
            }
          />
        ))}
      </ul>
      {calendarEvents.length === 0 && calendarConnected && !calendarStale && (
        <p className="today-calendar-empty">{t("앞으로 24시간 내에 예정된 일정이 없습니다.")}</p>
      )}
      <CalendarConnections canWrite={canWrite} />
      {editing && (
        <EventEditor
          key={keyOf(editing)}
          event={editing === "new" ? undefined : editing}
          connections={writable}
          onClose={() => setEditing(undefined)}
          onApprove={(preview) => {
            setEditing(undefined);
            setApproved(preview);
            // The editor stood below the list that shows what has come of it.
            header.current?.scrollIntoView();
          }}
        />
      )}
      {preparing && (
        <MeetingPreparation
          key={preparing.id}
          event={preparing.event}
          onClose={() => setPreparing(undefined)}
        />
      )}
    </section>
  );
}
