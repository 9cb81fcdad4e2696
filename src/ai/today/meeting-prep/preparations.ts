/*
 * Keeps the meeting preparations in feature state on the core, with the id of the one to show.
 * prepareMeeting adds or brings back an entry, setPreparationJob records how its job stands, and
 * closing or leaving removes entries.
 */
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type { MeetingPrepJob } from "../../../contracts/ai/meeting-prep";
import type { Core } from "../../../core/core";
import { FeatureState } from "../../../core/feature-state";
import { createUuidV4 } from "../../../lib/uuid";

export interface Preparation {
  readonly id: string;
  readonly event: CalendarEvent;
  /**
   * Undefined until a job has begun, and again after following it was refused.
   */
  readonly job: Pick<MeetingPrepJob, "jobId" | "status" | "errorCode" | "artifact"> | undefined;
}

interface Preparations {
  readonly all: readonly Preparation[];
  readonly shownId: string | undefined;
}

/** One for each meeting. What has been gathered took its time, and outlasts the panel. */
export const preparations = new FeatureState<Preparations>(() => ({ all: [], shownId: undefined }));

/**
 * Compares the provider as well, as an id is only taken to be unique within its provider.
 */
const isSame = (one: CalendarEvent, other: CalendarEvent) =>
  one.provider === other.provider && one.id === other.id;

/** Shows what has been prepared for the event, or begins anew where that shows already. Says which. */
export function prepareMeeting(core: Core, event: CalendarEvent): "shown" | "begun" {
  const { all, shownId } = preparations.get(core);
  const last = all.find((one) => isSame(one.event, event));
  // Kept from before but not on show: after leavePreparations, shownId is undefined, so an entry
  // with a job counts as a return.
  const isReturn = last !== undefined && last.id !== shownId;
  // A return keeps id and job but takes the event as it is now. A new beginning gets a new id, so
  // late answers for the old one find no entry.
  const next = isReturn ? { ...last, event } : { id: createUuidV4(), event, job: undefined };
  preparations.patch(core, { all: [...all.filter((one) => one !== last), next], shownId: next.id });
  return isReturn ? "shown" : "begun";
}

export function setPreparationJob(core: Core, id: string, job: Preparation["job"]): void {
  // An id that has been closed meanwhile matches nothing, and the late job is dropped.
  preparations.patch(core, ({ all }) => ({ all: all.map((one) => (one.id === id ? { ...one, job } : one)) }));
}

export function closePreparation(core: Core, id: string): void {
  preparations.patch(core, ({ all }) => ({ all: all.filter((one) => one.id !== id) }));
}

/** Called as the panel closes. */
export function leavePreparations(core: Core): void {
  // Entries without a job hold nothing that was gathered, so they go.
  preparations.patch(core, ({ all }) => ({ all: all.filter(({ job }) => job), shownId: undefined }));
}
