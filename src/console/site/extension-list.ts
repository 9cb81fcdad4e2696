/** Reads what an administrator has written: extensions with or without their dots, in any order and number. */
export function parseExtensionList(text: string): string[] {
  const extensions = text.split(/[,\s]+/).map((part) => part.replace(/^\.+/, "").toLowerCase());
  return [...new Set(extensions.filter((extension) => extension !== ""))];
}
