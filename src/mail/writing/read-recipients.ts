import { MailRecipient } from "../../contracts/mail";

/**
 * Whom an entry names by address: alone, behind a name as mails and tables have it, or several in a row. Nobody where an
 * address is wrong or something else follows the last one.
 */
export function readRecipients(entry: string): MailRecipient[] {
  const words = entry.split(/[\s<>"]+/).filter(Boolean);
  if (!words.at(-1)?.includes("@")) return [];
  const emails = words.filter((word) => word.includes("@"));
  const people = emails.flatMap((email) => MailRecipient.safeParse({ email }).data ?? []);
  return people.length === emails.length ? people : [];
}

/** Parts a list into its entries, but no name in quotes, as "Kim, Minsu". */
export const splitEntries = (list: string, separator: string | RegExp): string[] =>
  list.replace(/"[^"]*"/g, (name) => name.replace(/[,;]/g, " ")).split(separator);
