import { beforeEach, describe, expect, it, vi } from "vitest";
import * as api from "../../api/mentions";
import { HttpError } from "../../api/request";
import type { ChannelMention, UserMentionCandidate } from "../../contracts/mentions";
import { addComposerFiles } from "./attachments";
import { followEditedMessage } from "./editing";
import {
  addNonMembersAndSend,
  confirmChannelWideMention,
  sendWithoutMentionNotice,
  submitComposer,
} from "./submission";
import { aMessage, createTestComposer, later } from "./test-composer";

vi.mock("../../api/mentions");
const server = vi.mocked(api);

const outsider: UserMentionCandidate = {
  kind: "user",
  user: { id: "lee", displayName: "이도윤", kind: "human" },
  mentionName: "lee",
  membership: "non_member",
  canAddToChannel: true,
};
const here: ChannelMention = { scope: "here", mentionNames: ["here"], targetMemberCount: 12 };

function answerCheck(nonMembers: UserMentionCandidate[] = [], channelMention: ChannelMention | null = null) {
  server.validateMentions.mockResolvedValue({ mentions: [], groupMentions: [], nonMembers, channelMention });
}

beforeEach(() => {
  vi.resetAllMocks();
  answerCheck();
});

describe("sending", () => {
  it("sends the trimmed text with files and priority, then starts anew", async () => {
    const { composer, box, onSend, type } = createTestComposer();
    type("\n 안녕 \n");
    const file = new File(["x"], "a.txt");
    addComposerFiles(composer, [file]);
    composer.change({ priority: "urgent" });
    const { id } = composer.state.content;
    await submitComposer(composer);
    expect(onSend.mock.calls).toEqual([
      [
        "안녕",
        [file],
        {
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
    const { composer, onSend, type } = createTestComposer();
    type(" \n ");
    await submitComposer(composer);
    expect(onSend).not.toHaveBeenCalled();
    addComposerFiles(composer, [new File(["x"], "a.txt")]);
    await submitComposer(composer);
    expect(onSend.mock.calls[0]?.[0]).toBe("");
  });

  it("keeps a refused message under its id until it changes", async () => {
    const { composer, onSend, type } = createTestComposer();
    onSend.mockRejectedValue(new Error("offline"));
    type("안녕");
    await submitComposer(composer);
    await submitComposer(composer);
    type("안녕!");
    await submitComposer(composer);
    const ids = onSend.mock.calls.map(([, , { clientMessageId }]) => clientMessageId);
    expect(ids[1]).toBe(ids[0]);
    expect(ids[2]).not.toBe(ids[0]);
    expect(composer.state.content.text).toBe("안녕!");
  });

  it.each([
    ["keeps what was added", ["@kim 봐 주세요, 급해"], ", 급해"],
    ["keeps other words whole", ["", "@kim 봐 주세요, 급해"], "@kim 봐 주세요, 급해"],
  ])("sends once, and as it was, what is changed during a slow check, and %s", async (_, texts, left) => {
    const { composer, onSend, type } = createTestComposer();
    const check = later<Awaited<ReturnType<typeof api.validateMentions>>>();
    server.validateMentions.mockReturnValue(check.promise);
    const [sent, added] = ["a", "b"].map((name) => new File([name], name));
    if (!sent || !added) throw new Error("Two files");
    addComposerFiles(composer, [sent]);
    type("@kim 봐 주세요");
    const sending = submitComposer(composer);
    await submitComposer(composer);
    for (const text of texts) type(text);
    addComposerFiles(composer, [added]);
    check.resolve({ mentions: [], groupMentions: [], nonMembers: [], channelMention: null });
    await sending;
    expect(onSend.mock.calls.map(([text, files]) => [text, files])).toEqual([["@kim 봐 주세요", [sent]]]);
    expect(composer.state.content.text).toBe(left);
    expect(composer.state.content.files.map(({ file }) => file)).toEqual([added]);
  });

  it("waits for a paste that is on its way", async () => {
    const { composer, onSend, type } = createTestComposer();
    type("see ");
    composer.pasting = Promise.resolve().then(() => {
      composer.edit("see **this**", 12);
      return true;
    });
    await submitComposer(composer);
    expect(onSend.mock.calls[0]?.[0]).toBe("see **this**");
  });

  it("clears a sent message also from under an edit that began meanwhile", async () => {
    const { composer, box, onSend, type } = createTestComposer();
    const sent = later<unknown>();
    onSend.mockReturnValue(sent.promise);
    type("안녕");
    const sending = submitComposer(composer);
    followEditedMessage(composer, aMessage());
    sent.resolve(undefined);
    await sending;
    expect(box.text).toBe("written before");
    followEditedMessage(composer, undefined);
    expect(box.text).toBe("");
  });
});

describe("saving an edit", () => {
  it("saves what has changed and cancels what has not", async () => {
    const { composer, onCancelEdit, onExecuteSlashCommand, onSaveEdit, type } = createTestComposer();
    followEditedMessage(composer, aMessage());
    await submitComposer(composer);
    expect(onCancelEdit).toHaveBeenCalledOnce();
    type("/written anew ");
    await submitComposer(composer);
    expect(onSaveEdit.mock.calls).toEqual([["message", "/written anew", false, "standard"]]);
    expect(onExecuteSlashCommand).not.toHaveBeenCalled();
  });

  it.each([
    [404, "메시지를 수정하지 못했습니다. 수정 가능 시간이 지났을 수 있습니다."],
    [500, "메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요."],
  ])("keeps the edit and says why when the server answers %i", async (status, error) => {
    const { composer, onSaveEdit, type } = createTestComposer();
    onSaveEdit.mockRejectedValue(new HttpError(status, "", ""));
    followEditedMessage(composer, aMessage());
    type("new");
    await submitComposer(composer);
    expect(composer.state).toMatchObject({ editError: error, content: { text: "new" }, busy: false });
  });
});

describe("mentions that need a decision", () => {
  it("asks about non-members first, then about the whole channel", async () => {
    answerCheck([outsider], here);
    const { composer, onSend, type } = createTestComposer();
    type("@lee @here");
    await submitComposer(composer);
    await confirmChannelWideMention(composer);
    expect(onSend).not.toHaveBeenCalled();
    await sendWithoutMentionNotice(composer);
    expect(composer.state.findings).toEqual({ nonMembers: [], channelMention: here, withoutNotice: true });
    await confirmChannelWideMention(composer);
    expect(onSend.mock.calls[0]?.[2]).toMatchObject({
      allowNonMemberMentions: true,
      confirmChannelMention: true,
    });
    expect(composer.state.findings).toBeUndefined();
  });

  it("adds the non-members before it sends, and stops at the first that cannot be added", async () => {
    const second = { ...outsider, user: { ...outsider.user, id: "park" }, mentionName: "park" };
    answerCheck([outsider, second]);
    const onAddMember = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error("no"));
    const { composer, onSend, type } = createTestComposer({ onAddMember });
    type("@lee @park");
    await submitComposer(composer);
    await addNonMembersAndSend(composer);
    expect(onSend).not.toHaveBeenCalled();
    expect(composer.state).toMatchObject({
      mentionError: "사용자를 채널에 추가하지 못했습니다.",
      findings: { nonMembers: [outsider, second] },
    });
    onAddMember.mockResolvedValue(undefined);
    await addNonMembersAndSend(composer);
    expect(onAddMember.mock.calls.map(([id]) => id)).toEqual(["lee", "park", "lee", "park"]);
    expect(onSend).toHaveBeenCalledOnce();
  });

  it("never calls a whole channel because the text changed while members were added", async () => {
    answerCheck([outsider], here);
    const { composer, onSend, type } = createTestComposer({ onAddMember: async () => type("@lee @here !") });
    type("@lee @here");
    await submitComposer(composer);
    await addNonMembersAndSend(composer);
    expect(onSend).not.toHaveBeenCalled();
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
    const { composer, onSend, type } = createTestComposer();
    type("@all 회의");
    await submitComposer(composer);
    expect(onSend).not.toHaveBeenCalled();
    expect(composer.state).toMatchObject({ mentionError: error, content: { text: "@all 회의" } });
  });
});
