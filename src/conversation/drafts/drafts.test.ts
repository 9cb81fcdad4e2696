/*
 * Runs the drafts feature as browser tabs would, with fake timers and stubbed browser globals.
 * `openTab` builds a core per tab, lets all tabs of a test share one storage, and returns ways to
 * type, to fire browser events and to list the drafts in memory, while `stored` reads what was
 * written. A tab learns of another's write only when the test calls `hear("storage")` or its
 * listener, so the order of typing, advancing the clock and hearing is what sets up each conflict.
 * Later tests add the parts that rescue words from lost conversations and threads.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Message } from "../../contracts/messages";
import { receiveMessage } from "../../core/messages/message-events";
import { removeMessage } from "../../core/messages/on-screen";
import { navigate, openConversation } from "../../core/navigation/navigate";
import type { PendingMessage } from "../../core/sending/pending-messages";
import { changeConversations } from "../../core/team/leave-conversation";
import { removeConversation } from "../../core/team/team";
import { aChannel, aMessage, createTestCore } from "../../core/test-core";
import { buildDraftsKey } from "../../lib/storage";
import { flushDraftsEvent } from "../../lib/update-restart";
import { noteUnfinished } from "../composer/editing";
import { forgetKeptFiles, getKeptFiles } from "../composer/files/kept-files";
import { getComposedId, listDraftsElsewhere, listTeamDrafts } from "./draft-list";
import { draftLists } from "./draft-state";
import { deleteDraft, updateDrafts } from "./drafts";
import { drafts } from "./feature";
import { later } from "./later";
import { startKeepingReplies } from "./lost-replies";
import { startRescuingWords } from "./lost-words";
import { mayRestart, startDrafts } from "./start-drafts";
import { readDrafts, writeDrafts } from "./stored-drafts";

let storage: Storage | undefined;
/**
 * Collects what undoes each started part, so that `afterEach` can end them even when a test fails
 * halfway.
 */
const stops: (() => void)[] = [];

/** One more tab of the same browser, with "general" open. */
function openTab() {
  const core = createTestCore({ channels: [aChannel("general"), aChannel("random")] }, undefined, [drafts]);
  core.parts.add(drafts, later);
  // Later tabs get the storage of the first one; `afterEach` resets it, so that the next test
  // picks up its own.
  storage ??= localStorage;
  vi.stubGlobal("localStorage", storage);
  // Window and document listeners share one map with a single listener per event type; registering
  // a type again replaces the earlier one.
  const listeners = new Map<string, (event: object) => void>();
  const addEventListener = (type: string, listener: () => void) => listeners.set(type, listener);
  vi.stubGlobal("addEventListener", addEventListener);
  vi.stubGlobal("document", { ...document, addEventListener });
  const hear = (type: string) => listeners.get(type)?.({ key: buildDraftsKey("conversations", "user") });
  // Events that the code dispatches itself go to the listeners of the tab opened last, since each
  // `openTab` stubs this global anew.
  vi.stubGlobal("dispatchEvent", ({ type }: Event) => hear(type));
  stops.push(startDrafts(core));
  return {
    core,
    hear,
    listeners,
    type: (conversationId: string, text: string) =>
      updateDrafts(core, { id: conversationId }, { text, priority: "standard" }),
    listed: () => draftLists.conversations.get(core).list.map(({ text }) => text),
  };
}

type Tab = ReturnType<typeof openTab>;

/**
 * The cast lets tests leave out fields of a pending message that do not matter to them.
 */
const aPending = (id: string, text: string, change: Partial<PendingMessage> = {}) =>
  ({ id, text, files: [], conversationId: "general", priority: "standard", ...change }) as PendingMessage;

const stored = () =>
  readDrafts("conversations", "user").map(({ conversationId, text }) => `${conversationId}: ${text}`);

beforeEach(() => {
  vi.useFakeTimers({ now: new Date("2026-03-02T01:00:00.000Z") });
});

