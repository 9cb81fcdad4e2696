/*
 * Runs the announcements feature on a test core with a mocked server and a fake clock. Each test
 * puts a board into the site slice, lets time pass or calls an action, and then reads what is
 * visible and whose turn it is. The turns, the dismissals kept in localStorage and the repeated
 * requests are all checked this way.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/announcements";
import type { Announcement, AnnouncementBoard } from "../../contracts/announcements";
import type { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import { emptyAnnouncementBoard } from "../../lib/site";
import {
  announcementState,
  dismissCurrentAnnouncement,
  findVisibleAnnouncements,
  openAnnouncement,
} from "./announcements";
import { announcements } from "./feature";
import { startAnnouncements } from "./turns";

vi.mock("../../api/announcements");

const server = vi.mocked(api);
const storageKey = "pellora:announcement-dismissed:user";
const anAnnouncement = (id: string, revision = 1): Announcement => ({
  id,
  title: id,
  text: id,
  publicationState: "published",
  startsAt: null,
  endsAt: null,
  displayOrder: 0,
  backgroundColor: "#000000",
  textColor: "#FFFFFF",
  allowDismissal: id !== "fixed",
  revision,
  createdAt: "2026-03-02T01:00:00Z",
  updatedAt: "2026-03-02T01:00:00Z",
  attachments: [],
});
const aBoard = (...announcements: Announcement[]): AnnouncementBoard => ({
  ...emptyAnnouncementBoard,
  announcements,
});
/**
 * The arrow function keeps map's index from arriving as the revision.
 */
const board = aBoard(...["a", "b", "fixed"].map((id) => anAnnouncement(id)));

let core: Core;
let stop = () => {};

const show = (announcementBoard: AnnouncementBoard) => core.patch("site", { announcementBoard });
const visible = () =>
  findVisibleAnnouncements(core.state.site.announcementBoard, announcementState.get(core)).map(
    ({ id }) => id,
  );
/**
 * Takes the turn as it stands, without the banner's remainder, so a turn beyond the list would
 * show up here as undefined.
 */
const shown = () => visible()[announcementState.get(core).turn];

beforeEach(() => {
  // The clock has to be faked before startAnnouncements runs, or its timers would be real ones.
  vi.useFakeTimers({ now: Date.parse("2026-03-02T03:00:00Z") });
  core = createTestCore({}, undefined, [announcements]);
  core.props = { ...core.props, onAnnouncementBoardSaved: show };
  show(board);
  stop = startAnnouncements(core);
});

afterEach(() => {
  // Stops while the fake clock is still in place, as the timers were set on it.
  stop();
  vi.useRealTimers();
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("announcements take turns, and wait while somebody reads one", () => {
  const after = (ms: number) => {
    vi.advanceTimersByTime(ms);
    return shown();
  };
  expect([after(7999), after(1), after(8000), after(8000)]).toEqual(["a", "b", "fixed", "a"]);
  vi.advanceTimersByTime(7000);
  announcementState.patch(core, { paused: true });
  expect(after(60_000)).toBe("a");
  announcementState.patch(core, { paused: false });
  // The 7000 ms before the pause don't count: "a" gets its full 8000 ms again.
  expect([after(7999), after(1)]).toEqual(["a", "b"]);
  openAnnouncement(core, "a");
  // Opening an announcement holds the turns too, even though "b" was showing and "a" was opened.
  expect(after(60_000)).toBe("b");
});

test("a dismissed announcement makes room for the next, and comes back only when it is written anew", async () => {
  // The answer still contains "b", so only the dismissal noted on this side can hide it.
  server.dismissAnnouncement.mockResolvedValue(board);
  vi.advanceTimersByTime(8000);
  // Another tab has closed one since this one began.
  localStorage.setItem(storageKey, JSON.stringify({ other: 4, bad: -1, half: 0.5 }));
  await dismissCurrentAnnouncement(core);
  expect(server.dismissAnnouncement).toHaveBeenCalledWith("b", 1);
  expect([shown(), visible()]).toEqual(["fixed", ["a", "fixed"]]);
  // The entry of the other tab is merged in, while -1 and 0.5 are dropped as they can't be
  // revisions.
  expect(JSON.parse(localStorage.getItem(storageKey) ?? "")).toEqual({ other: 4, b: 1 });

  await dismissCurrentAnnouncement(core);
  // "fixed" doesn't allow dismissal, so the second call never reaches the server.
  expect(server.dismissAnnouncement).toHaveBeenCalledTimes(1);
  show(aBoard(anAnnouncement("b", 2)));
  // Revision 1 was dismissed, so revision 2 shows again.
  expect(visible()).toEqual(["b"]);

  core.tell("signedOut");
  expect(localStorage.getItem(storageKey)).toBeNull();
});

test("an announcement that the server keeps stays, and says so", async () => {
  server.dismissAnnouncement.mockRejectedValue(new Error("refused"));
  await dismissCurrentAnnouncement(core);
  expect([visible(), core.state.feedback.error]).toEqual([
    ["a", "b", "fixed"],
    "공지 배너를 닫지 못했습니다. 잠시 후 다시 시도해 주세요.",
  ]);
});

test("asks again when an announcement begins, and goes on asking while the server's clock is behind", async () => {
  const coming = { ...board, nextTransitionAt: "2026-03-02T02:59:00Z" };
  server.getActiveAnnouncements.mockImplementation(async () => ({ ...coming }));
  show(coming);
  const asked = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    return server.getActiveAnnouncements.mock.calls.length;
  };
  // The time is a minute past, so the first request comes at the 250 ms minimum. Its answer names
  // the same time again, which makes the next wait 60,000 ms: the second request comes at 60,250
  // ms, exactly where the four steps end.
  expect([await asked(249), await asked(1), await asked(59_000), await asked(1000)]).toEqual([0, 1, 1, 2]);
});
