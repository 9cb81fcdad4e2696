/*
 * Drives a test composer through typing and key presses, and checks the list, the text in the
 * field and what has been sent. The server calls, the sending and the loader of the acting code
 * are mocked, while the queries, the keys and the release of kept Enters run for real. Time is
 * faked, so a list comes once a test has moved the clock by the delay of 120 ms. Most tests begin
 * with `open`, which starts suggestNames on a fresh composer; the one about a writer who leaves
 * uses startComposer instead.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import * as mentions from "../../../api/mentions";
import * as commands from "../../../api/slash-commands";
import type { MentionCandidate } from "../../../contracts/mentions";
import type { SlashCommandInfo } from "../../../contracts/slash-commands";
import { sendMessage } from "../../../core/sending/send-message";
import { aChannel, createTestCore, setPreferences } from "../../../core/test-core";
import { getDraft } from "../../drafts/drafts";
import { handleComposerKey, type KeyPress } from "../keys";
import { loadActing } from "../load-acting";
import { startComposer } from "../start-composer";
import { createTestComposer, later } from "../test-composer";
import { keepEarlyEnter } from "./early-enter";
import { suggestNames } from "./suggestions";

vi.mock("../../../api/mentions");
vi.mock("../../../api/slash-commands");
vi.mock("../../../core/sending/send-message");
vi.mock("../../../ui/typing-ahead");
vi.mock("../load-acting");
const { listMentionCandidates } = vi.mocked(mentions);
const { listSlashCommandSuggestions } = vi.mocked(commands);

const person = (mentionName: string): MentionCandidate => ({
  kind: "user",
  user: { id: mentionName, displayName: mentionName, kind: "human" },
  mentionName,
  membership: "member",
  canAddToChannel: false,
});
const everybody: MentionCandidate = {
  kind: "channel",
  mentionName: "all",
  scope: "channel",
  membership: "member",
  canAddToChannel: false,
  canUse: false,
  targetMemberCount: 50,
};
/**
 * Built in, so that the filter for member commands applies to it.
 */
const command = (trigger: string): SlashCommandInfo => ({
  trigger,
  title: trigger,
  description: "",
  autocompleteHint: "",
  builtIn: true,
});

/**
 * The real module, handed over through the mocked loader: ask needs its answerEarlyEnters to
 * release kept Enters.
 */
const acting = await import("../acting");