afterEach(() => {
  // `splice(0)` empties the shared array as it hands over its entries, so no stop runs again after
  // the next test.
  for (const stop of stops.splice(0)) stop();
  storage = undefined;
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("stores a draft shortly after the last change and removes the last one's key", () => {
  const { core, type } = openTab();
  type("general", "half a");
  vi.advanceTimersByTime(150);
  // This change starts the wait of 200 ms again: nothing is stored 349 ms after the first change,
  // and the whole text at 350 ms.
  type("general", "half a thought");
  vi.advanceTimersByTime(199);
  expect(stored()).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(stored()).toEqual(["general: half a thought"]);
  deleteDraft(core, { id: "general" });
  vi.advanceTimersByTime(200);
  // `formatDrafts` gives `undefined` for an empty list, and the key has to go with it instead of
  // staying with an empty array.
  expect(localStorage.length).toBe(0);
});

test("points to the drafts of other conversations, and to all from their own list", () => {
  const { core, type } = openTab();
  const places = () => {
    const { list } = draftLists.conversations.get(core);
    return listDraftsElsewhere(list, core.state.team.bootstrap, getComposedId(core.state));
  };
  type("random", "elsewhere");
  type("general", "here");
  // "general" is open and has a composer, so its draft is already in sight and is not pointed to.
  expect(places()).toEqual(["random"]);
  navigate(core, "/drafts");
  expect(places()).toEqual(["general", "random"]);
  // Without a composer nothing else shows what was written there.
  const channels = [aChannel("general", { archivedAt: "2026-03-02T00:00:00.000Z" }), aChannel("random")];
  // An archived channel cannot be posted in, so `getComposedId` returns `undefined` although the
  // channel is on screen, and its draft counts as elsewhere.
  core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, channels } }));
  navigate(core, "/channels/general");
  expect(places()).toEqual(["general", "random"]);
});

test("takes the last words from the composers when the page goes", () => {
  const { listeners, type, hear } = openTab();
  // Stands in for a mounted composer, which hands over its text on this event. No time passes
  // before the check, so `pagehide` has to ask for the words and store them at once.
  listeners.set(flushDraftsEvent, () => type("general", "last words"));
  hear("pagehide");
  expect(stored()).toEqual(["general: last words"]);
});

test("a second tab erases nothing that was typed in the first", () => {
  const first = openTab();
  const second = openTab();
  first.type("general", "typed first");
  vi.advanceTimersByTime(200);

  // Its composers know nothing of the draft, and hand out their emptiness when they go.
  second.type("general", "");
  // The second tab has not heard of the first one's write. Its empty text must not be taken for a
  // deletion.
  second.hear("pagehide");
  expect(stored()).toEqual(["general: typed first"]);

  second.type("random", "typed second");
  vi.advanceTimersByTime(200);
  // The newer draft comes first, and saving it leaves the entry that the other tab wrote in place.
  expect(stored()).toEqual(["random: typed second", "general: typed first"]);
});

test("follows other tabs in all drafts but the one that a composer here holds", () => {
  const first = openTab();
  const second = openTab();
  // "general" is open in the second tab, so this is the draft that its composer holds.
  second.type("general", "in sight");
  vi.advanceTimersByTime(200);
  for (const text of ["short", "short no more", ""]) {
    first.type("random", text);
    vi.advanceTimersByTime(200);
    second.hear("storage");
    expect(second.listed()).toEqual(text === "" ? ["in sight"] : [text, "in sight"]);
  }
  // Even an emptied storage must not take away the draft that the composer still shows.
  writeDrafts("conversations", "user", []);
  second.hear("storage");
  expect(second.listed()).toEqual(["in sight"]);
});

test("two tabs that write in one conversation without knowing of each other lose no word", () => {
  const first = openTab();
  const second = openTab();
  first.type("general", "said first");
  vi.advanceTimersByTime(200);
  // The first tab's words are stored by now, but no storage event has told the second tab, so its
  // save replaces them.
  second.type("general", "said second");
  vi.advanceTimersByTime(200);
  // Leaving makes the first tab compare its words with the stored ones. Neither text contains the
  // other, so both are joined, its own first.
  first.hear("pagehide");
  expect(stored()).toEqual(["general: said first\n\nsaid second"]);
  second.hear("storage");
  expect(second.listed()).toEqual(["said first\n\nsaid second"]);
});

test("a quick answer from another tab takes no half-written words along", () => {
  const first = openTab();
  const second = openTab();
  first.type("general", "half written");
  vi.advanceTimersByTime(200);
  for (const text of ["quick answer", ""]) {
    const key = buildDraftsKey("conversations", "user");
    // A storage event carries the value that was replaced, so it has to be read before the second
    // tab writes.
    const oldValue = localStorage.getItem(key);
    second.type("general", text);
    vi.advanceTimersByTime(200);
    first.listeners.get("storage")?.({ key, oldValue });
    vi.advanceTimersByTime(200);
  }
  openConversation(first.core, "random", "channel");
  vi.advanceTimersByTime(200);
  // The empty text in the loop stands for an answer that was sent. Only the first tab's own words
  // may be left, in its list and in storage.
  expect([first.listed(), stored()]).toEqual([["half written"], ["general: half written"]]);
});

