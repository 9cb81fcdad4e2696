const simplify = (text: string) => text.trim().normalize("NFC").toLowerCase();

/** Whether a typed text is this name, and not just a part of it. */
export const isNamed = (name: string, text: string): boolean => simplify(name) === simplify(text);

/** Which of the entries that a text has found it means: the one that is called so, else the first. */
export function findMeant<Entry>(
  found: readonly Entry[],
  text: string,
  nameOf: (entry: Entry) => string,
): Entry | undefined {
  return found.find((entry) => isNamed(nameOf(entry), text)) ?? found[0];
}
