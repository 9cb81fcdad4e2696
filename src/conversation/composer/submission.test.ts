/*
 * Drives submitComposer and the mention decisions through a composer from createTestComposer, with
 * the API modules, sendMessage, pause and loadActing mocked. A message that is handed over reaches
 * the replaced sendMessage, which runs the settle callback it is given and files the outcome in
 * `sent` or `unsent`; edits go to `save` and slash commands to `execute`. The setup before each
 * test puts the plain answers in place, so a test overrides just the answer it is about. Many
 * tests start a submission without awaiting it, change the field, and only then let the answer
 * arrive.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import * as conversationsApi from "../../api/conversations";
import * as api from "../../api/mentions";
import * as messagesApi from "../../api/messages";
import { HttpError } from "../../api/request";
import { executeConversationSlashCommand } from "../../api/slash-commands";
import type { ChannelManagement } from "../../contracts/conversations";
import type { ChannelMention, UserMentionCandidate } from "../../contracts/mentions";
import type { Message } from "../../contracts/messages";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { removeMessage } from "../../core/messages/on-screen";
import { navigate } from "../../core/navigation/navigate";
import { sendMessage } from "../../core/sending/send-message";
import { aChannel, createTestCore } from "../../core/test-core";
import { pause } from "../../lib/pause";
import * as waiting from "../../lib/waiting";
import { createContent } from "./content";
import { addComposerFiles } from "./files/picked-files";
import { loadActing } from "./load-acting";
import {
  addNonMembersAndSend,
  confirmChannelWideMention,
  sendWithoutMentionNotice,
} from "./mention-check/decisions";
import { putBack } from "./put-back";
import { submitComposer } from "./submission";
import { aMessage, createTestComposer, later } from "./test-composer";

// Vitest hoists these calls above the imports, so submission.ts gets the mocks too. Without a
// factory, a mocked function returns undefined until a test or beforeEach gives it an
// implementation.
vi.mock("../../api/mentions");
vi.mock("../../api/conversations");
vi.mock("../../api/messages");
vi.mock("../../api/slash-commands");
vi.mock("../../core/sending/send-message");
vi.mock("../../lib/pause");
vi.mock("./load-acting");
/**
 * The spread copies references, so `server.validateMentions` is the same mock that the composer
 * code calls. vi.mocked changes only the type.
 */
const server = { ...vi.mocked(api), ...vi.mocked(messagesApi), ...vi.mocked(conversationsApi) };
const save = server.updateChannelMessage;
const execute = vi.mocked(executeConversationSlashCommand);
const send = vi.mocked(sendMessage);
/** What has gone out, with what was settled before. */
const sent: Partial<Parameters<typeof sendMessage>[2]>[] = [];
/** The messages that stayed unsent, with their reasons. */
const unsent: string[] = [];

/**
 * Not a member but can be added, so a check that returns this candidate raises a question instead
 * of consenting.
 */
const outsider: UserMentionCandidate = {
  kind: "user",
  user: { id: "lee", displayName: "이도윤", kind: "human" },
  mentionName: "lee",
  membership: "non_member",
  canAddToChannel: true,
};
/**
 * An empty object is enough here, because these tests only care whether adding a member resolves
 * or rejects.
 */
const added = {} as ChannelManagement;
const here: ChannelMention = { scope: "here", mentionNames: ["here"], targetMemberCount: 12 };

/**
 * Called without arguments it describes a check with nothing to ask, so the message goes out. A
 * non-member or a channel mention makes the composer ask first.
 */
function answerCheck(nonMembers: UserMentionCandidate[] = [], channelMention: ChannelMention | null = null) {
  server.validateMentions.mockResolvedValue({ mentions: [], groupMentions: [], nonMembers, channelMention });
}

beforeEach(() => {
  // Has to come first: it wipes implementations, including those set in the lines below.
  vi.resetAllMocks();
  answerCheck();
  // The real code that answers is loaded here, so checks and commands run for real down to the
  // mocked API calls.
  vi.mocked(loadActing).mockImplementation(() => import("./acting"));
  // Emptied in place, because the sendMessage replacement pushes into these same arrays.
  sent.length = unsent.length = 0;
  // Mirrors the contract submitMessage relies on: settle resolves to consent, to undefined when
  // the message went back to the field, or throws a reason. The error is swallowed after it is
  // noted, so submitMessage's own catch, which puts the content back, does not run.
  send.mockImplementation(async (_core, _place, message, settle) => {
    try {
      // Without a check there is no settle, and the empty object is truthy, so the message goes
      // out with the flags it already carries.
      const consent = settle ? await settle() : {};
      if (consent) sent.push({ ...message, ...consent });
    } catch (error) {
      unsent.push(String(error));
    }
  });
  // Echoes the text it was given, as a server that accepts the edit would.
  save.mockImplementation(async (_conversationId, _messageId, { text }) => aMessage({ text }));
});

