import * as z from "zod/mini";
import { getBootstrap, switchSessionTeam } from "../api/bootstrap";
import { guardRequests, HttpError, type SessionGate } from "../api/request";
import { checkCurrentSession, deleteCurrentSession } from "../api/session";
import type { Bootstrap } from "../contracts/bootstrap";
import { isPageInFocus } from "./page-focus";
import { holdLock } from "./page-locks";
import { parseJson } from "./parse-json";
import { pause } from "./pause";
import { isSameUser } from "./people";
import { readStorageItem, writeStorageItem } from "./storage";

const Place = z.object({ id: z.string(), accountId: z.optional(z.string()), teamId: z.string() });
/** A person in one of their teams. */
type Place = z.infer<typeof Place>;

/** Where the session is. While it is being changed only the server knows. */
const Standing = z.union([Place, z.enum(["changing", "ended", "signing-out", "signed-out"])]);
type Standing = z.infer<typeof Standing>;

/** Whose session the browser has, as seen from one of its pages. */
export type SessionOwner = "this-person" | "somebody-else" | "nobody" | "signed-out";

/**
 * Dispatched when what has failed may succeed again: the server is back after a break, or the session from another team, which
 * whatever does not pass the gate has needed, as pictures do.
 */
export const serverBackEvent = "pellora:server-back";

const storageKey = "pellora:session";
const noteLength = 256;
/** Held by whoever changes the session. */
const changeLock = "pellora:session-change";
/** Held by every request that needs the session as it is, until it has reached the server. */
const requestLock = "pellora:session-request";
/** Whatever left longer ago has reached the server, though its answer may take longer. */
const longestWayMs = 3000;
/** So long the other pages may go on sending before they have heard of a change. */
const hearingMs = 50;

function toPlace({ user: { id, accountId }, organization }: Bootstrap): Place {
  return { id, accountId, teamId: organization.id };
}

/** The same person has another id in another team, so that only the account can tell them apart there. */
function isSamePerson(one: Place, other: Place): boolean {
  return isSameUser(one, other) || (one.accountId === undefined && one.teamId !== other.teamId);
}

const isUnauthenticated = (error: unknown) => error instanceof HttpError && error.status === 401;

async function isSignedIn(): Promise<boolean> {
  try {
    return await checkCurrentSession();
  } catch (error) {
    if (isUnauthenticated(error)) return false;
    throw error;
  }
}

/** Fails as soon as the caller gives up, however long the rest takes. */
function failOnAbort(signal: AbortSignal | null | undefined): Promise<never> {
  return new Promise((_, reject) => {
    signal?.addEventListener("abort", () => reject(signal.reason), { once: true });
  });
}

/**
 * The one session of this browser and the page, which belongs to one person in one team. All pages tell each other
 * through the browser's storage where the session is, so that no request is carried out as somebody else or in another
 * team: it waits until the session is where its page is.
 */
export class BrowserSession implements SessionGate {
  private page: Place | undefined;
  /** For browsers that refuse storage. */
  private remembered: string | undefined;
  private told: SessionOwner | undefined;
  private readonly listeners = new Set<(owner: SessionOwner) => void>();
  private readonly waiting = new Set<() => void>();
  private asking: Promise<void> | undefined;
  /** Where this page has found the session, or has taken it, before opening there. */
  private found: string | undefined;
  /** What requests wait for, by the team that they need; some need none but the person. */
  private readonly reaching = new Map<string, Promise<void>>();

  /** Holds the requests of this page from now on until the session is where the page is. */
  guard(): void {
    guardRequests(this);
    const hear = () => this.hear();
    addEventListener("storage", ({ key }) => {
      if (key === storageKey) hear();
    });
    addEventListener("focus", () => {
      hear();
      // Not only requests need the session here: the first press may open a file.
      this.hold(false)?.catch(() => {});
    });
    // A page that was frozen has not been told.
    addEventListener("pageshow", hear);
    document.addEventListener("visibilitychange", hear);
  }

