/*
 * Tracks which sockets each account has open, writes company events to them and derives from them
 * how present a person is. A socket enters through `connect` and leaves through `#forget`; both
 * work out the person's entry in the `onlineIn` map anew. A changed entry is announced through the
 * company, whose events come back to the listener set up here. Incoming frames are checked in
 * `#receive`, acted on in `#handle` and then passed to the hearers.
 */
import type { WebSocket } from "ws";
import * as z from "zod/mini";
import { RealtimeClientMessage } from "../../src/contracts/realtime";
import type { Company, Happening, Session, TeamUser } from "./company";
import { ContractFault } from "./errors";
import { ownState } from "./own-state";
import { announcePresence, onlineIn } from "./presence";

const atCapacity = 4429;
/**
 * Counted for each account, over all its sessions.
 */
const tabLimit = 8;
const idleAfterSeconds = 300;

interface Connection {
  socket: WebSocket;
  session: Session;
  tab: string;
  idle: boolean;
  /**
   * User ids, not account ids. Empty until the client subscribes, so a new connection gets no
   * presence events.
   */
  follows: Set<string>;
}

type Hearer = (message: RealtimeClientMessage, user: TeamUser) => void;

/** The open sockets of a company: they carry events out, and what clients say of themselves in. */
class Realtime {
  readonly #connections = new Set<Connection>();
  readonly #hearers = new Set<Hearer>();

  constructor(readonly company: Company) {
    company.listen((event, accountIds) => {
      const text = JSON.stringify(event);
      for (const { session, follows, socket } of this.#connections) {
        if (!accountIds.has(session.accountId)) continue;
        if (event.type === "presence.changed" && !follows.has(event.userId)) continue;
        socket.send(text);
      }
    });
    company.onClose(() => this.close(() => true));
  }

  /** Hears what clients send over their sockets. */
  hear(hearer: Hearer): void {
    this.#hearers.add(hearer);
  }

  connect(socket: WebSocket, session: Session, tab: string): void {
    const { accountId } = session;
    // A tab that connects again replaces its own old socket before the count below; otherwise
    // reloading one of eight tabs would be refused.
    this.close((one) => one.tab === tab && one.session.accountId === accountId, 1000);
    if (this.#of(accountId).length >= tabLimit) {
      socket.close(atCapacity, "Too many connections");
      return;
    }
    const connection: Connection = { socket, session, tab, idle: false, follows: new Set() };
    this.#connections.add(connection);
    socket.on("message", (data) => this.#receive(connection, String(data)));
    // After `close` has already forgotten a connection, this finds nothing to delete and changes
    // nothing.
    socket.on("close", () => this.#forget(connection));
    this.#presenceMayChange(accountId);
    socket.send(JSON.stringify(this.company.event({ type: "session.ready" })));
  }

  /** Makes room for one tab by closing the person's others. */
  reclaim(accountId: string, tab: string): boolean {
    const others = (one: Connection) => one.session.accountId === accountId && one.tab !== tab;
    return this.close(others, atCapacity) > 0;
  }

  /** Sends an event to everybody or to one person, as it is. */
  emit(happening: Happening, accountId?: string): void {
    const text = JSON.stringify(this.company.event(happening));
    for (const { session, socket } of this.#connections) {
      if (accountId === undefined || session.accountId === accountId) socket.send(text);
    }
  }

  /** Closes the matching sockets with a code, or cuts them off without one. */
  close(matches: (connection: Connection) => boolean, code?: number): number {
    const closing = [...this.#connections].filter(matches);
    for (const connection of closing) {
      if (code === undefined) connection.socket.terminate();
      else connection.socket.close(code);
      // Forgotten at once, not when the socket reports its end, so that `connect` counts only what
      // is left.
      this.#forget(connection);
    }
    return closing.length;
  }

  #of(accountId: string): Connection[] {
    return [...this.#connections].filter(({ session }) => session.accountId === accountId);
  }

  #forget(connection: Connection): void {
    if (this.#connections.delete(connection)) this.#presenceMayChange(connection.session.accountId);
  }

  #presenceMayChange(accountId: string): void {
    const online = onlineIn(this.company);
    const before = online.get(accountId);
    const connections = this.#of(accountId);
    if (connections.length === 0) {
      online.delete(accountId);
      // Without a connection `presenceOf` falls back to this value, so a person who was here and
      // left counts as offline and is no longer scripted.
      this.company.person(accountId).restingPresence = "offline";
    } else {
      // One busy tab is enough: of two tabs with one idle the person is active, with both idle
      // away.
      online.set(accountId, connections.every(({ idle }) => idle) ? "away" : "active");
    }
    if (before !== online.get(accountId)) announcePresence(this.company, accountId);
  }

  #receive(connection: Connection, text: string): void {
    // Broken JSON, an unknown message and a hearer that throws all end up as faults of the
    // company; the connection stays.
    try {
      const message = z.safeParse(RealtimeClientMessage, JSON.parse(text));
      if (!message.success) throw new ContractFault(`The client sent a frame that is none: ${text}`);
      this.#handle(connection, message.data);
    } catch (fault) {
      this.company.onFault(fault);
    }
  }

  #handle(connection: Connection, message: RealtimeClientMessage): void {
    const { session, follows } = connection;
    if (message.type === "presence.subscribe") {
      // Each subscription replaces the one before it.
      follows.clear();
      for (const userId of message.userIds) follows.add(userId);
    }
    if (message.type === "presence.desktop") {
      // 299 seconds still count as active, 300 as idle; a missing number counts as 0.
      connection.idle = message.offline || (message.idleSeconds ?? 0) >= idleAfterSeconds;
      this.#presenceMayChange(session.accountId);
    }
    for (const hearer of this.#hearers) hearer(message, this.company.currentUser(session));
  }
}

export const realtimeOf = ownState((company: Company) => new Realtime(company));