afterEach(() => vi.unstubAllGlobals());

describe("sending", () => {
  it("sends the trimmed text with files and priority, then starts anew", async () => {
    const { core, composer, box, type } = createTestComposer();
    type("\n 안녕 \n");
    const file = new File(["x"], "a.txt");
    addComposerFiles(composer, [file]);
    composer.change({ priority: "urgent" });
    // Read before submitting, since submitMessage loads fresh content into the composer before it
    // sends.
    const { id } = composer.state.content;
    await submitComposer(composer);
    expect(send.mock.calls[0]?.slice(0, 2)).toEqual([core, composer.place]);
    // The text has no mention, so no check runs and both consent flags keep their initial false.
    expect(sent).toEqual([
      {
        text: "안녕",
        files: [file],
        clientMessageId: id,
        priority: "urgent",
        allowNonMemberMentions: false,
        confirmChannelMention: false,
      },
    ]);
    expect(composer.state.content).toMatchObject({ text: "", files: [], priority: "standard" });
    expect(box.text).toBe("");
    expect(box.settle).toHaveBeenCalled();
  });

  it("sends nothing blank, but files without words", async () => {
    const { composer, type } = createTestComposer();
    type(" \n ");
    await submitComposer(composer);
    expect(send).not.toHaveBeenCalled();
    // The whitespace typed above is still in the field; with a file beside it the content no
    // longer counts as blank, and the text is trimmed to an empty string.
    addComposerFiles(composer, [new File(["x"], "a.txt")]);
    await submitComposer(composer);
    expect(sent[0]?.text).toBe("");
  });

  it("keeps a refused message under its id until it changes", async () => {
    const { composer, type } = createTestComposer();
    // Replaces the recording implementation, so the rejection reaches submitMessage, whose catch
    // puts the same content back, id included.
    send.mockRejectedValue(new Error("offline"));
    type("안녕");
    await submitComposer(composer);
    await submitComposer(composer);
    type("안녕!");
    await submitComposer(composer);
    // The id is the third argument's clientMessageId. The first two attempts share one, which
    // marks the second as a repeat of the same message; the changed text gets a new one.
    const ids = send.mock.calls.map(([, , { clientMessageId }]) => clientMessageId);
    expect(ids[1]).toBe(ids[0]);
    expect(ids[2]).not.toBe(ids[0]);
    expect(composer.state.content.text).toBe("안녕!");
  });

  it("sends what stood there at each Enter, whatever is still being checked", async () => {
    const { composer, type } = createTestComposer();
    const check = later<Awaited<ReturnType<typeof api.validateMentions>>>();
    // Holds the first message's check open until the test resolves it by hand.
    server.validateMentions.mockReturnValue(check.promise);
    type("@kim 봐 주세요");
    // Not awaited: submitComposer runs synchronously as far as emptying the field and calling
    // sendMessage, so the next words already belong to a new message.
    const sending = submitComposer(composer);
    type("급해");
    await submitComposer(composer);
    type("지금");
    check.resolve({ mentions: [], groupMentions: [], nonMembers: [], channelMention: null });
    await sending;
    // Both calls are there in the order of submission, because sendMessage is called before the
    // check is answered and waits for it inside settle.
    expect(send.mock.calls.map(([, , { text }]) => text)).toEqual(["@kim 봐 주세요", "급해"]);
    expect(composer.state.content.text).toBe("지금");
  });

  it("sends a syllable's message as it has become by then, without the words that wait for its end", async () => {
    // Only setTimeout is faked, so promises still resolve by themselves while the returned words
    // wait for their timer.
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    const { core, composer, box, type } = createTestComposer();
    type("@정수 확인해");
    box.isComposing = true;
    // Stands for an input method that finishes the syllable late. takeSubmission calls settle
    // before it reads the state, so the longer name is what gets sent.
    box.afterComposition(() => type("@정수아 확인해"));
    // Put back while a syllable is open, so these words wait; they must not slip into the message
    // being submitted.
    putBack(core, composer.place, createContent({ text: "돌아온 말" }));
    await submitComposer(composer);
    expect([sent[0]?.text, box.text]).toEqual(["@정수아 확인해", ""]);
    // Lets the delayed return happen, now that the submitted text has left the field.
    vi.runAllTimers();
    expect(box.text).toBe("돌아온 말");
    vi.useRealTimers();
  });

  it("gives words back to whoever has left a syllable open", () => {
    vi.useFakeTimers({ toFake: ["setTimeout"] });
    const { core, composer, box, type } = createTestComposer();
    type("다음 말");
    box.isComposing = true;
    putBack(core, composer.place, createContent({ text: "돌아온 말" }));
    expect(box.text).toBe("다음 말");
    vi.runAllTimers();
    // Returned words go in front of the newer draft, separated by a blank line, so neither text is
    // lost.
    expect(box.text).toBe("돌아온 말\n\n다음 말");
    vi.useRealTimers();
  });

  it("leaves what is being written alone when an earlier message has a question", async () => {
    answerCheck([outsider]);
    const { composer, box, type } = createTestComposer();
    type("@lee 봐 주세요");
    const sending = submitComposer(composer);
    // Typed before the check answers, so settle finds a field that is not blank and throws the
    // reason instead of putting the message back.
    type("급해");
    await sending;
    // No findings may show up here, since they would seem to belong to the new text.
    expect([box.text, composer.state.findings, sent]).toEqual(["급해", undefined, []]);
    expect(unsent).toEqual([expect.stringContaining("멘션을 확인해야")]);
  });
});

