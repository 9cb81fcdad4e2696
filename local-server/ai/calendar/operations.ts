/*
 * Changes calendars in two steps: an operation is prepared with a preview of before and after, and
 * is carried out once its owner confirms it. Requests from the client and events offered in an
 * answer both go through `prepare`, which demands write access and stores the operation under its
 * id. Confirming finds it there, applies it to the person's calendar events and keeps the result.
 * An operation that came from an answer also updates the action shown with that answer.
 */
import { randomUUID } from "node:crypto";
import type { AssistantCalendarAction } from "../../../src/contracts/ai/assistant";
import type { CalendarEvent } from "../../../src/contracts/ai/calendar";
import {
  type CalendarEventPatch,
  CalendarOperationPreview,
  CalendarOperationRequest,
  CalendarOperationResult,
} from "../../../src/contracts/ai/calendar-operations";
import type { Person } from "../../core/company";
import { found, Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { type Route, route } from "../../core/route";
import { needAiFeature } from "../settings";
import { calendarOf } from "./calendar";

/**
 * How long a preview can be confirmed: ten minutes.
 */
const validMs = 10 * 60_000;

interface Operation {
  id: string;
  request: CalendarOperationRequest;
  preview: CalendarOperationPreview;
  /** The answer that has proposed it, which then tells of its success. */
  action?: AssistantCalendarAction;
  /**
   * Set once the operation has been carried out; its presence marks the operation as done.
   */
  result?: CalendarOperationResult;
}

const operationsOf = ownState((_: Person): Operation[] => []);

function prepare(person: Person, request: CalendarOperationRequest): Operation {
  const { connections, events } = calendarOf(person);
  const { kind, provider } = request;
  // A connection that only reads is refused just like a missing one, so nothing is stored for it.
  if (!connections.some((connection) => connection.provider === provider && connection.writeEnabled))
    throw new Refusal(
      403,
      "CALENDAR_WRITE_REQUIRED",
      "캘린더 쓰기 권한이 필요합니다.",
      "Write access to this calendar is required.",
    );
  // Creating has nothing to show before it. For the other kinds an unknown event stops here,
  // before an operation is stored.
  const before =
    kind === "create"
      ? null
      : found(
          events.find(({ id }) => id === request.eventId),
          "Event",
        );
  // These stand in for what the request leaves out; being spread first, they give way to the
  // request's own values.
  const kept = { description: null, attendees: [], sendInvitations: false };
  const after = kind === "delete" ? null : { ...kept, ...request.event };
  const operationId = randomUUID();
  const expiresAt = new Date(Date.now() + validMs).toISOString();
  const operation = {
    id: operationId,
    request,
    preview: { operationId, kind, provider, before, after, expiresAt },
  };
  // Confirming looks the operation up in this list, so a preview that was not stored could not be
  // approved. Its `id` equals the `operationId` that the preview gives to the client.
  operationsOf(person).push(operation);
  return operation;
}

/** Prepares an event that an answer offers to make. */
export function proposeEvent(person: Person, title: string, startAt: number): AssistantCalendarAction {
  const event = {
    title,
    startAt: new Date(startAt).toISOString(),
    endAt: new Date(startAt + 60 * 60_000).toISOString(),
    timeZone: person.preferences.timeZone,
    location: null,
    description: null,
    attendees: [],
    sendInvitations: false,
  };
  // `prepare` throws without a writable Google calendar, so the caller checks for one first and
  // can answer in words instead.
  const operation = prepare(person, { kind: "create", provider: "google", event });
  const { operationId, expiresAt } = operation.preview;
  // The operation and the answer's turn share this one object. When confirming sets its status,
  // the stored history shows it too; a copy would stay at `confirmation`.
  operation.action = { status: "confirmation", operationId, expiresAt };
  return operation.action;
}

/**
 * The time zone is left out of what is stored. Assigning into the existing object keeps its place
 * in the person's list and its id.
 */
function change(event: CalendarEvent, { timeZone: _, ...patch }: CalendarEventPatch): CalendarEvent {
  return Object.assign(event, patch);
}

/**
 * Applies the request to the live list and returns the event as it now is, or null after a
 * deletion.
 */
function carryOut(person: Person, { request }: Operation): CalendarEvent | null {
  const { events } = calendarOf(person);
  if (request.kind === "create") {
    const { title, startAt, endAt, location, attendees } = request.event;
    // The calendar keeps only how many are invited: two attendees become an `attendeeCount` of 2.
    const times = { title, startAt, endAt, location, attendeeCount: attendees.length };
    const { provider } = request;
    const event = { id: randomUUID(), provider, ...times, allDay: false, sourceUrl: null };
    events.push(event);
    return event;
  }
  // Looked up again because the event may have been deleted since the preview was made.
  const event = found(
    events.find(({ id }) => id === request.eventId),
    "Event",
  );
  if (request.kind === "update") return change(event, request.event);
  events.splice(events.indexOf(event), 1);
  return null;
}

/** Nothing changes in a calendar before its owner has approved the preview. */
export const operationRoutes: readonly Route[] = [
  route("POST", "/ai/calendar/operations/preview", async (call) => {
    needAiFeature(call, "calendar.write");
    const { preview } = prepare(call.person, await call.body(CalendarOperationRequest));
    return call.answer(CalendarOperationPreview, preview);
  }),
  route("POST", "/ai/calendar/operations/:operationId/confirm", (call) => {
    needAiFeature(call, "calendar.write");
    const operation = call.pick(operationsOf(call.person), "operationId");
    const { operationId, kind, provider, expiresAt } = operation.preview;
    // Confirming again returns the stored result without a second change. The time limit lies
    // inside this branch, so a finished operation still answers after it has expired.
    if (!operation.result) {
      if (Date.parse(expiresAt) < Date.now())
        throw new Refusal(
          409,
          "CALENDAR_OPERATION_EXPIRED",
          "확인 시간이 지났습니다. 다시 미리보기를 만드세요.",
          "The time for approval is over. Preview the event again.",
        );
      // The result is set only after the change went through. If `carryOut` throws, the operation
      // stays open and can be confirmed again until it expires.
      const event = carryOut(call.person, operation);
      operation.result = { operationId, kind, provider, status: "succeeded", event, errorCode: null };
      if (operation.action) operation.action.status = "succeeded";
    }
    return call.answer(CalendarOperationResult, operation.result);
  }),
];
