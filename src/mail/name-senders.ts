import { toHonestName } from "../contracts/fields";
import type { MailAddress } from "../contracts/mail";

/** The names of those who wrote, or their addresses where they have none; empty when nobody is known. */
export function nameSenders(from: readonly MailAddress[]): string {
  return from.map(({ name, email }) => toHonestName(name) || email).join(", ");
}
