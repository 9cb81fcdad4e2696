import { randomBytes } from "node:crypto";
import type { RealtimeTicket } from "../../src/contracts/mobile";
import type { Company, Session } from "./company";
import { ownState } from "./own-state";

const lifetimeMs = 30_000;
const prefix = "pellora.ticket.";

/** What lets a page open its socket where it cannot show a cookie. Each ticket works once. */
class RealtimeTickets {
  readonly #sessions = new Map<string, { session: Session; expiresAt: number }>();

  issue(session: Session): RealtimeTicket {
    const ticket = `pmw_${randomBytes(32).toString("base64url")}`;
    const expiresAt = Date.now() + lifetimeMs;
    this.#sessions.set(ticket, { session, expiresAt });
    return { ticket, expiresAt: new Date(expiresAt).toISOString() };
  }

  /** Finds the ticket among the protocols that a socket offers. */
  redeem(protocols = ""): Session | undefined {
    const offered = protocols.split(/,\s*/).find((protocol) => protocol.startsWith(prefix)) ?? "";
    const ticket = offered.slice(prefix.length);
    const known = this.#sessions.get(ticket);
    this.#sessions.delete(ticket);
    return known && known.expiresAt > Date.now() ? known.session : undefined;
  }
}

export const realtimeTicketsOf = ownState((_: Company) => new RealtimeTickets());