it.each([
  ["@lee 봐 주세요", "멘션을 확인해야"],
  ["/nosuch", "등록되지 않았거나"],
])("glues nothing to %j, however soon its answer comes", async (text, reason) => {
  // Both answers are prepared for both rows; the mention row uses the check and the command row
  // uses the 404.
  answerCheck([outsider]);
  execute.mockRejectedValue(new HttpError(404, "", ""));
  const { composer, box, type } = createTestComposer();
  // The new words arrive exactly while the code pauses, after the answer is known but before the
  // field is looked at. Were the field judged before the pause, the old text would be joined to
  // them.
  vi.mocked(pause).mockImplementation(async () => type("자료는 위키에"));
  type(text);
  await submitComposer(composer);
  expect([box.text, unsent]).toEqual(["자료는 위키에", [expect.stringContaining(reason)]]);
});

it("gives a message with a question back to nobody who has turned to something else", async () => {
  answerCheck([outsider]);
  const { core, composer, type } = createTestComposer();
  type("@lee 봐 주세요");
  const sending = submitComposer(composer);
  // The view changes while the check is still open. settle looks up the place only after the
  // answer, so it notices that the conversation has been left.
  navigate(core, "/drafts");
  await sending;
  expect([composer.state.content.text, unsent]).toEqual(["", [expect.stringContaining("멘션을 확인해야")]]);
});

