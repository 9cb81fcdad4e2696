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
import { sendMessage } from "../../core/sending/send-message";
import { aChannel, createTestCore } from "../../core/test-core";
import { addComposerFiles } from "./files/picked-files";
import {
  addNonMembersAndSend,
  confirmChannelWideMention,
  sendWithoutMentionNotice,
} from "./mention-check/decisions";
import { submitComposer } from "./submission";
import { aMessage, createTestComposer, later } from "./test-composer";

vi.mock("../../api/mentions");
vi.mock("../../api/conversations");
vi.mock("../../api/messages");
vi.mock("../../api/slash-commands");
vi.mock("../../core/sending/send-message");
const server = { ...vi.mocked(api), ...vi.mocked(messagesApi), ...vi.mocked(conversationsApi) };
const save = server.updateChannelMessage;
const execute = vi.mocked(executeConversationSlashCommand);
const send = vi.mocked(sendMessage);
const sent = () => send.mock.calls.map(([, , message]) => message);

const outsider: UserMentionCandidate = {
  kind: "user",
  user: { id: "lee", displayName: "이도윤", kind: "human" },
  mentionName: "lee",
  membership: "non_member",
  canAddToChannel: true,
};
const added = {} as ChannelManagement;
const here: ChannelMention = { scope: "here", mentionNames: ["here"], targetMemberCount: 12 };

function answerCheck(nonMembers: UserMentionCandidate[] = [], channelMention: ChannelMention | null = null) {
  server.validateMentions.mockResolvedValue({ mentions: [], groupMentions: [], nonMembers, channelMention });
}

beforeEach(() => {
  vi.resetAllMocks();
  answerCheck();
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
    const { id } = composer.state.content;
    await submitComposer(composer);
    expect(send.mock.calls).toEqual([
      [
        core,
        composer.place,
        {
          text: "안녕",
          files: [file],
          clientMessageId: id,
          priority: "urgent",
          allowNonMemberMentions: false,
          confirmChannelMention: false,
        },
      ],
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
    addComposerFiles(composer, [new File(["x"], "a.txt")]);
    await submitComposer(composer);
    expect(sent()[0]?.text).toBe("");
  });

  it("keeps a refused message under its id until it changes", async () => {
    const { composer, type } = createTestComposer();
    send.mockRejectedValue(new Error("offline"));
    type("안녕");
    await submitComposer(composer);
    await submitComposer(composer);
    type("안녕!");
    await submitComposer(composer);
    const ids = sent().map(({ clientMessageId }) => clientMessageId);
    expect(ids[1]).toBe(ids[0]);
    expect(ids[2]).not.toBe(ids[0]);
    expect(composer.state.content.text).toBe("안녕!");
  });

  it.each([
    ["keeps what was added", ["@kim 봐 주세요, 급해"], ", 급해"],
    ["keeps other words whole", ["", "@kim 봐 주세요, 급해"], "@kim 봐 주세요, 급해"],
  ])("sends once, and as it was, what is changed during a slow check, and %s", async (_, texts, left) => {
    const { composer, type } = createTestComposer();
    const check = later<Awaited<ReturnType<typeof api.validateMentions>>>();
    server.validateMentions.mockReturnValue(check.promise);
    const [picked, added] = ["a", "b"].map((name) => new File([name], name));
    if (!picked || !added) throw new Error("Two files");
    addComposerFiles(composer, [picked]);
    type("@kim 봐 주세요");
    const sending = submitComposer(composer);
    await submitComposer(composer);
    for (const text of texts) type(text);
    addComposerFiles(composer, [added]);
    check.resolve({ mentions: [], groupMentions: [], nonMembers: [], channelMention: null });
    await sending;
    expect(sent().map(({ text, files }) => [text, files])).toEqual([["@kim 봐 주세요", [picked]]]);
    expect(composer.state.content.text).toBe(left);
    expect(composer.state.content.files.map(({ file }) => file)).toEqual([added]);
  });

  it("waits for a paste that is on its way", async () => {
    const { composer, type } = createTestComposer();
    type("see ");
    composer.pasting = Promise.resolve().then(() => {
      composer.edit("see **this**", 12);
      return true;
    });
    await submitComposer(composer);
    expect(sent()[0]?.text).toBe("see **this**");
  });

  it("clears a sent message also from under an edit that began meanwhile", async () => {
    const { composer, box, edit, type } = createTestComposer();
    const taken = later<void>();
    send.mockReturnValue(taken.promise);
    type("안녕");
    const sending = submitComposer(composer);
    edit(aMessage());
    taken.resolve();
    await sending;
    expect(box.text).toBe("written before");
    edit(undefined);
    expect(box.text).toBe("");
  });
});

