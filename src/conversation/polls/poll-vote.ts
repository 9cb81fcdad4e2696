import type { Poll } from "../../contracts/polls";
import type { Language } from "../../language/translate";
import { mediumDateTimeFormat } from "../../lib/format";
import { localeOf } from "../../lib/locale";

export function listStoredVote({ options }: Pick<Poll, "options">): string[] {
  return options.filter(({ selectedByMe }) => selectedByMe).map(({ id }) => id);
}

/** The choice after a press on one of the options; the very same one when that changes nothing. */
export function chooseOption(
  selected: readonly string[],
  optionId: string,
  { kind, maxSelections }: Pick<Poll, "kind" | "maxSelections">,
): readonly string[] {
  if (kind === "single") return selected.includes(optionId) ? selected : [optionId];
  if (selected.includes(optionId)) return selected.filter((id) => id !== optionId);
  return selected.length >= maxSelections ? selected : [...selected, optionId];
}

export function isSameChoice(one: readonly string[], other: readonly string[]): boolean {
  return one.length === other.length && one.every((id) => other.includes(id));
}

/** What somebody wants a poll to become: closed, or with this vote of theirs. */
export type PollWish = "closed" | readonly string[];

export function isFulfilled(poll: Pick<Poll, "options" | "closedAt">, wish: PollWish): boolean {
  return wish === "closed" ? poll.closedAt !== null : isSameChoice(listStoredVote(poll), wish);
}

/** A choice that has not been sent yet, and the vote that it is to change. */
export interface UnsentChoice {
  selected: readonly string[];
  stored: readonly string[];
}

/** The unsent choice for as long as it fits the poll, whoever else votes; otherwise the person's vote. */
export function chooseShown(
  poll: Pick<Poll, "options">,
  unsent: UnsentChoice | undefined,
): readonly string[] {
  const stored = listStoredVote(poll);
  const fits =
    unsent !== undefined &&
    isSameChoice(unsent.stored, stored) &&
    unsent.selected.every((chosen) => poll.options.some(({ id }) => id === chosen));
  return fits ? unsent.selected : stored;
}

/** What was voted before comes first, then the rest as it was chosen. */
export function orderChoice(selected: readonly string[], stored: readonly string[]): string[] {
  return [...stored.filter((id) => selected.includes(id)), ...selected.filter((id) => !stored.includes(id))];
}

/** When a poll closes, in the time zone in which its writer and everybody's messages tell the time. */
export function formatClosingTime(closesAt: string, language: Language, timeZone: string): string {
  return new Date(closesAt).toLocaleString(localeOf(language), {
    dateStyle: "short",
    timeStyle: "short",
    // One that this browser does not know is another by then.
    timeZone: mediumDateTimeFormat(language, timeZone).resolvedOptions().timeZone,
  });
}

/** By its own clock too: the server's word that it has closed may still be on its way. */
export function isPollClosed(
  { closedAt, closesAt }: Pick<Poll, "closedAt" | "closesAt">,
  now: number,
): boolean {
  return closedAt !== null || (closesAt !== null && Date.parse(closesAt) <= now);
}