beforeEach(() => {
  vi.useFakeTimers();
  // The reset also takes away the answers given to the mocks, so it has to come before they are
  // set below.
  vi.resetAllMocks();
  vi.mocked(loadActing).mockResolvedValue(acting);
  listMentionCandidates.mockResolvedValue([person("kim"), person("kang"), everybody]);
  listSlashCommandSuggestions.mockResolvedValue([command("invite"), command("poll"), command("dm")]);
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

function open(canManageMembers = true) {
  const opened = createTestComposer(
    createTestCore({ channels: [aChannel("general", { canManageMembers })] }),
  );
  suggestNames(opened.composer);
  const press = (key: string, change: Partial<KeyPress> = {}) => {
    const preventDefault = vi.fn();
    handleComposerKey(opened.composer, {
      key,
      code: key,
      altKey: false,
      ctrlKey: false,
      metaKey: false,
      shiftKey: false,
      isComposing: false,
      keyCode: 0,
      preventDefault,
      ...change,
    });
    // True where the composer called preventDefault, which means that it took the key for itself.
    return preventDefault.mock.calls.length > 0;
  };
  const names = () =>
    opened.composer.state.suggestions?.options.map((option) =>
      "trigger" in option ? option.trigger : option.mentionName,
    );
  return { ...opened, press, names };
}

it("asks once the person pauses, and lets no older answer replace a newer one", async () => {
  const { composer, type, names } = open();
  const slow = later<MentionCandidate[]>();
  // Only the first request hangs on this promise; the next one gets the default answer.
  listMentionCandidates.mockReturnValueOnce(slow.promise);
  type("@k");
  await vi.advanceTimersByTimeAsync(119);
  expect(listMentionCandidates).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  type("@ki");
  await vi.advanceTimersByTimeAsync(120);
  slow.resolve([person("old")]);
  await vi.advanceTimersByTimeAsync(0);
  expect(listMentionCandidates.mock.calls.map(([, query]) => query)).toEqual(["k", "ki"]);
  expect(listMentionCandidates.mock.calls[0]?.[2]?.aborted).toBe(true);
  expect(names()).toEqual(["kim", "kang", "all"]);
  type("@ki ");
  expect(composer.state.suggestions).toBeUndefined();
});

it("moves round the list and puts the chosen name in", async () => {
  const { composer, box, type, press } = open();
  type("hi (@k");
  await vi.advanceTimersByTimeAsync(120);
  expect(press("Tab")).toBe(false);
  // Up from index 0 wraps to index 2, the channel mention with canUse false, so Enter reports an
  // error and chooses nothing. The two steps down then lead from 2 over 0 to 1, which is kang.
  press("ArrowUp");
  press("Enter");
  expect(composer.state.mentionError).toBe("이 전체 멘션을 사용할 권한이 없습니다.");
  press("ArrowDown");
  press("ArrowDown");
  // Neither of these two Enters may choose, since both belong to text that is still being
  // composed.
  press("Enter", { isComposing: true });
  press("Enter", { keyCode: 229 });
  expect(box.text).toBe("hi (@k");
  press("Enter");
  expect([box.text, box.selectionStart]).toEqual(["hi (@kang ", 10]);
  expect(composer.state.suggestions).toBeUndefined();
  expect(sendMessage).not.toHaveBeenCalled();
});

it("offers only the commands that the person may use here", async () => {
  const { box, type, press, names } = open(false);
  type("/");
  await vi.advanceTimersByTimeAsync(120);
  // "invite" is left out because the channel was made with canManageMembers false.
  expect(names()).toEqual(["poll", "dm"]);
  press("ArrowDown");
  expect(press("Tab")).toBe(true);
  expect(box.text).toBe("/dm ");
});

it("says when names cannot be found, until there is none to find", async () => {
  const { composer, type } = open();
  listMentionCandidates.mockRejectedValue(new TypeError());
  type("@k");
  await vi.advanceTimersByTimeAsync(120);
  expect(composer.state.mentionError).toBe("멘션 대상을 불러오지 못했습니다.");
  // An empty field asks for no mention, so follow clears the error at once, without a request.
  type("");
  expect(composer.state.mentionError).toBeUndefined();
});

it.each([
  // What was typed, with "⏎" for Enter and "⇥" for Tab; what stands in the field, and what has been sent.
  ["@kang⏎", "@kang ", []],
  ["hi @ka⏎see you⏎ok⏎and", "and", ["hi @kang-ho see you", "ok"]],
  ["at @nine⏎ok⏎", "", ["at @nine", "ok"]],
  ["@ka⏎hi⏎@ka⏎you, too⏎and", "and", ["@kang-ho hi", "@kang-ho you, too"]],
  ["@ka⏎@ka⏎lunch?⏎and", "and", ["@kang-ho @kang-ho lunch?"]],
  ["@ka⏎⏎@ka⏎", "@kang-ho ", ["@kang-ho"]],
  ["/di⏎", "/dm ", []],
  ["/poll⏎", "", ["/poll"]],
  ["/di⇥@ka⏎lunch?", "/dm @kang-ho lunch?", []],
  ["/poll⇥lunch?⏎and", "and", ["/poll lunch?"]],
  ["/none⇥at all", "/none at all", []],
])("holds Enter until the list has come: %s", async (keys, text, sent) => {
  listMentionCandidates.mockImplementation(async (_, query) =>
    [person("kang-ho"), person("kang")].filter(({ mentionName }) => mentionName.startsWith(query)),
  );
  listSlashCommandSuggestions.mockImplementation(async (_, query) =>
    query === "di" ? [command("dm")] : query === "none" ? [] : [command("pollution"), command("poll")],
  );
  const { composer, box, press, type } = open();
  type(keys[0] ?? "");
  // The list of what stood there first has come, and is no longer meant.
  await vi.advanceTimersByTimeAsync(120);
  // The clock stands still in this loop, so each key comes before the list for the text it was
  // pressed behind.
  for (const key of keys.slice(1)) {
    if (key === "⏎") press("Enter");
    else if (key === "⇥") press("Tab");
    else type(composer.state.content.text + key);
  }
  // Twice the delay, because some rows hold two names or a command and a name: the second list is
  // asked for only when the first has been answered.
  await vi.advanceTimersByTimeAsync(240);
  expect(box.text).toBe(text);
  expect(vi.mocked(sendMessage).mock.calls.map(([, , message]) => message.text)).toEqual(sent);
});

it.each([
  ["@ka", "@kang see\nyou"],
  ["at @nine", "at @nine\nsee\nyou"],
])("lets Enter choose behind %j also where it begins a new line", async (name, text) => {
  listMentionCandidates.mockImplementation(async (_, query) => (query === "ka" ? [person("kang")] : []));
  const { core, composer, box, press, type } = open();
  setPreferences(core, { enterToSend: false });
  // The at sign goes first so that the name continues a mention already asked for. Put in at one
  // go, it would count as pasted and Enter would not wait.
  for (const part of ["@", name]) type(part);
  for (const word of ["see", "you"]) {
    const isTaken = press("Enter");
    // An Enter that the composer does not take would put a line break into the field, so the test
    // writes it itself.
    type(composer.state.content.text + (isTaken ? word : `\n${word}`));
  }
  await vi.advanceTimersByTimeAsync(120);
  expect([box.text, vi.mocked(sendMessage).mock.calls]).toEqual([text, []]);
});

it("goes on with what was sent when its writer has left", async () => {
  const { core, composer, type } = createTestComposer();
  const leave = startComposer(composer);
  listMentionCandidates.mockResolvedValue([person("kang")]);
  for (const text of ["@", "@ka"]) type(text);
  keepEarlyEnter(composer);
  type("@ka see you");
  keepEarlyEnter(composer);
  type("@ka see you\nand");
  leave();
  // Without a box, the release takes the way of a composer that has been left: the stored draft
  // still matches, so the first message is sent and "and" is put back as the draft.
  composer.box = undefined;
  expect(getDraft(core, composer.place)?.text).toBe("@ka see you\nand");
  await vi.advanceTimersByTimeAsync(120);
  expect(vi.mocked(sendMessage).mock.calls.map(([, , message]) => message.text)).toEqual(["@kang see you"]);
  expect(getDraft(core, composer.place)?.text).toBe("and");
});

it("sends at once what was pasted, name and all", () => {
  const { press, type } = open();
  // Four letters at one go with no mention asked for before: isSuggesting stays false, so Enter
  // has nothing to wait for.
  type("ask @kang");
  press("Enter");
  expect(sendMessage).toHaveBeenCalledOnce();
});