describe("saving an edit", () => {
  it("saves what has changed and leaves what has not", async () => {
    const { core, composer, edit, type } = createTestComposer();
    edit(aMessage());
    await submitComposer(composer);
    expect([core.state.view.editingMessageId, save.mock.calls]).toEqual([undefined, []]);
    edit(aMessage());
    type("/written anew ");
    await submitComposer(composer);
    expect(save.mock.calls[0]?.slice(0, 3)).toEqual([
      "general",
      "message",
      { text: "/written anew", allowNonMemberMentions: false, priority: "standard" },
    ]);
    expect([core.state.view.editingMessageId, composer.state.content.text]).toEqual([undefined, ""]);
  });

  it.each([
    ["finds added words in the composer", "new words, and more", undefined, "half a\n\n, and more"],
    ["goes on editing where the saved words were changed", "newer words", "message", "newer words"],
  ])("whoever writes on meanwhile %s", async (_, text, editingMessageId, left) => {
    const { core, composer, box, edit, type } = createTestComposer();
    const answer = later<Message>();
    save.mockReturnValue(answer.promise);
    type("half a");
    edit(aMessage());
    type("new words");
    const saving = submitComposer(composer);
    type(text);
    answer.resolve(aMessage({ text: "new words" }));
    await saving;
    expect([core.state.view.editingMessageId, box.text]).toEqual([editingMessageId, left]);
  });

  it.each([
    [404, "메시지를 수정하지 못했습니다. 수정 가능 시간이 지났을 수 있습니다."],
    [500, "메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요."],
  ])("keeps the edit and says why when the server answers %i", async (status, error) => {
    const { composer, edit, type } = createTestComposer();
    save.mockRejectedValue(new HttpError(status, "", ""));
    edit(aMessage());
    type("new");
    await submitComposer(composer);
    expect(composer.state).toMatchObject({ editError: error, content: { text: "new" }, busy: false });
  });

  it("tells whoever has gone elsewhere that it failed", async () => {
    const { core, composer, edit, type } = createTestComposer();
    save.mockRejectedValue(new TypeError());
    edit(aMessage());
    type("new");
    const saving = submitComposer(composer);
    composer.box = undefined;
    await saving;
    expect(core.state.feedback.error).toMatch("메시지를 수정하지 못했습니다.");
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
    expect(execute.mock.calls[0]?.slice(0, 2)).toEqual([
      "general",
      { command: "/shrug", clientInvocationId: id },
    ]);
    expect(box.text).toBe("¯\\_(ツ)_/¯");
    type("/deploy web");
    execute.mockRejectedValueOnce(new HttpError(504, "", ""));
    await submitComposer(composer);
    expect(composer.state).toMatchObject({
      content: { text: "/deploy web" },
      commandError: "슬래시 명령어가 제한 시간 안에 응답하지 않았습니다. 입력 내용은 유지됩니다.",
    });
    type("/deploy webapp");
    expect(composer.state.commandError).toBeUndefined();
    expect(send).not.toHaveBeenCalled();
  });

  it("refuses without asking the server what the person may not do here", async () => {
    const core = createTestCore({ channels: [aChannel("general", { canManageMembers: false })] });
    const { composer, type } = createTestComposer(core);
    type("/Kick lee");
    await submitComposer(composer);
    expect(execute).not.toHaveBeenCalled();
    expect(composer.state.commandError).toMatch("구성원을 초대하거나 제거할 권한이 없습니다.");
  });

  it("sends a lone slash as a message", async () => {
    const { composer, type } = createTestComposer();
    type("/ 또는 -");
    await submitComposer(composer);
    expect(sent()[0]?.text).toBe("/ 또는 -");
  });
});

describe("mentions that need a decision", () => {
  it("asks about non-members first, then about the whole channel", async () => {
    answerCheck([outsider], here);
    const { composer, type } = createTestComposer();
    type("@lee @here");
    await submitComposer(composer);
    await confirmChannelWideMention(composer);
    expect(send).not.toHaveBeenCalled();
    await sendWithoutMentionNotice(composer);
    expect(composer.state.findings).toEqual({ nonMembers: [], channelMention: here, isNotifyFree: true });
    await confirmChannelWideMention(composer);
    expect(sent()[0]).toMatchObject({ allowNonMemberMentions: true, confirmChannelMention: true });
    expect(composer.state.findings).toBeUndefined();
  });

  it("adds the non-members before it sends, and stops at the first that cannot be added", async () => {
    const second = { ...outsider, user: { ...outsider.user, id: "park" }, mentionName: "park" };
    answerCheck([outsider, second]);
    const { composer, type } = createTestComposer();
    type("@lee @park");
    await submitComposer(composer);
    server.addChannelMember.mockResolvedValueOnce(added).mockRejectedValueOnce(new Error("no"));
    await addNonMembersAndSend(composer);
    expect(send).not.toHaveBeenCalled();
    expect(composer.state).toMatchObject({
      mentionError: "사용자를 채널에 추가하지 못했습니다.",
      findings: { nonMembers: [outsider, second] },
    });
    await addNonMembersAndSend(composer);
    expect(server.addChannelMember.mock.calls.map(([, id]) => id)).toEqual(["lee", "park", "lee", "park"]);
    expect(send).toHaveBeenCalledOnce();
  });

  it("never calls a whole channel because the text changed while members were added", async () => {
    answerCheck([outsider], here);
    const { composer, type } = createTestComposer();
    type("@lee @here");
    await submitComposer(composer);
    server.addChannelMember.mockImplementation(async () => {
      type("@lee @here !");
      return added;
    });
    await addNonMembersAndSend(composer);
    expect(send).not.toHaveBeenCalled();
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
    const { composer, type } = createTestComposer();
    type("@all 회의");
    await submitComposer(composer);
    expect(send).not.toHaveBeenCalled();
    expect(composer.state).toMatchObject({ mentionError: error, content: { text: "@all 회의" } });
  });
});
