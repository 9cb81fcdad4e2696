import "./CalendarSection.css";
import { useRef, useState } from "react";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type { TodayBriefing } from "../../../contracts/ai/today";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { useAiFeature } from "../../ai-features";
import { MeetingPreparation } from "../meeting-prep/MeetingPreparation";
import { today } from "../today";
import { CalendarConnections } from "./CalendarConnections";
import { EventEditor } from "./EventEditor";
import { EventRow } from "./EventRow";

/** What stands in the person's calendars until this time tomorrow. */
export function CalendarSection({ briefing }: { briefing: TodayBriefing }) {
  const t = useTranslate();
  const canWrite = useAiFeature("calendar.write");
  const canPrepare = useAiFeature("meeting.prepare");
  const { connections } = useFeatureState(today, ({ calendars }) => calendars);
  const [editing, setEditing] = useState<CalendarEvent | "new">();
  const [preparing, setPreparing] = useState<CalendarEvent>();
  const header = useRef<HTMLElement>(null);
  const writable = canWrite ? connections.filter(({ writeEnabled }) => writeEnabled) : [];
  const { calendarEvents, calendarConnected, calendarStale } = briefing;
  return (
    <section className="today-calendar" aria-label={t("오늘 일정")}>
      <header ref={header}>
        <h4>{t("앞으로 24시간 일정")}</h4>
        {writable.length > 0 && (
          <Button small icon="plus" onClick={() => setEditing("new")}>
            {t("일정 만들기")}
          </Button>
        )}
      </header>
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
            key={`${event.provider} ${event.id}`}
            event={event}
            onPrepare={canPrepare ? () => setPreparing(event) : undefined}
            onEdit={
              !event.allDay && writable.some(({ provider }) => provider === event.provider)
                ? () => setEditing(event)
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
          key={editing === "new" ? editing : editing.id}
          event={editing === "new" ? undefined : editing}
          connections={writable}
          onClose={() => setEditing(undefined)}
          onApprove={() => {
            setEditing(undefined);
            // The editor stood below the list that shows what has come of it.
            header.current?.scrollIntoView();
          }}
        />
      )}
      {preparing && (
        <MeetingPreparation key={preparing.id} event={preparing} onClose={() => setPreparing(undefined)} />
      )}
    </section>
  );
}
