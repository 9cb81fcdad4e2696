import type { PresenceStatus } from "../../contracts/account";

export interface TypingUser {
  id: string;
  accountId?: string | undefined;
  displayName: string;
}

/** Who is around, and who is writing in the open conversation. */
export interface PeopleState {
  presence: Readonly<Record<string, PresenceStatus>>;
  typing: readonly TypingUser[];
}