describe("saving an edit", () => {
  it("saves what has changed and leaves what has not", async () => {
    const { core, composer, edit, type } = createTestComposer();
    edit(aMessage());
    await submitComposer(composer);
    // An unchanged text closes the edit without a request to the server.
    expect([core.state.view.editingMessageId, save.mock.calls]).toEqual([undefined, []]);
    edit(aMessage());
    // In an edit a leading slash does not start a command, so this is saved as text, trimmed at
    // the end.
    type("/written anew ");
    await submitComposer(composer);
    expect(save.mock.calls[0]?.slice(0, 3)).toEqual([
      "general",
      "message",
      { text: "/written anew", allowNonMemberMentions: false, priority: "standard" },
    ]);
    expect([core.state.view.editingMessageId, composer.state.content.text]).toEqual([undefined, ""]);
  });

  it("gives the field back at once, with what waited there", async () => {
    const { composer, box, edit, type } = createTestComposer();
    const answer = later<Message>();
    save.mockReturnValue(answer.promise);
    // This draft is set aside when the edit opens and has to return as soon as the edit is
    // submitted.
    type("half a");
    edit(aMessage());
    type("new words");
    const saving = submitComposer(composer);
    expect(box.text).toBe("half a");
    // Written while the save is pending; when its answer arrives, it must not restore the older
    // "half a".
    type("half a line");
    answer.resolve(aMessage({ text: "new words" }));
    await saving;
    expect(box.text).toBe("half a line");
  });

  it("keeps the last of two quick edits, whichever is checked first", async () => {
    const { composer, edit, type } = createTestComposer();
    const check = later<Awaited<ReturnType<typeof api.validateMentions>>>();
    // Holds only the first check. The second edit mentions nobody and would overtake the first if
    // saves did not wait for one another.
    server.validateMentions.mockReturnValueOnce(check.promise);
    // map starts both edits in the same turn, so the second is submitted while the first is still
    // being checked.
    const saving = ["@lee new", "newer"].map((text) => {
      edit(aMessage());
      type(text);
      return submitComposer(composer);
    });
    check.resolve({ mentions: [], groupMentions: [], nonMembers: [], channelMention: null });
    await Promise.all(saving);
    // The order of the saves decides what the message ends up saying, so "newer" has to come last.
    expect(save.mock.calls.map(([, , { text }]) => text)).toEqual(["@lee new", "newer"]);
  });

  it.each([
    [404, "메시지를 수정하지 못했습니다. 수정 가능 시간이 지났을 수 있습니다."],
    [500, "메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요."],
  ])("comes back with the reason when the server answers %i", async (status, error) => {
    const { core, composer, edit, type } = createTestComposer();
    save.mockRejectedValue(new HttpError(status, "", ""));
    edit(aMessage());
    type("new");
    await submitComposer(composer);
    // A failed save opens the edit again with the typed words, not with the message's saved text.
    expect(composer.state).toMatchObject({ editError: error, content: { text: "new" } });
    expect(core.state.view.editingMessageId).toBe("message");
  });

  it("leaves whoever writes on alone when it fails at once", async () => {
    const { core, composer, box, edit, type } = createTestComposer();
    let isWaiting = true;
    // The waiting period is controlled by hand: the function it returns reports true until the
    // pause below ends it.
    vi.spyOn(waiting, "beginWaiting").mockReturnValue(() => isWaiting);
    vi.mocked(pause).mockImplementation(async () => {
      isWaiting = false;
      // Typing starts during the pause, so reopening the edit would overwrite these words; the
      // failure is told in a notice instead.
      type("자료는 위키에");
    });
    save.mockRejectedValue(new HttpError(500, "", ""));
    edit(aMessage());
    type("new");
    await submitComposer(composer);
    expect([box.text, core.state.feedback.notices.length]).toEqual(["자료는 위키에", 1]);
  });

  it("tells whoever has gone elsewhere that it failed, and keeps the words for the next edit", async () => {
    const { core, composer, box, edit, type } = createTestComposer();
    save.mockRejectedValue(new TypeError());
    edit(aMessage());
    type("new");
    const saving = submitComposer(composer);
    // Taking the box away stands for a field that is no longer on screen, so there is nowhere to
    // reopen the edit.
    composer.box = undefined;
    await saving;
    expect(core.state.feedback.notices[0]?.text).toMatch("메시지를 수정하지 못했습니다.");
    composer.box = box;
    edit(aMessage());
    // Opening the same message again shows the unsaved words rather than the message's own text.
    expect(box.text).toBe("new");
  });

  it("puts the words into the field when the message is gone, and sends them to whoever has seen it", async () => {
    // Only Date is faked: submitComposer compares it with rescuedAt, while promises go on as
    // usual.
    vi.useFakeTimers({ toFake: ["Date"] });
    const { core, composer, box, edit, type } = createTestComposer();
    edit(aMessage());
    type("new");
    core.patch("timeline", { messages: [aMessage({ systemEvent: "deleted" })] });
    await submitComposer(composer);
    expect([box.text, sent]).toEqual(["new", []]);
    // Submitting is ignored while the clock is less than 1000 ms from rescuedAt. Moving on by 2000
    // ms gets past that, so the second call sends the words as an ordinary message.
    vi.advanceTimersByTime(2000);
    await submitComposer(composer);
    expect(sent[0]?.text).toBe("new");
    vi.useRealTimers();
  });

  it("puts the words into the field when the message goes while they are saved", async () => {
    const { core, composer, box, edit, type } = createTestComposer();
    edit(aMessage());
    type("new");
    // Removes the message during the request and then fails, so the message exists when saving
    // starts and is gone when the error is handled. The words then become a draft, since there is
    // nothing left to edit.
    save.mockImplementation(async () => {
      removeMessage(core, { channelId: "general", messageId: "message" });
      throw new HttpError(404, "", "");
    });
    await submitComposer(composer);
    expect([box.text, composer.state.editing]).toEqual(["new", undefined]);
    expect(core.state.feedback.notices[0]?.text).toContain("삭제되었습니다");
  });
});

