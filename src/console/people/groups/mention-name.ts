import { GroupMentionName } from "../../../contracts/mentions";

export const longestMentionName = 64;

/** What of a typed text can stand in a mention. */
export function normalizeMentionName(text: string): string {
  return text.toLowerCase().replace(/[^a-z0-9_-]/g, "");
}

export function isMentionName(name: string): boolean {
  return GroupMentionName.safeParse(name).success;
}
