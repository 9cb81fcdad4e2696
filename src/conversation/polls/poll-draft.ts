/*
 * Describes a poll while it is written and turns it into what the server takes. The draft keeps
 * raw text, and trimming, counting and limiting happen only on the way out. Callers check
 * isPollComplete first, since buildPollRequest returns undefined only for the closing time and
 * does not refuse a blank question or too few options.
 */
import type { PollCreateRequest, PollKind, PollResultsVisibility } from "../../contracts/polls";
import { parseZonedDateTimeInput } from "../../lib/device-date-time";

export const maxPollOptions = 10;

type PollClosing = "none" | "hour" | "day" | "week" | "custom";

/** A poll as it is being written. */
export interface PollDraft {
  readonly question: string;
  /**
   * The id keeps a field's identity when an option before it is removed; the position would not.
   */
  readonly options: readonly { readonly id: number; readonly text: string }[];
  readonly kind: PollKind;
  /** As it was typed. */
  readonly maxSelections: string;
  readonly anonymous: boolean;
  readonly allowVoteChange: boolean;
  readonly resultsVisibility: PollResultsVisibility;
  readonly closing: PollClosing;
  /** Of a date-and-time field, for `custom`. */
  readonly closingTime: string;
}

export const emptyPollDraft: PollDraft = {
  question: "",
  options: [
    { id: 1, text: "" },
    { id: 2, text: "" },
  ],
  kind: "single",
  maxSelections: "2",
  anonymous: false,
  allowVoteChange: true,
  resultsVisibility: "always",
  closing: "none",
  closingTime: "",
};

/**
 * Keeps the order of writing and leaves repeated answers in, so that isPollComplete can notice
 * them.
 */
export function listFilledOptions({ options }: Pick<PollDraft, "options">): string[] {
  return options.map(({ text }) => text.trim()).filter((text) => text !== "");
}

/** Whether there is a question with two or more different answers. */
export function isPollComplete(draft: PollDraft): boolean {
  const filled = listFilledOptions(draft);
  // Case does not make a difference: "Pizza" and " pizza " leave a set of one for two answers.
  const different = new Set(filled.map((text) => text.toLocaleLowerCase()));
  return draft.question.trim() !== "" && filled.length >= 2 && different.size === filled.length;
}

const hourMs = 3_600_000;
const durations = { hour: hourMs, day: 24 * hourMs, week: 7 * 24 * hourMs };

function findClosingTime({ closing, closingTime }: PollDraft, now: number, timeZone: string): number | null {
  if (closing === "none") return null;
  // The custom time is read in the given zone; the others are added to now.
  return closing === "custom" ? parseZonedDateTimeInput(closingTime, timeZone) : now + durations[closing];
}

/** What posts the poll of somebody in a time zone; undefined when its closing time is not in the future. */
export function buildPollRequest(
  draft: PollDraft,
  now: number,
  timeZone: string,
): PollCreateRequest | undefined {
  const closesAt = findClosingTime(draft, now, timeZone);
  // Written as a negation so that NaN from an unreadable time is refused too; closesAt <= now
  // would let it through.
  if (closesAt !== null && !(closesAt > now)) return undefined;
  const { kind, anonymous, allowVoteChange, resultsVisibility } = draft;
  const options = listFilledOptions(draft);
  // "2.9" gives 2, while "" and text that is no number give 1. A negative number stays as it is
  // here and is raised to 1 below.
  const wanted = Math.trunc(Number(draft.maxSelections)) || 1;
  return {
    question: draft.question.trim(),
    kind,
    options,
    maxSelections: kind === "single" ? 1 : Math.min(Math.max(wanted, 1), options.length),
    anonymous,
    allowVoteChange,
    resultsVisibility,
    closesAt: closesAt === null ? null : new Date(closesAt).toISOString(),
  };
}