test.each([
  ["left the conversation", (tab: Tab) => openConversation(tab.core, "random", "channel")],
  ["been closed", (tab: Tab) => tab.hear("pagehide")],
])("what a tab wrote that has %s outlives an answer from one that never showed it", (_, go) => {
  const first = openTab();
  const second = openTab();
  first.type("general", "half written");
  vi.advanceTimersByTime(200);
  go(first);
  vi.advanceTimersByTime(200);
  // The second tab has heard of the draft, yet "general" is open in its own composer, where other
  // words are about to be typed.
  second.hear("storage");
  for (const text of ["quick", "quick answer", ""]) {
    second.type("general", text);
    vi.advanceTimersByTime(200);
    if (text === "quick") first.hear("storage");
  }
  // Once the second tab's text is empty again, the words that it had covered must be back in
  // storage.
  expect(stored()).toEqual(["general: half written"]);

  second.type("general", "one more thing");
  vi.advanceTimersByTime(200);
  // With words still in the composer, leaving the conversation joins them to the covered ones, the
  // older first.
  openConversation(second.core, "random", "channel");
  vi.advanceTimersByTime(200);
  expect([second.listed(), stored()]).toEqual([
    ["half written\n\none more thing"],
    ["general: half written\n\none more thing"],
  ]);
});

test("words that were sent from one tab do not come back from another that wrote at the same time", () => {
  const first = openTab();
  const second = openTab();
  first.type("general", "half writ");
  vi.advanceTimersByTime(200);
  second.type("general", "quick answer");
  vi.advanceTimersByTime(200);
  // The empty text is what sending leaves behind. It ends "half writ" but must not erase the
  // answer that the second tab stored over it.
  first.type("general", "");
  vi.advanceTimersByTime(200);
  expect(stored()).toEqual(["general: quick answer"]);
  second.hear("storage");
  second.type("general", "");
  vi.advanceTimersByTime(200);
  // Bringing "half writ" back here would offer words that are already sent.
  expect(stored()).toEqual([]);
});

test("whoever leaves a conversation finds there what another tab has made of its draft", () => {
  const first = openTab();
  const second = openTab();
  second.type("general", "begun");
  vi.advanceTimersByTime(200);
  first.type("general", "written anew");
  vi.advanceTimersByTime(200);
  // No storage event is fired in this test; leaving the conversation alone has to bring the two
  // versions together.
  openConversation(second.core, "random", "channel");
  vi.advanceTimersByTime(200);
  expect(second.listed()).toEqual(["begun\n\nwritten anew"]);
  expect(stored()).toEqual(["general: begun\n\nwritten anew"]);
});

test("drafts that were cleared from the browser do not come back", () => {
  const { type, hear } = openTab();
  type("general", "cleared");
  vi.advanceTimersByTime(200);
  localStorage.clear();
  // The composer hands in the same text once more. That must not count as a change, or `pagehide`
  // would write the cleared draft again.
  type("general", "cleared");
  hear("pagehide");
  expect(stored()).toEqual([]);
});

test("messages that were not sent outlive the page as drafts, and end with it if it stays", () => {
  const { core, type, hear } = openTab();
  core.patch("sending", { pending: [aPending("1", "first"), aPending("2", "second")] });
  type("general", "later");
  // Leaving may be announced more than once; the unsent messages must still go into the draft a
  // single time.
  hear("pagehide");
  hear("pagehide");
  // The page becomes invisible as it goes.
  Object.assign(document, { visibilityState: "hidden" });
  hear("visibilitychange");
  // `restoreUnsent` works from the last message back: "later" becomes "second, later" and then
  // "first, second, later", with a blank line between the parts.
  expect(stored()).toEqual(["general: first\n\nsecond\n\nlater"]);
  // The page lives on and its messages are still pending, so their texts have to leave the stored
  // draft again.
  hear("pageshow");
  vi.advanceTimersByTime(200);
  expect(stored()).toEqual(["general: later"]);
});

