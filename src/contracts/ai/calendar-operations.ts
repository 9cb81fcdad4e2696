/*
 * Schemas for creating, changing or deleting an event in a person's calendar: the request, the
 * preview that waits for consent, and the result. The request is chosen by `kind`, and its event
 * is either a full draft or a narrower patch. Both are built from the same basic fields and share
 * one check of times and zone, so a change to either helper affects creating and updating alike.
 */
import * as z from "zod/mini";
import { areDistinct, checked, IdString, list, OffsetDateTime, oneOf, text, trimmedText } from "../fields";
import { isKnownTimeZone } from "../time-zone";
import { CalendarEvent } from "./calendar";
import { CloudProvider } from "./connectors";

const longestEventMs = 31 * 86_400_000;

export const maxEventTitleLength = 500;
export const maxEventPlaceLength = 500;
export const maxEventDescriptionLength = 8000;
export const maxEventAttendees = 100;

// @__NO_SIDE_EFFECTS__
function eventFields() {
  return {
    title: trimmedText(1, maxEventTitleLength),
    startAt: OffsetDateTime,
    endAt: OffsetDateTime,
    timeZone: trimmedText(1, 100),
    location: z._default(z.nullable(trimmedText(0, maxEventPlaceLength)), null),
  };
}

/**
 * Takes only the three strings it needs, which is why it fits both the draft and the patch. A bad
 * duration and a bad zone are reported independently.
 */
function checkCalendarEventTimes(
  { startAt, endAt, timeZone }: { startAt: string; endAt: string; timeZone: string },
  context: z.core.$RefinementCtx,
): void {
  const refuse = (path: string, message: string) =>
    context.addIssue({ code: "custom", path: [path], message });
  // Both times carry an offset, so this is the real duration: 10:00 to 11:00 at +09:00 gives
  // 3,600,000 ms. Zero is refused, exactly 31 days is allowed, and `timeZone` plays no part.
  const length = Date.parse(endAt) - Date.parse(startAt);
  if (length <= 0 || length > longestEventMs)
    refuse("endAt", "Calendar event duration must be positive and at most 31 days");
  // The field itself limits only the length, so "Asia/Seul" gets this far and is refused here.
  if (!isKnownTimeZone(timeZone)) refuse("timeZone", "Calendar time zone is invalid");
}

const EmailAddress = z.pipe(checked(z.string(), z.trim(), z.toLowerCase(), z.maxLength(320)), z.email());

/** An event that is to be made. */
export const CalendarEventDraft = checked(
  z.extend(z.object(eventFields()), {
    description: z._default(z.nullable(trimmedText(0, maxEventDescriptionLength)), null),
    attendees: z._default(
      checked(
        list(EmailAddress, 0, maxEventAttendees),
        z.refine(areDistinct, "Calendar attendees must be unique"),
      ),
      [],
    ),
    sendInvitations: z._default(z.boolean(), true),
  }),
  z.superRefine(checkCalendarEventTimes),
);
/**
 * After parsing, a draft that named none of them has a null description, no attendees and
 * `sendInvitations` set to true.
 */
export type CalendarEventDraft = z.infer<typeof CalendarEventDraft>;

/** What can be changed of an event; its description and its attendees stay as they are. */
export const CalendarEventPatch = checked(
  z.strictObject(eventFields()),
  z.superRefine(checkCalendarEventTimes),
);
/**
 * Strict, so sending `attendees` is an error and not a change that quietly gets lost. It is no
 * partial update: title, times and zone are required each time, and an omitted location becomes
 * null.
 */
export type CalendarEventPatch = z.infer<typeof CalendarEventPatch>;

export const CalendarOperationKind = oneOf(["create", "update", "delete"]);
export type CalendarOperationKind = z.infer<typeof CalendarOperationKind>;

const EventId = trimmedText(1, 512);

/**
 * Only the patch is strict. These outer objects drop unknown keys, so an `event` sent with a
 * delete is ignored.
 */
export const CalendarOperationRequest = z.discriminatedUnion("kind", [
  z.object({ kind: z.literal("create"), provider: CloudProvider, event: CalendarEventDraft }),
  z.object({
    kind: z.literal("update"),
    provider: CloudProvider,
    eventId: EventId,
    event: CalendarEventPatch,
  }),
  z.object({ kind: z.literal("delete"), provider: CloudProvider, eventId: EventId }),
]);
export type CalendarOperationRequest = z.infer<typeof CalendarOperationRequest>;

/** A change that waits for the person's word: nothing is written before. */
export const CalendarOperationPreview = z.object({
  operationId: IdString,
  kind: CalendarOperationKind,
  provider: CloudProvider,
  before: z.nullable(CalendarEvent),
  after: z.nullable(CalendarEventDraft),
  expiresAt: OffsetDateTime,
});
/**
 * `after` is a draft even for an update, so it passes the check of times again and has the draft's
 * defaults for description and attendees.
 */
export type CalendarOperationPreview = z.infer<typeof CalendarOperationPreview>;

/**
 * Tells only how the operation ended. `event` and `errorCode` are both nullable whatever the
 * status, so a reader has to handle null in either case.
 */
export const CalendarOperationResult = z.object({
  operationId: IdString,
  kind: CalendarOperationKind,
  provider: CloudProvider,
  status: oneOf(["succeeded", "failed"]),
  event: z.nullable(CalendarEvent),
  errorCode: z.nullable(text(0, 100)),
});
export type CalendarOperationResult = z.infer<typeof CalendarOperationResult>;