  /** Tells whose session it is whenever that changes. Returns the way to stop. */
  watch(listener: (owner: SessionOwner) => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }

  /** Gives the page to the person and the team that the session has opened; false where it belongs to somebody else. */
  open(bootstrap: Bootstrap): boolean {
    const place = toPlace(bootstrap);
    const isFree = this.page === undefined || isSamePerson(this.page, place);
    if (isFree) this.page = place;
    // Another page may have taken the session elsewhere since it was found there.
    if (this.found === JSON.stringify(place)) this.hear();
    else this.note(place);
    this.found = undefined;
    return isFree;
  }

  /** Finds out where the session is, while no other page changes it. */
  find(): Promise<Bootstrap> {
    return holdLock(changeLock, "shared", async () =>
      this.noteFound(await getBootstrap({ audience: "anybody" })),
    );
  }

  /** Takes the session to the team that this page is about to open. */
  enter(teamId: string): Promise<Bootstrap> {
    return this.change(async () => this.noteFound(await switchSessionTeam(teamId)));
  }

  /**
   * Remembers whose session it is while the server has yet to say so. The returned function tells whether it was right, and
   * nothing has changed since; without anybody to remember there is none.
   */
  remember(): ((bootstrap: Bootstrap) => boolean) | undefined {
    const { text, standing } = this;
    if (typeof standing !== "object") return undefined;
    return (bootstrap) => text === this.text && text === JSON.stringify(toPlace(bootstrap));
  }

  /** Changes whose session it is, or its team, while no other page has a request on its way. */
  async change<Answer>(act: () => Promise<Answer>): Promise<Answer> {
    return holdLock(changeLock, "exclusive", async () => {
      const before = this.standing;
      // Nothing more leaves from now on, and what has left already arrives first.
      this.note("changing");
      await pause(hearingMs);
      try {
        return await holdLock(requestLock, "exclusive", act);
      } catch (error) {
        // Without an answer it may have been changed all the same.
        if (error instanceof HttpError && before !== undefined) this.note(before);
        throw error;
      }
    });
  }

  /** The person leaves: nothing opens any more before the server has heard of it. */
  signOut(): void {
    this.note("signing-out");
  }

  /** Whether the server has yet to hear of a sign-out. */
  get isSigningOut(): boolean {
    return this.standing === "signing-out";
  }

  /** Brings the server what it has missed of a sign-out; fails where it cannot be reached. */
  async finishSignOut(): Promise<void> {
    if (!this.isSigningOut) return;
    await holdLock(changeLock, "exclusive", async () => {
      if (!this.isSigningOut) return;
      await deleteCurrentSession().catch((error) => {
        if (!isUnauthenticated(error)) throw error;
      });
      this.note("signed-out");
    });
  }

  /** The server has no session for this browser. */
  noteEnd(): void {
    if (typeof this.standing === "object") this.note("ended");
  }

  /**
   * An answer looks as if the session were not where this page is, though no other page has said so: the server is
   * asked before anything else leaves. False where that is known already.
   */
  doubt(): boolean {
    if (this.page === undefined || !this.isAt(this.page, false)) return false;
    this.note("changing");
    this.ask().catch(() => {
      // The next request asks again.
    });
    return true;
  }

  /** Whether a refusal may come from the session: another team does not know what this one has. */
  doubtAfter(error: unknown): boolean {
    if (!(error instanceof HttpError) || error.status !== 404) return false;
    this.doubt();
    return true;
  }

  hold(isForAnyTeam: boolean, signal?: AbortSignal | null): Promise<void> | undefined {
    const { page } = this;
    if (page === undefined || this.isAt(page, isForAnyTeam)) return undefined;
    const goal = isForAnyTeam ? "" : page.teamId;
    const known = this.reaching.get(goal);
    const reaching = known ?? this.reach(page, isForAnyTeam).finally(() => this.reaching.delete(goal));
    this.reaching.set(goal, reaching);
    return Promise.race([reaching, failOnAbort(signal)]);
  }