test("a message that was sent as the page went is no draft once it is here", () => {
  const { core, hear } = openTab();
  core.patch("sending", { pending: [aPending("sent", "sent"), aPending("lost", "lost")] });
  hear("pagehide");
  const next = openTab();
  openConversation(next.core, "random", "channel");
  next.hear("storage");
  openConversation(next.core, "general", "channel");
  expect(next.listed()).toEqual(["sent\n\nlost"]);
  // The message carries the client's id "sent", which marks that part of the draft as delivered.
  // Cutting it from "sent\n\nlost" leaves "\n\nlost", and the leading blank line goes too.
  next.core.patch("timeline", { messages: [aMessage(1), aMessage(2, { clientMessageId: "sent" })] });
  vi.advanceTimersByTime(200);
  expect([next.listed(), stored()]).toEqual([["lost"], ["general: lost"]]);
});

test("messages on their way are not lost with a page that ends without notice", () => {
  const { core } = openTab();
  const { sessionStorage } = globalThis;
  const reload = () => {
    const next = createTestCore();
    // The old page's session storage is put back before the list is read, because the unsent
    // messages are found there; no `pagehide` has moved them into the drafts.
    vi.stubGlobal("sessionStorage", sessionStorage);
    return draftLists.conversations.get(next).list;
  };
  core.patch("sending", { pending: [aPending("1", "on the train")] });
  expect(reload()).toMatchObject([{ text: "on the train", sentAs: [{ id: "1" }] }]);
  core.patch("sending", { pending: [] });
  expect(reload()).toEqual([]);
});

test("a half-written reply, and one that was not sent, are kept for their thread", () => {
  const { core, hear } = openTab();
  // With `replyToMessageId` set, the message is filed under "m5" in the replies, not under its
  // conversation.
  core.patch("sending", { pending: [aPending("1", "failed", { replyToMessageId: "m5" })] });
  updateDrafts(
    core,
    { id: "general", replyToMessageId: "m5" },
    { text: "half written", priority: "standard" },
  );
  hear("pagehide");
  expect(stored()).toEqual([]);
  expect(readDrafts("replies", "user")).toMatchObject([
    { conversationId: "m5", text: "failed\n\nhalf written" },
  ]);
});

test("a draft goes when the person sends its words from another tab or device", () => {
  const { core, type, listed } = openTab();
  const send = (sequence: number, change: Partial<Message>) =>
    receiveMessage(core, { message: aMessage(sequence, { text: "see you there", ...change }) });
  const author = { id: "user", displayName: "김서연", kind: "human" } as const;
  // The spaces around the words must not keep the draft from matching the message sent.
  type("random", " see you there ");
  type("general", "see you");
  // The default author of `aMessage` is not this person, so the same words from somebody else
  // leave both drafts alone.
  send(10, { channelId: "random" });
  expect(listed()).toHaveLength(2);
  send(11, { channelId: "random", author });
  // This tab wrote "see you" itself, and a longer message that starts the same does not remove it.
  send(12, { author });
  expect(listed()).toEqual(["see you"]);

  // A tab that was opened in the middle of the sentence has only its beginning.
  vi.advanceTimersByTime(200);
  const later = openTab();
  receiveMessage(later.core, { message: aMessage(12, { text: "see you there", author }) });
  expect(later.listed()).toEqual([]);
});

test("a half-written reply goes on in the conversation when its thread is deleted", () => {
  const { core, type, listed } = openTab();
  type("general", "first this");
  updateDrafts(
    core,
    { id: "general", replyToMessageId: "m5" },
    { text: "half written", priority: "standard" },
  );
  // The thread is on screen when its message goes, so the reply moves behind the conversation's
  // own draft and a notice tells of it.
  core.patch("view", { panel: { name: "thread", subject: "m5" } });
  removeMessage(core, { channelId: "general", messageId: "m5" });
  expect([listed(), draftLists.replies.get(core).list]).toEqual([["first this\n\nhalf written"], []]);
  // Above another conversation it would send the reader to the wrong field.
  expect(core.state.feedback.notices).toHaveLength(1);
  core.patch("view", { conversation: { id: "random", kind: "channel" }, panel: undefined });
  expect(core.state.feedback.notices).toEqual([]);
});

test("what could not be sent waits among the drafts once its conversation has gone", () => {
  const { core, type, listed } = openTab();
  stops.push(startRescuingWords(core));
  type("random", "written since");
  const unsent = ["first", "second"].map((text) =>
    aPending(text, text, { conversationId: "random", status: "failed" }),
  );
  core.patch("sending", { pending: unsent });
  // Failed messages stay pending as long as their conversation is there; only its loss turns them
  // into drafts.
  expect(core.state.sending.pending).toHaveLength(2);
  const before = core.state.team.bootstrap;
  changeConversations(core, removeConversation(before, "random"));
  expect([listed(), core.state.sending.pending]).toEqual([["first\n\nsecond\n\nwritten since"], []]);
  expect(core.state.feedback.notices.map(({ text }) => text)).toEqual([
    "‘random’ 대화가 더 이상 목록에 없습니다. 쓰던 글은 초안에 있습니다.",
  ]);
  // It is said no longer than it is true.
  changeConversations(core, before);
  expect(core.state.feedback.notices).toEqual([]);
});

