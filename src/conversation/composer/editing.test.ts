/*
 * Checks how a composer enters, leaves, saves and loses an edit, and what becomes of the words
 * written before and during it. The tests drive a test composer through its edit and type helpers
 * and read the text box and the state; the message API is mocked, so each test decides how the
 * server answers. Where the screen matters, the core's view or timeline is patched directly.
 */
import { afterEach, expect, it, vi } from "vitest";
import * as api from "../../api/messages";
import { removeMessage } from "../../core/messages/on-screen";
import { createTestCore } from "../../core/test-core";
import { Composer } from "./composer";
import { cancelEdit, followEditedMessage, keepUnfinishedEdit } from "./editing";
import { composer } from "./feature";
import { addComposerFiles } from "./files/picked-files";
import { mountComposer } from "./mounted-composers";
import { submitComposer } from "./submission";
import { aMessage, createTestComposer } from "./test-composer";

// Vitest lifts these mocks above the imports, so the code under test gets the mocked modules as
// well.
vi.mock("../../lib/pause");
vi.mock("../../api/messages");

afterEach(() => vi.unstubAllGlobals());

it("puts what was being written aside, also through a second edit", () => {
  const { composer, box, edit, type } = createTestComposer();
  type("half a");
  addComposerFiles(composer, [new File(["x"], "a.txt")]);
  composer.change({ priority: "important" });
  const { content } = composer.state;
  edit(aMessage({ id: "first", priority: "urgent" }));
  expect(composer.state.content).toMatchObject({ text: "written before", files: [], priority: "urgent" });
  edit(aMessage({ id: "second", text: "another" }));
  expect(box.text).toBe("another");
  edit(undefined);
  // Compares the object itself, not just its fields: text, files, priority and id all have to come
  // back as they were put aside, even after two edits in a row.
  expect(composer.state.content).toBe(content);
  expect(box.text).toBe("half a");
});

// The same message is edited by turns in the conversation and in the thread. Words left in one
// appear in the other, until cancelling shows the original text again and saving shows the saved
// one.
it("brings an edit back that was broken off, in any composer, until it is saved or cancelled", async () => {
  const message = aMessage({ id: "broken off" });
  const core = createTestCore();
  const conversation = createTestComposer(core);
  const thread = createTestComposer(core, "root");
  conversation.edit(message);
  conversation.type("changed");
  conversation.edit(undefined);

  core.patch("view", { panel: { name: "thread", subject: "root" } });
  thread.edit(message);
  expect(thread.box.text).toBe("changed");
  thread.type("changed more");
  thread.edit(undefined);

  core.patch("view", { panel: undefined });
  conversation.edit(message);
  expect(conversation.box.text).toBe("changed more");
  cancelEdit(conversation.composer);

  conversation.edit(message);
  expect(conversation.box.text).toBe("written before");
  conversation.type("saved");
  vi.mocked(api.updateChannelMessage).mockResolvedValue({ ...message, text: "saved" });
  await submitComposer(conversation.composer);
  conversation.edit({ ...message, text: "saved" });
  expect(conversation.box.text).toBe("saved");
});

// Saving the edit of one message must not discard the unfinished edit of another.
it("brings an edit back also after another message has been edited meanwhile", async () => {
  const { composer: opened, box, edit, type } = createTestComposer();
  const [report, other] = [aMessage({ id: "report" }), aMessage({ id: "other" })];
  edit(report);
  type("half rewritten");
  edit(undefined);
  edit(other);
  type("put right");
  vi.mocked(api.updateChannelMessage).mockResolvedValue({ ...other, text: "put right" });
  await submitComposer(opened);
  edit(report);
  expect(box.text).toBe("half rewritten");
});

// An untouched edit follows the newer text of the message; one with words typed into it keeps
// them.
it.each([
  [undefined, "edited elsewhere"],
  ["changed here", "changed here"],
])(
  "an edit in which %j was written shows %j once another device has changed the message",
  (written, shown) => {
    const { box, edit, type } = createTestComposer();
    edit(aMessage());
    if (written) type(written);
    edit(aMessage({ text: "edited elsewhere" }));
    expect(box.text).toBe(shown);
  },
);

it.each(["stayed open", "was left"])(
  "an edit that %s undoes what another device has written only when told to, and what was saved here at once",
  async (way) => {
    // Returns whether an error stands, and how many updates have been requested so far in this
    // run.
    const { composer: opened, edit, type } = createTestComposer();
    const save = async (text: string) => {
      type(text);
      await submitComposer(opened);
      return [opened.state.editError !== undefined, vi.mocked(api.updateChannelMessage).mock.calls.length];
    };
    // The reset clears the calls of earlier tests and of the other case; otherwise the counts
    // below would not start at 0.
    vi.mocked(api.updateChannelMessage)
      .mockReset()
      .mockImplementation(async (_, __, { text }) => aMessage({ text }));
    edit(aMessage());
    type("changed");
    if (way === "was left") edit(undefined);
    edit(aMessage({ text: "edited elsewhere" }));
    // The first attempt stops with an error before any request, because the message has changed
    // elsewhere. Submitting the same words again counts as consent and sends them.
    expect(await save("changed here")).toEqual([true, 0]);
    expect(opened.state.content.text).toBe("changed here");
    expect(await save("changed here")).toEqual([false, 1]);

    edit(aMessage());
    type("changed once more");
    // This newer text is what was saved from here a moment ago, so it is no conflict and the next
    // save goes through at once. The count is 2 because it includes the first save.
    edit(aMessage({ text: "changed here" }));
    expect(await save("changed at last")).toEqual([false, 2]);
  },
);

