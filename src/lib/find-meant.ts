const simplify = (text: string) => text.trim().normalize("NFC").toLowerCase();

/** Whether a typed text is this name, and not just a part of it. */
export const isNamed = (name: string, text: string): boolean => simplify(name) === simplify(text);

/**
 * Which of the entries that a text has found it means: the one that is called so, else the first. It means none of several
 * namesakes, as nobody should get what was meant for another: they have to be chosen by hand.
 */
export function findMeant<Entry>(
  found: readonly Entry[],
  text: string,
  nameOf: (entry: Entry) => string,
): Entry | undefined {
  const meant = found.find((entry) => isNamed(nameOf(entry), text)) ?? found[0];
  const hasNamesake = found.some(
    (entry) => entry !== meant && meant && isNamed(nameOf(entry), nameOf(meant)),
  );
  return hasNamesake ? undefined : meant;
}