test("a message that goes with its conversation leaves its files by name, and there for a return", () => {
  const { core, listed } = openTab();
  stops.push(startRescuingWords(core));
  // The same sentence is already on show, and the outcome has to be one notice extended by the
  // file name, not two.
  core.notify({ text: "‘random’ 대화가 더 이상 목록에 없습니다." });
  const files = [new File(["1"], "견적.pdf")];
  const unsent = aPending("1", "", { conversationId: "random", status: "failed", files });
  core.patch("sending", { pending: [unsent] });
  changeConversations(core, removeConversation(core.state.team.bootstrap, "random"));
  // A message without text makes no draft, so the file is all that is left to keep.
  expect([listed(), getKeptFiles(core, { id: "random" }).map(({ file }) => file)]).toEqual([[], files]);
  expect(core.state.feedback.notices.map(({ text }) => text)).toEqual([
    "‘random’ 대화가 더 이상 목록에 없습니다. 보내지 못한 파일: 견적.pdf.",
  ]);
  // Called without a core, this clears the kept files so that no later test finds them.
  forgetKeptFiles();
});

test.each([
  [
    "its message is deleted",
    ({ core }: Tab) => removeMessage(core, { channelId: "random", messageId: "m5" }),
  ],
  [
    "its message was deleted while nobody told of it",
    ({ core }: Tab) =>
      core.patch("timeline", { messages: [aMessage(5, { id: "m5", systemEvent: "deleted" })] }),
  ],
  [
    "its channel is archived",
    ({ core }: Tab) => {
      const archivedAt = "2026-03-02T00:00:00.000Z";
      const channels = [aChannel("general"), aChannel("random", { archivedAt })];
      core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, channels } }));
    },
  ],
])("a half-written reply whose thread is closed is among the drafts once %s", (_, lose) => {
  const tab = openTab();
  const { core, listed } = tab;
  stops.push(startKeepingReplies(core));
  updateDrafts(core, { id: "random", replyToMessageId: "m5" }, { text: "half", priority: "standard" });
  // Lets due timers run, to show that the reply stays in its own list while its thread can still
  // be answered.
  vi.advanceTimersByTime(1);
  expect(listed()).toEqual([]);
  lose(tab);
  vi.advanceTimersByTime(1);
  // The draft must still be listed with a name, even where its channel has been archived.
  expect(listTeamDrafts(draftLists.conversations.get(core).list, core.state.team.bootstrap)).toMatchObject([
    { text: "half", displayName: expect.stringContaining("random") },
  ]);
  expect(draftLists.replies.get(core).list).toEqual([]);
});

test("an edit that goes on in a restored channel leaves no copy of its words among the drafts", () => {
  const { core, type, listed } = openTab();
  stops.push(startRescuingWords(core));
  const archive = (archivedAt: string | null) =>
    core.patch("team", {
      bootstrap: { ...core.state.team.bootstrap, channels: [aChannel("general", { archivedAt })] },
    });
  archive("2026-03-02T00:00:00.000Z");
  // The edit was cut off by the archiving, and its words are also in the draft typed below.
  noteUnfinished(core, "m5", { text: "at four", priority: "standard" });
  core.patch("view", { editingMessageId: "m5" });
  type("general", "first this\n\nat four\n\nthen that");
  // With the channel writable again the edit can go on, so its paragraph leaves the draft and the
  // text around it closes up.
  archive(null);
  expect(listed()).toEqual(["first this\n\nthen that"]);
});

test("a browser without room gets the drafts with the next change, and the person is told until then", () => {
  const { core, type } = openTab();
  const told = () => core.state.feedback.error;
  const write = vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  type("general", "kept");
  vi.advanceTimersByTime(200);
  // A restart is refused while words exist only in memory.
  expect([told(), mayRestart(core)]).toEqual([expect.stringContaining("초안을 저장하지 않습니다"), false]);
  write.mockRestore();
  // Typing in "random" causes the next save, which must also store "general", still marked as
  // unsaved.
  type("random", "also kept");
  vi.advanceTimersByTime(200);
  expect([told(), mayRestart(core)]).toEqual([undefined, true]);
  expect(stored()).toHaveLength(2);
});