it.each([
  ["saved", "changed", undefined],
  ["not saved", "written before", "메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요."],
])("an edit without an answer that was %s says so", async (_, text, error) => {
  const { composer: opened, edit, type } = createTestComposer();
  edit(aMessage());
  type("changed");
  vi.mocked(api.updateChannelMessage).mockRejectedValueOnce(new TypeError("Failed to fetch"));
  // The update failed without an answer, so the message is read again. If it holds "changed", the
  // edit counts as saved; if it still holds "written before", the error stands.
  vi.mocked(api.getThread).mockResolvedValueOnce({
    root: aMessage({ text }),
    replies: [],
    nextAfterSequence: null,
  });
  await submitComposer(opened);
  expect(opened.state.editError).toBe(error);
});

it("ends an edit that was called unsaved once the line is back and shows that the server has it", async () => {
  const { core, composer: opened, box, edit, type } = createTestComposer();
  type("half a message");
  edit(aMessage());
  type("changed");
  vi.mocked(api.updateChannelMessage).mockRejectedValueOnce(new TypeError("Failed to fetch"));
  // The check after the failed update fails too, so the edit stays open with an error until the
  // timeline tells more.
  vi.mocked(api.getThread).mockRejectedValueOnce(new TypeError("Failed to fetch"));
  await submitComposer(opened);
  // The message arrives anew but with its old words, which must not end the edit. Only the next
  // patch, with the text "changed", does.
  core.patch("timeline", { messages: [aMessage({ reactions: [] })] });
  expect([box.text, opened.state.editError]).toEqual(["changed", expect.any(String)]);
  core.patch("timeline", { messages: [aMessage({ text: "changed" })] });
  expect([box.text, opened.state.editError]).toEqual(["half a message", undefined]);
});

it("leaves the field to what is written behind an edit before the screen is drawn anew", () => {
  const opened = new Composer(createTestCore(), { id: "general", kind: "channel" });
  opened.type("half a", 6);
  followEditedMessage(opened, aMessage());
  opened.type("changed", 7);
  // Deliberately not awaited: the edit has to be over and "half a" back in place by the time the
  // call returns, with no component drawn in between.
  void submitComposer(opened);
  expect(opened.state).toMatchObject({ editing: undefined, content: { text: "half a" } });
});

it("goes on with an edit whose message is no longer on the screen", () => {
  const { core, box, edit, type } = createTestComposer();
  edit(aMessage());
  type("half rewritten");
  // Dropping the message from the timeline does not end the edit; clearing editingMessageId does.
  // The field is then empty, as nothing was written before the edit.
  core.patch("timeline", { messages: [] });
  expect(box.text).toBe("half rewritten");
  core.patch("view", { editingMessageId: undefined });
  expect(box.text).toBe("");
});

it("puts the words of an edit below those that wait when its message is deleted, and says so", async () => {
  // Here composer is the imported feature, so the opened composer goes by another name.
  const core = createTestCore({}, undefined, [composer]);
  const { composer: opened, box, edit, type } = createTestComposer(core);
  mountComposer(opened);
  type("half a");
  edit(aMessage());
  type("changed");
  removeMessage(core, { channelId: "general", messageId: "message" });
  expect(box.text).toBe("half a\n\nchanged");
  // The notice comes later than the text, so the test polls for it.
  await vi.waitFor(() => expect(core.state.feedback.notices[0]?.text).toContain("삭제되었습니다"));
});

it("gives the words of an unsaved edit back to whoever goes on with it after its message was deleted", () => {
  const core = createTestCore({}, undefined, [composer]);
  const { composer: opened, box, edit, type } = createTestComposer(core);
  mountComposer(opened);
  edit(aMessage());
  type("changed");
  edit(undefined);
  type("half a");
  // The edit was left before the deletion, yet its words come back below the newer ones, and the
  // view no longer names a message to edit.
  edit(aMessage({ text: "deleted", systemEvent: "deleted" }));
  expect([box.text, core.state.view.editingMessageId]).toEqual(["half a\n\nchanged", undefined]);
});

it("brings nothing back of an edit that was kept while its page was out of sight, then saved or cancelled", async () => {
  const { composer: opened, box, edit, type } = createTestComposer();
  for (const settle of [cancelEdit, submitComposer]) {
    edit(aMessage());
    type("half");
    // Keeps "half" while the edit goes on. Cancelling and saving both have to remove this kept
    // copy, or the next edit would open with it.
    keepUnfinishedEdit(opened);
    type("half done");
    vi.mocked(api.updateChannelMessage).mockResolvedValue(aMessage({ text: "half done" }));
    await settle(opened);
    edit(aMessage());
    expect(box.text).toBe("written before");
    edit(undefined);
  }
});

it("finds the edits again that were under way in two tabs when they were closed", () => {
  const openTab = (storage?: Storage) => {
    const core = createTestCore();
    // Stubbed after the core has been created, so that this tab uses the storage passed in,
    // whatever the setup put there.
    if (storage) vi.stubGlobal("localStorage", storage);
    return createTestComposer(core);
  };
  const first = openTab();
  const { localStorage } = globalThis;
  const second = openTab(localStorage);
  for (const [id, tab] of Object.entries({ first, second })) {
    tab.edit(aMessage({ id }));
    tab.type(`changed in the ${id}`);
  }
  // Both tabs write to the same storage, one after the other. The second must add its edit without
  // overwriting the first, as the third tab looks for both.
  for (const { composer } of [first, second]) keepUnfinishedEdit(composer);
  const next = openTab(localStorage);
  for (const id of ["first", "second"]) {
    next.edit(aMessage({ id }));
    expect(next.box.text).toBe(`changed in the ${id}`);
  }
});
