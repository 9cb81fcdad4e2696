/*
 * Keeps the open WebSockets of a company and passes its events to the accounts they are meant for.
 * Each connection also carries frames in, which set whom it follows, whether its tab is idle and
 * who is typing. The set of connections is the source for who is online: when one is added,
 * dropped or changes its idleness, the account's presence is worked out again and announced if it
 * differs.
 */
import type { WebSocket } from "ws";
import { RealtimeClientMessage } from "../src/contracts/realtime";
import { signalTyping } from "./colleagues";
import { ContractFault } from "./errors";
import type { Company, Happening, Session } from "./state/company";
import { announcePresence } from "./state/presence";

/**
 * WebSocket leaves close codes from 4000 to 4999 to applications.
 */
const atCapacity = 4429;
const tabLimit = 8;
const idleAfterSeconds = 300;

interface Connection {
  socket: WebSocket;
  session: Session;
  tab: string;
  /**
   * As the client last reported it; a new connection counts as in use.
   */
  idle: boolean;
  /**
   * User ids whose presence this tab wants to hear of. It starts empty, so no presence changes
   * arrive before it subscribes.
   */
  follows: Set<string>;
}

/** The open sockets: they carry events out, and typing and presence in. */
export class Realtime {
  readonly #connections = new Set<Connection>();

  constructor(readonly company: Company) {
    company.listen((event, accountIds) => {
      const text = JSON.stringify(event);
      for (const { session, follows, socket } of this.#connections) {
        if (!accountIds.has(session.accountId)) continue;
        // Being among the addressed accounts is not enough for presence: the tab must follow that
        // user as well.
        if (event.type === "presence.changed" && !follows.has(event.userId)) continue;
        socket.send(text);
      }
    });
  }

  connect(socket: WebSocket, session: Session, tab: string): void {
    const { accountId } = session;
    // A tab that connects again replaces its old socket. This happens before counting, so a person
    // with 8 tabs can reload one without being turned away.
    this.close((one) => one.tab === tab && one.session.accountId === accountId, 1000);
    // The new socket is not counted yet: with 7 open it becomes the eighth, with 8 it is refused
    // and never registered.
    if (this.#of(accountId).length >= tabLimit) {
      socket.close(atCapacity, "Too many connections");
      return;
    }
    const connection: Connection = { socket, session, tab, idle: false, follows: new Set() };
    this.#connections.add(connection);
    socket.on("message", (data) => this.#receive(connection, String(data)));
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
    // The matches are copied out first, so their number is still known after #forget has removed
    // them.
    const closing = [...this.#connections].filter(matches);
    for (const connection of closing) {
      if (code === undefined) connection.socket.terminate();
      else connection.socket.close(code);
      // Done at once instead of on the close event, so that limit and presence are right
      // immediately. The event comes later and finds nothing to delete.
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
    const before = this.company.online.get(accountId);
    const connections = this.#of(accountId);
    // One tab in use makes the person active, only idle tabs make them away, and none takes them
    // offline.
    if (connections.length === 0) {
      this.company.online.delete(accountId);
      this.company.person(accountId).restingPresence = "offline";
    } else {
      this.company.online.set(accountId, connections.every(({ idle }) => idle) ? "away" : "active");
    }
    if (before !== this.company.online.get(accountId)) announcePresence(this.company, accountId);
  }

  #receive(connection: Connection, text: string): void {
    try {
      // Text that is not JSON throws here and a wrong shape throws below. Both end in onFault, and
      // the socket stays open.
      const message = RealtimeClientMessage.safeParse(JSON.parse(text));
      if (!message.success) throw new ContractFault(`The client sent a frame that is none: ${text}`);
      this.#handle(connection, message.data);
    } catch (fault) {
      this.company.onFault(fault);
    }
  }

  #handle(connection: Connection, message: RealtimeClientMessage): void {
    const { session, follows } = connection;
    if (message.type === "presence.subscribe") {
      // A subscription replaces the one before; it does not add to it.
      follows.clear();
      for (const userId of message.userIds) follows.add(userId);
      return;
    }
    if (message.type === "presence.desktop") {
      // A missing idle time counts as 0. At 299 seconds the tab is still in use, at 300 it is
      // idle.
      connection.idle = message.offline || (message.idleSeconds ?? 0) >= idleAfterSeconds;
      this.#presenceMayChange(session.accountId);
      return;
    }
    const conversation = this.company.conversations.get(message.channelId);
    const user = this.company.currentUser(session);
    // Typing in an unknown conversation, or in one where the user has no seat, is dropped without
    // an error.
    if (!conversation?.seats.has(user.id)) return;
    signalTyping(this.company, conversation, user, message.active);
  }
}
