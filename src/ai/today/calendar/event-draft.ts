import * as z from "zod/mini";
import { serverNow } from "../../../api/server-clock";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import {
  type CalendarOperationKind,
  CalendarOperationRequest,
  type maxEventAttendees,
} from "../../../contracts/ai/calendar-operations";
import type { CloudProvider } from "../../../contracts/ai/connectors";
import type { KnownText } from "../../../language/texts";
import { rebaseRecord } from "../../../lib/rebase-record";
import { readRecipients, splitEntries } from "../../../mail/writing/read-recipients";
import { formatZonedDateTimeInput, parseZonedDateTimeInput } from "./date-time-input";

/** An event as it stands in the editor's fields. */
export interface EventDraft {
  readonly provider: CloudProvider;
  /** None for a new event. */
  readonly eventId: string | undefined;
  readonly title: string;
  readonly startAt: string;
  readonly endAt: string;
  readonly location: string;
  readonly description: string;
  readonly attendees: string;
  readonly sendInvitations: boolean;
}

const halfHour = 30;
const hourMs = 3_600_000;

/** The next full or half hour; the one that has just begun counts. */
function proposeStart(now: number): number {
  const start = new Date(now);
  start.setMinutes(Math.ceil(start.getMinutes() / halfHour) * halfHour, 0, 0);
  return start.getTime();
}

export function startDraft(
  event: CalendarEvent | undefined,
  provider: CloudProvider,
  timeZone: string,
  now = serverNow(),
): EventDraft {
  const start = event ? Date.parse(event.startAt) : proposeStart(now);
  const end = event ? Date.parse(event.endAt) : start + hourMs;
  return {
    provider: event?.provider ?? provider,
    eventId: event?.id,
    title: event?.title ?? "",
    startAt: formatZonedDateTimeInput(start, timeZone),
    endAt: formatZonedDateTimeInput(end, timeZone),
    location: event?.location ?? "",
    description: "",
    attendees: "",
    sendInvitations: true,
  };
}

/** The addresses among spaces, commas and semicolons, each once; what mail programs copy has names before them. */
function splitAddresses(text: string): string[] {
  const addresses = splitEntries(text.toLowerCase(), /[,;\n]/).flatMap((entry) => {
    const people = readRecipients(entry);
    return people.length > 0 ? people.map(({ email }) => email) : entry.split(/\s+/);
  });
  return [...new Set(addresses.filter(Boolean))];
}

/** What to ask the server for; nothing while title or times are missing. */
export function buildOperation(
  draft: EventDraft,
  kind: CalendarOperationKind,
  timeZone: string,
): CalendarOperationRequest | undefined {
  const { provider, eventId } = draft;
  if (kind === "delete") return eventId === undefined ? undefined : { kind, provider, eventId };
  const title = draft.title.trim();
  const startAt = parseZonedDateTimeInput(draft.startAt, timeZone);
  const endAt = parseZonedDateTimeInput(draft.endAt, timeZone);
  if (title === "" || startAt === null || endAt === null) return undefined;
  const event = { title, startAt, endAt, timeZone, location: draft.location.trim() || null };
  if (kind === "update") return eventId === undefined ? undefined : { kind, provider, eventId, event };
  const description = draft.description.trim() || null;
  const attendees = splitAddresses(draft.attendees);
  const { sendInvitations } = draft;
  return { kind, provider, event: { ...event, description, attendees, sendInvitations } };
}

type EventUpdate = Extract<CalendarOperationRequest, { kind: "update" }>;

/** What was changed of an event here, on top of what its calendar holds by now; its two times count as one. */
export function rebaseUpdate(
  update: EventUpdate,
  opened: CalendarEvent,
  newest: CalendarEvent,
  timeZone: string,
): EventUpdate {
  const [before, now] = [opened, newest].map((event) =>
    buildOperation(startDraft(event, event.provider, timeZone), "update", timeZone),
  );
  if (before?.kind !== "update" || now?.kind !== "update") return update;
  const { startAt, endAt } = update.event;
  const isMoved = startAt !== before.event.startAt || endAt !== before.event.endAt;
  const times = isMoved ? { startAt, endAt } : { startAt: now.event.startAt, endAt: now.event.endAt };
  return { ...update, event: { ...rebaseRecord(before.event, update.event, now.event), ...times } };
}

const tooManyPeople = "참석자는 최대 100명까지 초대할 수 있습니다." satisfies KnownText &
  `${string}${typeof maxEventAttendees}명${string}`;

/** What the server would refuse in words for developers, said to the person; nothing when all is well. */
export function findFault(operation: CalendarOperationRequest | undefined): KnownText | undefined {
  const { error } = z.safeParse(CalendarOperationRequest, operation);
  if (!error) return undefined;
  const aboutPeople = error.issues.filter(({ path }) => path.includes("attendees"));
  // An address that is too long has a number of its own in the path.
  const areTooMany = aboutPeople.some(({ code, path }) => code === "too_big" && path.at(-1) === "attendees");
  if (areTooMany) return tooManyPeople;
  return aboutPeople.length > 0 ? "참석자 이메일을 확인해 주세요." : "제목과 시작·종료 시간을 확인해 주세요.";
}
