import type { Composer } from "../composer";

/** Enter was pressed before the list had come that it may be meant for: it waits, and so does each one behind it. */
export interface EarlyEnters {
  /** What stood before the caret at each of them. */
  readonly before: readonly string[];
  readonly after: string;
  /** What the first one leaves behind the text where it chooses nothing, if it was Tab or a new line, which never send it. */
  readonly otherwise?: string | undefined;
}

/** Keeps Enter for a list that is on its way, if there is one. The person writes on behind it. */
export function keepEarlyEnter(
  composer: Composer,
  otherwise = composer.state.earlyEnters?.otherwise,
): boolean {
  const { isSuggesting, earlyEnters, content, caret } = composer.state;
  if (!isSuggesting && earlyEnters === undefined) return false;
  const before = content.text.slice(0, caret) + (earlyEnters ? "\n" : " ");
  const after = content.text.slice(caret);
  composer.patch({
    suggestions: undefined,
    earlyEnters: { before: [...(earlyEnters?.before ?? []), before], after, otherwise },
  });
  composer.edit(before + after, before.length);
  return true;
}

/** Whether the person has only written on since. Whoever has changed what stood there has thought better of it. */
export function isStillMeant({ before, after }: EarlyEnters, text: string): boolean {
  const last = before.at(-1) ?? "";
  return text.startsWith(last) && text.slice(last.length).endsWith(after);
}
