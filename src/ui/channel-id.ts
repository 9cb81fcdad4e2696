/** What of a typed text can stand in a channel's ID. */
export function normalizeChannelId(text: string): string {
  return text.toLowerCase().replace(/[^a-z0-9_-]/g, "");
}