describe("running a command", () => {
  const answer = { text: "", responseType: "ephemeral" } as SlashCommandResponse;

  it("puts its answer in its place, and keeps one that failed until it changes", async () => {
    const { composer, box, type } = createTestComposer();
    type("/shrug ");
    const { id } = composer.state.content;
    execute.mockResolvedValueOnce({ ...answer, composerText: "¯\\_(ツ)_/¯" });
    await submitComposer(composer);
    // The invocation carries the content's id and the trimmed command, so "/shrug " is run as
    // "/shrug".
    expect(execute.mock.calls[0]?.slice(0, 2)).toEqual([
      "general",
      { command: "/shrug", clientInvocationId: id },
    ]);
    // composerText lands in the field and is not sent; the writer still has to submit it.
    expect(box.text).toBe("¯\\_(ツ)_/¯");
    type("/deploy web");
    // A 504 is reported as a command that took too long, and the command returns to the field for
    // another try.
    execute.mockRejectedValueOnce(new HttpError(504, "", ""));
    await submitComposer(composer);
    expect(composer.state).toMatchObject({
      content: { text: "/deploy web" },
      commandError: "슬래시 명령어가 제한 시간 안에 응답하지 않았습니다. 입력 내용은 유지됩니다.",
    });
    // The error belongs to the exact text that failed, so one more edit clears it.
    type("/deploy webapp");
    expect(composer.state.commandError).toBeUndefined();
    expect(sent).toEqual([]);
  });

  it("refuses without asking the server what the person may not do here", async () => {
    const core = createTestCore({ channels: [aChannel("general", { canManageMembers: false })] });
    const { composer, type } = createTestComposer(core);
    // The capital letter shows that the permission rule holds whatever the case of the command.
    type("/Kick lee");
    await submitComposer(composer);
    expect(execute).not.toHaveBeenCalled();
    expect(composer.state.commandError).toMatch("구성원을 초대하거나 제거할 권한이 없습니다.");
  });

  // A slash alone does not make a command: one followed by a space, or one that begins a path,
  // stays ordinary text.
  it.each(["/ 또는 -", "/usr/local/bin 에 있어요"])("sends %j as a message", async (text) => {
    const { composer, type } = createTestComposer();
    type(text);
    await submitComposer(composer);
    expect(sent[0]?.text).toBe(text);
  });

  it("says in a thread what is said there", async () => {
    // "root" makes the composer write replies in a thread, where writeSaying turns the command
    // into plain text and no command is executed.
    const { composer, type } = createTestComposer(createTestCore(), "root");
    type("/me 퇴근합니다");
    await submitComposer(composer);
    expect([sent[0]?.text, execute.mock.calls]).toEqual(["_퇴근합니다_", []]);
  });
});

describe("without the code that answers", () => {
  // Rejects once, so a later load in the same test falls back to the working import from
  // beforeEach.
  const cannotLoad = () => vi.mocked(loadActing).mockRejectedValueOnce(new TypeError("gone"));

  it.each([
    ["/deploy web", { commandError: expect.stringContaining("입력 내용은 유지됩니다.") }],
    ["@lee 봐 주세요", { mentionError: expect.stringContaining("멘션 대상을 확인하지 못했습니다.") }],
  ])("gives %j back to its writer, with the reason", async (text, reason) => {
    const { composer, box, type } = createTestComposer();
    cannotLoad();
    type(text);
    await submitComposer(composer);
    // Nothing lands in `unsent`, because askMentions and runCommand turn the failed load into an
    // answer with an error. The field is blank and in sight, so settle puts the text back there.
    expect([box.text, sent, unsent]).toEqual([text, [], []]);
    expect(composer.state).toMatchObject(reason);
  });

  it("says that an edit was not saved, and keeps it", async () => {
    const { core, composer, box, edit, type } = createTestComposer();
    cannotLoad();
    edit(aMessage());
    type("new");
    await submitComposer(composer);
    expect(core.state.feedback.notices[0]?.text).toMatch("메시지를 수정하지 못했습니다.");
    // The words were kept for this message, so a new edit of it starts with them.
    edit(aMessage());
    expect(box.text).toBe("new");
  });
});

