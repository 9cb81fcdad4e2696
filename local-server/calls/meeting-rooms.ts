/*
 * Runs a small HTTPS server on this machine that serves the room page and answers the requests the
 * page sends. A guest comes in through enter, gets a random key and shows it with each later
 * request to poll, speak or leave. Guests are kept here in memory, while meetings and their
 * sessions are shared through meetingsIn, so what happens in a room also shows in the meeting's
 * state and records. When the last guest goes, by request or by silence, the latest session gets
 * its end time.
 */
import { randomUUID } from "node:crypto";
import { createServer } from "node:https";
import type { AddressInfo } from "node:net";
import { serve } from "@hono/node-server";
import { type Context, Hono } from "hono";
import type { Company } from "../core/company";
import { found, Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { certifyMachine } from "../core/secure-line";
import { nameOf } from "../people/people";
import { type Meeting, meetingsIn, newSession, readToken, stateOf } from "./meeting";
import { drawRoom } from "./meeting-room-page";

/** A page that nobody looks at may speak but once a minute. */
const silentForMs = 90_000;

/**
 * One entry into a room, not one person: somebody who enters from two pages has two keys and is
 * listed twice.
 */
interface Guest {
  name: string;
  seenAt: number;
}

/**
 * Stands in for the outside meeting server: rooms in which people see who is there and write to each other. It has
 * an address of its own, under a certificate that nobody vouches for.
 */
class RoomServer {
  #url: Promise<string> | undefined;
  /** By room, then by the key that their page holds. */
  readonly #guests = new Map<string, Map<string, Guest>>();

  constructor(readonly company: Company) {}

  /** Opens when it is first needed, and gives its address. */
  open(): Promise<string> {
    // The promise is kept rather than the address, so callers that come while the server is still
    // starting share that one start.
    this.#url ??= this.#start();
    return this.#url;
  }

  /** Whoever has not asked for news in a while has gone without a word. */
  forgetAbsent(): void {
    for (const [roomId, guests] of this.#guests) {
      for (const [key, { seenAt }] of guests) {
        // Removing an entry while walking over its Map is allowed in JavaScript. A guest last seen
        // at 0 goes at the first sweep after 90,000 ms.
        if (Date.now() > seenAt + silentForMs) this.#leave(roomId, key);
      }
    }
  }

  #guestsIn(roomId: string): Map<string, Guest> {
    const guests = this.#guests.get(roomId) ?? new Map<string, Guest>();
    this.#guests.set(roomId, guests);
    return guests;
  }

  /**
   * A host needs a valid token but no password, and starts a new session unless one is active.
   * Everybody else needs an active session first and then the password, with or without a token.
   */
  #enter(meeting: Meeting, { token = "", name = "", password = "", host = "" }: Record<string, string>) {
    const user = readToken(this.company, meeting, token);
    const isActive = stateOf(meeting) === "active";
    if (host) {
      if (!user) throw new Refusal(403, "FORBIDDEN", "로그인한 사람만 회의를 시작할 수 있습니다.");
      if (!isActive) meeting.sessions.push(newSession());
    } else if (!isActive) {
      throw new Refusal(409, "NOT_STARTED", "호스트가 아직 회의를 시작하지 않았습니다.");
    } else if (password !== meeting.password) {
      throw new Refusal(403, "FORBIDDEN", "비밀번호가 맞지 않습니다.");
    }
    // Somebody who comes back within the time a room stays open goes on with the same session, so
    // its end is taken away again. There is a latest session on both paths: it was active, or the
    // host has just added it.
    delete meeting.sessions.at(-1)?.endedAt;
    if (user) meeting.participantIds.add(user.id);
    const key = randomUUID();
    // The account's name goes before the one sent by the page, which is trimmed first and then cut
    // to 80 characters.
    const shownName = (user ? nameOf(this.company, user.id) : name.trim().slice(0, 80)) || "손님";
    this.#guestsIn(meeting.roomId).set(key, { name: shownName, seenAt: Date.now() });
    return key;
  }

  #leave(roomId: string, key: string): void {
    const guests = this.#guestsIn(roomId);
    // An unknown key changes nothing, so leaving twice does not move the end time.
    if (!guests.delete(key) || guests.size > 0) return;
    const session = meetingsIn(this.company).get(roomId)?.sessions.at(-1);
    if (session) session.endedAt = Date.now();
  }

  async #start(): Promise<string> {
    const app = new Hono();
    const meetingOf = (http: Context): Meeting =>
      found(meetingsIn(this.company).get(http.req.param("roomId") ?? http.req.query("room") ?? ""), "Room");
    const guestOf = (http: Context, key: unknown): Guest =>
      found(this.#guestsIn(meetingOf(http).roomId).get(String(key)), "Guest");
    const readForm = async (http: Context) =>
      Object.fromEntries(
        Object.entries(await http.req.parseBody()).map(([name, value]) => [name, `${value}`]),
      );

    app.onError((error, http) => {
      if (error instanceof Refusal)
        return Response.json({ message: error.message }, { status: error.status });
      this.company.onFault(error);
      return http.text("The meeting server has failed", 500);
    });
    app.get("/join/:roomId", (http) => http.html(drawRoom(meetingOf(http), false)));
    app.get("/newroom", (http) => http.html(drawRoom(meetingOf(http), true)));
    app.post("/rooms/:roomId/enter", async (http) =>
      http.json({ key: this.#enter(meetingOf(http), await readForm(http)) }),
    );
    app.get("/rooms/:roomId", (http) => {
      // Has to come before the sweep, or a page that asks after a long silence would be removed by
      // its own request.
      guestOf(http, http.req.query("key")).seenAt = Date.now();
      this.forgetAbsent();
      const { roomId, sessions } = meetingOf(http);
      const people = [...this.#guestsIn(roomId).values()].map(({ name }) => name);
      // Lines come from the latest session alone, so a new session begins with an empty chat.
      return http.json({ people, lines: sessions.at(-1)?.chat ?? [] });
    });
    app.post("/rooms/:roomId/say", async (http) => {
      const { key, text = "" } = await readForm(http);
      // The name is the one fixed on entering; a name sent along with the line is ignored.
      const { name } = guestOf(http, key);
      const line = { id: randomUUID(), at: Date.now(), name, text: text.slice(0, 16_000) };
      meetingOf(http).sessions.at(-1)?.chat.push(line);
      return http.body(null, 204);
    });
    app.post("/rooms/:roomId/leave", async (http) => {
      const { key = "" } = await readForm(http);
      this.#leave(meetingOf(http).roomId, key);
      return http.body(null, 204);
    });

    const server = serve({
      fetch: app.fetch,
      createServer,
      serverOptions: await certifyMachine(),
      hostname: "127.0.0.1",
      port: 0,
    });
    // Port 0 lets the system choose a free port, which can be read only once the server is
    // listening.
    await new Promise((resolve) => server.once("listening", resolve));
    this.company.onClose(() => server.close());
    return `https://localhost:${(server.address() as AddressInfo).port}`;
  }
}

export const roomServerOf = ownState((company: Company) => new RoomServer(company));
