/** The letter on a key, also where a Korean layout, or Option on a Mac, makes another character of it. */
export function getKeyLetter({ key, code }: Pick<KeyboardEvent, "key" | "code">): string | undefined {
  return /^[a-z]$/i.test(key) ? key.toLowerCase() : /^Key([A-Z])$/.exec(code)?.[1]?.toLowerCase();
}
