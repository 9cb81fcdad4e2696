/*
 * Looks through the company's conversations for the direct one whose members match the given
 * names, and turns it into a path for the client.
 */
import { conversationsIn } from "../../local-server/conversation/conversation";
import type { LocalServer } from "../../local-server/server";

/** The address of the conversation that only these two are in. */
export function findDirectMessage({ company }: LocalServer, ...names: string[]): string {
  const accounts = new Set(names.map((name) => company.personNamed(name).accountId));
  // Seats hold user ids, so each is traced to its account. Equal sizes rule out a missing member.
  const found = [...conversationsIn(company).values()].find(
    ({ kind, seats }) =>
      kind === "direct" &&
      seats.size === accounts.size &&
      [...seats.keys()].every((userId) => accounts.has(company.user(userId).accountId)),
  );
  if (found === undefined) throw new Error(`${names.join(" and ")} have no direct message`);
  return `/dm/${found.id}`;
}