  follow(answer: Promise<unknown>): void {
    const arrival = () => Promise.race([answer, pause(longestWayMs)]);
    holdLock(requestLock, "shared", arrival).catch(() => {
      // Whoever sent it deals with its failure.
    });
  }

  async hasEnded(): Promise<boolean> {
    const text = this.text;
    if (this.page === undefined || (await isSignedIn().catch(() => true))) return false;
    // Somebody may have signed in meanwhile.
    if (text === this.text) this.note("ended");
    return true;
  }

  private get text(): string | undefined {
    return readStorageItem("persistent", storageKey)?.trimEnd() ?? this.remembered;
  }

  private get standing(): Standing | undefined {
    return Standing.safeParse(parseJson(this.text)).data;
  }

  private noteFound(bootstrap: Bootstrap): Bootstrap {
    const place = toPlace(bootstrap);
    this.found = JSON.stringify(place);
    this.note(place);
    return bootstrap;
  }

  private note(standing: Standing): void {
    this.remembered = JSON.stringify(standing);
    // Always as long: where the browser has no room left, an old standing would shut everybody out.
    writeStorageItem("persistent", storageKey, this.remembered.padEnd(noteLength));
    this.hear();
  }

  private hear(): void {
    for (const goOn of this.waiting) goOn();
    this.waiting.clear();
    const owner = this.findOwner();
    if (owner === undefined || owner === this.told) return;
    this.told = owner;
    for (const listener of [...this.listeners]) listener(owner);
  }

  private findOwner(): SessionOwner | undefined {
    const { standing, page } = this;
    if (typeof standing === "object") {
      return page !== undefined && isSamePerson(standing, page) ? "this-person" : "somebody-else";
    }
    if (standing === "ended") return "nobody";
    return standing === "changing" ? undefined : "signed-out";
  }

  private isAt(page: Place, isForAnyTeam: boolean): boolean {
    const { text } = this;
    if (text === undefined || text === JSON.stringify(page)) return true;
    const { standing } = this;
    if (typeof standing !== "object" || !isSamePerson(standing, page)) return false;
    return isForAnyTeam || standing.teamId === page.teamId;
  }

  /** Waits until the session is where the page is, and takes it there where the person is at work. */
  private async reach(page: Place, isForAnyTeam: boolean): Promise<void> {
    while (!this.isAt(page, isForAnyTeam)) {
      // The page has gone to another team: what its last screen still wanted belongs there no more.
      if (!isForAnyTeam && page.teamId !== this.page?.teamId)
        throw new DOMException("Another team is open now", "AbortError");
      const { standing } = this;
      if (standing === "changing") await Promise.race([this.ask(), this.hearNext()]);
      // Two windows must not fight for the session: it goes where the person is.
      else if (typeof standing === "object" && isSamePerson(standing, page) && isPageInFocus())
        await this.comeBack(page.teamId);
      else await this.hearNext();
    }
  }

  private hearNext(): Promise<void> {
    return new Promise((resolve) => this.waiting.add(resolve));
  }

  /** Waits until the session stands still; where its change was not finished, the server tells what has become of it. */
  ask(): Promise<void> {
    this.asking ??= holdLock(changeLock, "shared", async () => {
      if (this.standing !== "changing") return;
      if (await isSignedIn()) this.note(toPlace(await getBootstrap({ audience: "anybody" })));
      else this.note("ended");
    }).finally(() => {
      this.asking = undefined;
    });
    return this.asking;
  }

  /** Done before anybody else can change the session again: whatever waits for this leaves first. */
  private comeBack(teamId: string): Promise<void> {
    return new Promise((resolve, reject) => {
      this.change(async () => {
        const bootstrap = await switchSessionTeam(teamId);
        if (bootstrap.organization.id !== teamId) throw new Error("The server opened another team");
        this.note(toPlace(bootstrap));
        dispatchEvent(new Event(serverBackEvent));
        resolve();
        await pause(0);
      }).catch(reject);
    });
  }
}

export const browserSession = new BrowserSession();
