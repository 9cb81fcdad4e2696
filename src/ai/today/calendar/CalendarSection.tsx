/*
 * Brings together the events of the briefing, the connections, the event editor and the meeting
 * preparations. Which event is edited and what was last approved are local state, while
 * preparations live in a shared feature state and so are not lost with this component. Rows only
 * get the handlers that the person's features and connections permit. After an approval the editor
 * closes and the approved change is shown at the top.
 */
import "./CalendarSection.css";
import { useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type { CalendarOperationPreview } from "../../../contracts/ai/calendar-operations";
import type { TodayBriefing } from "../../../contracts/ai/today";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { focusPlace } from "../../../ui/focus";
import { mayClose } from "../../../ui/unsaved-text";
import { useAiFeature } from "../../ai-features";
import { KeptView } from "../../panel/KeptView";
import { MeetingPreparation } from "../meeting-prep/MeetingPreparation";
import { preparations, prepareMeeting } from "../meeting-prep/preparations";
import { today } from "../today";
import { CalendarConnections } from "./CalendarConnections";
import { EventEditor } from "./EventEditor";
import { EventRow } from "./EventRow";
import { LaterEvent } from "./LaterEvent";

/**
 * The provider is part of the key because two calendars may use the same id: "google 42" and
 * "microsoft 42" stay distinct. The key of an event contains a space, so it cannot equal "new".
 */
const keyOf = (event: CalendarEvent | "new") => (event === "new" ? event : `${event.provider} ${event.id}`);

/** What stands in the person's calendars until this time tomorrow. */
export function CalendarSection({ briefing }: { briefing: TodayBriefing }) {
  const t = useTranslate();
  const core = useCore();
  const canWrite = useAiFeature("calendar.write");
  const canPrepare = useAiFeature("meeting.prepare");
  // Connections are read from the state and not from the briefing, which supplies only the events
  // and their flags.
  const { connections } = useFeatureState(today, ({ calendars }) => calendars);
  const [editing, setEditing] = useState<CalendarEvent | "new">();
  // Each preparation stays mounted and only the one with shownId is visible, so switching between
  // them does not discard the others.
  const { all: prepared, shownId } = useFeatureState(preparations, (state) => state);
  const [approved, setApproved] = useState<CalendarOperationPreview>();
  const section = useRef<HTMLElement>(null);
  const header = useRef<HTMLElement>(null);
  // Opens the editor for an event or for a new one, replacing whatever it held.
  const edit = (event: CalendarEvent | "new") => {
    // Asking for the event already being edited does nothing, so its draft survives. With no
    // editor open the right side is undefined and matches no key. For any other event mayClose has
    // to agree first, since the changed key remounts the editor and drops its draft.
    if (keyOf(event) === (editing && keyOf(editing)) || !mayClose(section.current, t)) return;
    // The notice of the previous approval belongs to an earlier edit and goes when a new one
    // starts.
    setApproved(undefined);
    setEditing(event);
  };
  const prepare = (event: CalendarEvent) => {
    // flushSync puts the state change into the page before the query below; without it the query
    // could still find the preparation shown before, or none. When the preparation has only just
    // begun, focus and scroll position are left alone.
    if (flushSync(() => prepareMeeting(core, event)) === "begun") return;
    // Relies on hidden preparations carrying the hidden attribute, so that the match is the one on
    // show.
    const shown = section.current?.querySelector<HTMLElement>(".today-preparation:not([hidden]) > section");
    if (shown) focusPlace(shown);
    shown?.scrollIntoView({ block: "nearest" });
  };
  // Empty when the write feature is off or when no connection has write access; then neither the
  // create button nor any edit handler is given. All-day events get no edit handler even when
  // writable.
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
            onPrepare={canPrepare ? () => prepare(event) : undefined}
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
            // Removing the editor and showing the approved change are rendered together, so the
            // form is not seen beside its own result.
            setEditing(undefined);
            setApproved(preview);
            // The editor stood below the list that shows what has come of it.
            header.current?.scrollIntoView();
          }}
        />
      )}
      {prepared.map(({ id, event, job }) => (
        <KeptView key={id} className="today-preparation" isShown={id === shownId}>
          <MeetingPreparation id={id} event={event} job={job} />
        </KeptView>
      ))}
    </section>
  );
}
