/*
 * Plays several pages of one browser in a single process: the BrowserSession objects share a
 * stubbed localStorage, and each write sends a storage event to one common event target. Only a
 * page that has called guard() listens there, so a test chooses which pages hear of a change.
 * Server calls are mocked, and focus follows a flag that the document stub reads.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getBootstrap, switchSessionTeam } from "../api/bootstrap";
import { HttpError } from "../api/request";
import { checkCurrentSession, deleteCurrentSession } from "../api/session";
import type { Bootstrap } from "../contracts/bootstrap";
import { BrowserSession } from "./browser-session";

// Vitest moves both calls above the imports, so the session code gets the mocks as well. HttpError
// stays the real class, which its `instanceof` checks need.
vi.mock("../api/bootstrap");
vi.mock("../api/session");

let hasFocus: boolean;
let page: EventTarget;
/** How many letters the browser still stores. */
let room: number;

/** What a team opens with: the same person has another id in each. */
const inTeam = (teamId: string, accountId = "seoyeon") =>
  ({ user: { id: `${accountId} in ${teamId}`, accountId }, organization: { id: teamId } }) as Bootstrap;

const changeFocus = (focused: boolean) => {
  // The flag changes first because a guarded page's focus listener runs inside dispatchEvent and
  // calls hold() at once.
  hasFocus = focused;
  page.dispatchEvent(new Event("focus"));
};

/** Whether a request has left by now. */
async function hasLeft(request: Promise<void> | undefined): Promise<boolean> {
  let left = false;
  void Promise.resolve(request).then(() => (left = true));
  // The timer fires after the promise callbacks already queued. An undefined request, which hold()
  // gives where nothing is in the way, therefore counts as left.
  await new Promise((resolve) => setTimeout(resolve));
  return left;
}

/** Another page of the browser, out of sight. */
function openElsewhere(bootstrap: Bootstrap): BrowserSession {
  const session = new BrowserSession();
  session.open(bootstrap);
  return session;
}

function openPage(bootstrap: Bootstrap): BrowserSession {
  const session = openElsewhere(bootstrap);
  session.guard();
  return session;
}

beforeEach(() => {
  hasFocus = true;
  room = Infinity;
  page = new EventTarget();
  const items = new Map<string, string>();
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  vi.stubGlobal("dispatchEvent", page.dispatchEvent.bind(page));
  vi.stubGlobal("navigator", {});
  vi.stubGlobal("document", {
    visibilityState: "visible",
    hasFocus: () => hasFocus,
    addEventListener: () => {},
  });
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => items.get(key) ?? null,
    setItem(key: string, value: string) {
      // Only growth uses up room, so a text of equal length still fits when room is 0.
      const growth = value.length - (items.get(key)?.length ?? 0);
      if (growth > room) throw new DOMException("The quota has been exceeded.", "QuotaExceededError");
      room -= growth;
      items.set(key, value);
      page.dispatchEvent(Object.assign(new Event("storage"), { key }));
    },
  });
  vi.mocked(switchSessionTeam).mockImplementation(async (teamId) => inTeam(teamId));
});

afterEach(() => {
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a session in another team comes back for the window that the person is in, and for no other", async () => {
  const home = openPage(inTeam("home"));
  expect(home.hold(false)).toBeUndefined();
  const partners = openElsewhere(inTeam("partners"));
  expect(partners.hold(false)).toBeUndefined();
  expect(home.hold(true)).toBeUndefined();

  changeFocus(false);
  // Both join one entry in `reaching`, so a single switch serves them; without focus that entry
  // only waits.
  const requests = [home.hold(false), home.hold(false)];
  expect(await hasLeft(requests[0])).toBe(false);
  changeFocus(true);
  await Promise.all(requests);
  expect(vi.mocked(switchSessionTeam).mock.calls).toEqual([["home"]]);
  expect([home.hold(false), partners.hold(false) !== undefined]).toEqual([undefined, true]);
});