describe("mentions that need a decision", () => {
  it("asks about non-members first, then about the whole channel", async () => {
    answerCheck([outsider], here);
    const { composer, type } = createTestComposer();
    type("@lee @here");
    await submitComposer(composer);
    expect(composer.state.content.text).toBe("@lee @here");
    // Confirming the channel mention does nothing yet, because the question about non-members is
    // still open.
    await confirmChannelWideMention(composer);
    expect(sent).toEqual([]);
    await sendWithoutMentionNotice(composer);
    // Answering the first question removes the non-members but keeps the channel mention, and
    // isNotifyFree remembers the answer for the final send.
    expect(composer.state.findings).toEqual({ nonMembers: [], channelMention: here, isNotifyFree: true });
    await confirmChannelWideMention(composer);
    expect(sent[0]).toMatchObject({ allowNonMemberMentions: true, confirmChannelMention: true });
    expect(composer.state.findings).toBeUndefined();
  });

  it("adds the non-members before it sends, and stops at the first that cannot be added", async () => {
    // A different id and a different mention name, so both people are clearly meant and both are
    // to be added.
    const second = { ...outsider, user: { ...outsider.user, id: "park" }, mentionName: "park" };
    answerCheck([outsider, second]);
    const { composer, type } = createTestComposer();
    type("@lee @park");
    await submitComposer(composer);
    // The first addition succeeds and the second fails. The message must stay, with both findings,
    // so that the writer can try again.
    server.addChannelMember.mockResolvedValueOnce(added).mockRejectedValueOnce(new Error("no"));
    await addNonMembersAndSend(composer);
    expect(sent).toEqual([]);
    expect(composer.state).toMatchObject({
      mentionError: "사용자를 채널에 추가하지 못했습니다.",
      findings: { nonMembers: [outsider, second] },
      content: { text: "@lee @park" },
    });
    // The first one is a member by now.
    server.addChannelMember.mockRejectedValueOnce(new HttpError(409, "CHANNEL_MEMBER_EXISTS", ""));
    // The retry starts again from the first person. The 409 for someone who is already a member
    // counts as done, and the second call, now without a prepared failure, succeeds.
    await addNonMembersAndSend(composer);
    expect(server.addChannelMember.mock.calls.map(([, id]) => id)).toEqual(["lee", "park", "lee", "park"]);
    expect(sent).toHaveLength(1);
  });

  it("takes no namesakes of the one who was meant into the channel", async () => {
    // Two people share the mention name "lee", so the text does not say which one is meant and
    // nobody may be added on a guess.
    answerCheck([outsider, { ...outsider, user: { ...outsider.user, id: "another-lee" } }]);
    const { composer, type } = createTestComposer();
    type("@lee");
    await submitComposer(composer);
    await addNonMembersAndSend(composer);
    expect([server.addChannelMember.mock.calls, sent]).toEqual([[], []]);
    // Sending without notifying them remains possible, as it needs no choice between the two.
    await sendWithoutMentionNotice(composer);
    expect(sent).toHaveLength(1);
  });

  it("never calls a whole channel because the text changed while members were added", async () => {
    answerCheck([outsider], here);
    const { composer, type } = createTestComposer();
    type("@lee @here");
    await submitComposer(composer);
    // Changes the text in the middle of the addition. The questions were about the old text, so
    // nothing may be sent on their strength once the call returns.
    server.addChannelMember.mockImplementation(async () => {
      type("@lee @here !");
      return added;
    });
    await addNonMembersAndSend(composer);
    expect([sent, composer.state.findings]).toEqual([[], undefined]);
  });

  it("forgets its questions when the text changes", async () => {
    answerCheck([outsider]);
    const { composer, type } = createTestComposer();
    type("@lee");
    await submitComposer(composer);
    type("@lee!");
    expect(composer.state.findings).toBeUndefined();
  });

  it.each([
    [new HttpError(403, "", ""), "이 전체 멘션을 사용할 권한이 없습니다."],
    [new TypeError(), "멘션 대상을 확인하지 못했습니다. 잠시 후 다시 시도해 주세요."],
  ])("sends nothing when the check fails with %o", async (failure, error) => {
    server.validateMentions.mockRejectedValue(failure);
    // Neither failure counts as consent: the text goes back into the field with the reason, and
    // only a 403 is explained as a lack of permission.
    const { composer, type } = createTestComposer();
    type("@all 회의");
    await submitComposer(composer);
    expect(sent).toEqual([]);
    expect(composer.state).toMatchObject({ mentionError: error, content: { text: "@all 회의" } });
  });
});
