/** A path such as "/usr/local/bin" is none. */
export function isSlashCommand(text: string): boolean {
  return /^\/[\p{L}\p{N}_-]{1,32}(?:\s|$)/u.test(text);
}

/**
 * What "/me" and "/shrug" say, for a thread: the server runs commands for the conversation as a whole, and everybody there
 * would read it.
 */
export function writeSaying(command: string): string | undefined {
  const [, name, text = ""] = /^\/(me|shrug)(?:\s+(.*))?$/is.exec(command) ?? [];
  if (name?.toLowerCase() === "shrug") return `${text} ¯\\\\_(ツ)\\_/¯`.trim();
  return name && text ? `_${text}_` : undefined;
}

/** Whether a command leads to another field: what is typed behind it is for that one. */
export const leadsToField = (command: string): boolean =>
  /^\/(?:(?:dm|msg)\s+\S|(?:poll|meeting|회의)(?:\s|$))/i.test(command);