test("a page that opens late leaves the session where another one has taken it meanwhile", async () => {
  hasFocus = false;
  vi.mocked(getBootstrap).mockResolvedValue(inTeam("home"));
  const [home, partners] = [new BrowserSession(), new BrowserSession()];
  const found = await home.find();
  partners.open(await partners.enter("partners"));
  // The place is the one that find() noted, so open() writes nothing and the partners' standing
  // stays.
  home.open(found);
  expect(partners.hold(false)).toBeUndefined();
  expect(await hasLeft(home.hold(false))).toBe(false);
});

test("whoever gives up does not wait on, and a team that was left asks for nothing more", async () => {
  const session = openPage(inTeam("home"));
  openElsewhere(inTeam("partners"));
  changeFocus(false);
  const life = new AbortController();
  // Both share one attempt to reach the team. The abort ends only the first one's race; the second
  // fails once open() wakes the attempt and the page's team is no longer "home".
  const [given, left] = [session.hold(false, life.signal), session.hold(false)];
  life.abort();
  await expect(given).rejects.toThrow(life.signal.reason);
  session.open(inTeam("third"));
  await expect(left).rejects.toThrow("Another team");
});

test("nothing leaves a page while somebody else is signed in", async () => {
  const seoyeons = openPage(inTeam("home"));
  const owners: string[] = [];
  seoyeons.watch((owner) => owners.push(owner));
  openElsewhere(inTeam("home", "minjun"));
  // Even a request that suits any team waits, and focus does not help: a page switches the session
  // back only from the same person.
  const request = seoyeons.hold(true);
  expect(await hasLeft(request)).toBe(false);
  expect(switchSessionTeam).not.toHaveBeenCalled();
  openElsewhere(inTeam("home"));
  await request;
  expect(owners).toEqual(["somebody-else", "this-person"]);
});

test.each([
  ["whose answer was lost", new TypeError("Failed to fetch"), "somebody-else"],
  ["that was refused", new HttpError(401, "INVALID", "Wrong"), undefined],
])("a sign-in %s leaves the truth to the server", async (_, failure, owner) => {
  const session = openPage(inTeam("home"));
  let told: string | undefined;
  session.watch((news) => (told = news));
  vi.mocked(checkCurrentSession).mockResolvedValue(true);
  vi.mocked(getBootstrap).mockResolvedValue(inTeam("home", "minjun"));
  // Both failures come while the standing is "changing". The TypeError leaves it so, and the next
  // hold() learns of minjun from the server; the HttpError restores the old standing, so the
  // listener hears nothing.
  await expect(session.change(() => Promise.reject(failure))).rejects.toBe(failure);
  await hasLeft(session.hold(false));
  expect(told).toBe(owner);
});

test("a refused request waits for the next session only where this one has ended", async () => {
  const session = openPage(inTeam("home"));
  // The first answer changes nothing; the second notes "ended", which waits for a new sign-in even
  // with focus.
  vi.mocked(checkCurrentSession).mockResolvedValueOnce(true).mockResolvedValueOnce(false);
  expect([await session.hasEnded(), session.hold(true)]).toEqual([false, undefined]);
  expect(await session.hasEnded()).toBe(true);
  const request = session.hold(false);
  expect(await hasLeft(request)).toBe(false);
  session.open(inTeam("home"));
  await request;
});

test("whoever signs in is let in where drafts have taken the last room that the browser had", async () => {
  const session = openPage(inTeam("home"));
  session.signOut();
  // Standings are padded to 256 characters, so each write here grows by 0. Unpadded, going from
  // "changing" to the person's place would need 52 more characters and be refused.
  room = 0;
  await session.change(async () => {});
  const next = openPage(inTeam("home"));
  expect(next.hold(false)).toBeUndefined();
});

test("a sign-out that did not reach the server is made up for before anything opens", async () => {
  const session = openPage(inTeam("home"));
  session.signOut();
  vi.mocked(deleteCurrentSession).mockRejectedValueOnce(new TypeError("Failed to fetch")).mockResolvedValue();
  const next = new BrowserSession();
  await expect(next.finishSignOut()).rejects.toThrow("Failed to fetch");
  // This call succeeds and notes "signed-out", so the third returns before asking the server: two
  // requests in all.
  await next.finishSignOut();
  await next.finishSignOut();
  expect(deleteCurrentSession).toHaveBeenCalledTimes(2);
});
