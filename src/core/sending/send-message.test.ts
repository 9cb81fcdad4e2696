/*
 * Follows messages from the composer to the server's copy, with the attachment and message APIs
 * replaced by fakes that wait for the test. Uploads and posts are recorded as they start, and a
 * test finishes, fails or answers them in the order it wants to examine. Between such steps it
 * awaits a timer turn, so that the queue can move on before the cards, the timeline and the
 * feedback are read. Every test starts with a fresh core, and the last group swaps in one that has
 * an outbox.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import * as attachmentsApi from "../../api/attachments";
import * as messagesApi from "../../api/messages";
import { HttpError } from "../../api/request";
import type { Attachment } from "../../contracts/attachments";
import type { Message } from "../../contracts/messages";
import type { Core } from "../core";
import { removeMessage, showMessage } from "../messages/on-screen";
import { openConversation } from "../navigation/navigate";
import type { OpenConversation } from "../navigation/view";
import { aChannel, aDirectMessage, aMessage, createTestCore } from "../test-core";
import type { Outbox } from "./outbox";
import {
  confirmCancelPendingSends,
  dismissPendingMessage,
  type MessagePlace,
  prepareSending,
  sendMessage,
  startSending,
} from "./send-message";

// Loads the chunk that uploads and posts beforehand. Otherwise the first import could outlast the
// single timer turn that the tests wait for.
beforeAll(async () => void (await prepareSending()));

vi.mock("../../api/attachments");
vi.mock("../../api/messages");

const server = { ...vi.mocked(messagesApi), ...vi.mocked(attachmentsApi) };
const general: OpenConversation = { id: "general", kind: "channel" };
/**
 * A timer callback runs after the promise reactions already queued, so chains of resolved promises
 * have run through by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

let core: Core;
let stop: () => void;
/**
 * Open uploads by file name, so files within one test need different names.
 */
let uploads: Map<string, { finish: () => void; fail: (error: unknown) => void }>;
/**
 * Posts in the order in which they were requested, whichever conversation they belong to; one
 * stays open until its answer is called.
 */
let posts: {
  text: string;
  ids: readonly string[] | undefined;
  answer: (message?: Partial<Message>) => void;
}[];

/** Fails a request when its signal does. */
function abortable<Answer>(signal: AbortSignal | undefined, request: Promise<Answer>): Promise<Answer> {
  // This promise never resolves, so the race ends with the request's own result or with the reason
  // of the abort. Without a signal only the request can end it.
  const aborted = new Promise<never>((_, reject) => {
    signal?.addEventListener("abort", () => reject(signal.reason));
  });
  return Promise.race([request, aborted]);
}

function post(
  channelId: string,
  request: Parameters<typeof messagesApi.sendChannelMessage>[1],
  signal?: AbortSignal,
) {
  const { clientMessageId, text = "", attachmentIds, replyToMessageId } = request;
  const answer = new Promise<Message>((resolve) => {
    // Numbers are given when the post is requested, not when it is answered: the first gets 10,
    // right after the channel's lastSequence of 9.
    const sequence = 10 + posts.length;
    posts.push({
      text,
      ids: attachmentIds,
      // The change is spread last, so a test can override any field, such as the id that an event
      // has already used.
      answer: (change) =>
        resolve(
          aMessage(sequence, {
            channelId,
            clientMessageId,
            text,
            rootMessageId: replyToMessageId,
            ...change,
          }),
        ),
    });
  });
  return abortable(signal, answer);
}

/**
 * One line for each card, such as "lost: failed 1/3" where one of three files was uploaded before
 * the failure.
 */
const cards = () =>
  core.state.sending.pending.map(({ text, status, completedUploads, files }) =>
    files.length === 0 ? `${text}: ${status}` : `${text}: ${status} ${completedUploads}/${files.length}`,
  );
const shown = () => core.state.timeline.messages.map(({ text }) => text);
const options = {
  priority: "standard",
  allowNonMemberMentions: false,
  confirmChannelMention: false,
} as const;
/**
 * The text doubles as the client message id, by which cards are found and arrived messages
 * matched. Two messages of one test must therefore differ in their text.
 */
const write = (text: string, files: File[] = [], place: MessagePlace = general) =>
  sendMessage(core, place, { clientMessageId: text, text, files, ...options });
const file = (name: string) => new File(["content"], name);

beforeEach(() => {
  uploads = new Map();
  posts = [];
  server.uploadAttachment.mockImplementation((_id, _kind, { name }, signal) => {
    const attachment = { id: `id of ${name}` } as Attachment;
    const upload = new Promise<Attachment>((resolve, reject) => {
      uploads.set(name, { finish: () => resolve(attachment), fail: reject });
    });
    return abortable(signal ?? undefined, upload);
  });
  server.sendChannelMessage.mockImplementation(post);
  server.sendDirectMessage.mockImplementation(post);
  server.deleteAttachment.mockResolvedValue(undefined);
  // The unread count starts at 4, so that a test can see the person's own message bring it down to
  // 0.
  core = createTestCore({
    channels: [aChannel("general", { lastSequence: 9, unreadCount: 4 })],
    directMessages: [aDirectMessage("dm-1")],
  });
  stop = startSending(core);
});

// Clearing forgets the recorded calls but keeps implementations; the ones a test has changed on
// the server are set again before the next.
afterEach(() => {
  stop();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
});

test("messages of one conversation keep their order behind a slow upload, others pass by", async () => {
  await write("with files", ["a", "b"].map(file));
  await write("second");
  await write("elsewhere", [], { id: "dm-1", kind: "direct" });
  await settled();
  expect(cards()).toEqual(["with files: uploading 0/2", "second: queued", "elsewhere: sending"]);

  // The second file finishes first, yet the post below lists the ids in the order of the files.
  uploads.get("b")?.finish();
  await settled();
  expect(cards()[0]).toBe("with files: uploading 1/2");
  uploads.get("a")?.finish();
  await settled();
  expect(posts.map(({ text, ids }) => [text, ids])).toEqual([
    ["elsewhere", []],
    ["with files", ["id of a", "id of b"]],
  ]);
  expect(cards().slice(0, 2)).toEqual(["with files: sending 2/2", "second: queued"]);

  // The direct message was posted first as number 10, so index 1 is "with files" with 11 and index
  // 2 is "second" with 12. That is why the channel ends at 12.
  posts[1]?.answer();
  await settled();
  posts[2]?.answer();
  await settled();
  expect(shown()).toEqual(["with files", "second"]);
  expect(cards()).toEqual(["elsewhere: sending"]);
  expect(core.state.team.bootstrap.channels[0]).toMatchObject({ lastSequence: 12, unreadCount: 0 });
});

test("a failure stops the other uploads, cleans up, keeps the text and lets the next message go", async () => {
  await write("lost", ["a", "b", "c"].map(file));
  await write("next");
  await settled();
  uploads.get("a")?.finish();
  await settled();
  uploads.get("b")?.fail(new Error("too large"));
  await settled();
  expect(cards()).toEqual(["lost: failed 1/3", "next: sending"]);
  // The card is in sight and tells of the failure itself, so no error appears above the composer.
  expect(core.state.feedback.error).toBeUndefined();
  // Only "a" had reached the server. The upload of "b" failed and that of "c" was still open, so
  // neither left an attachment to delete.
  expect(server.deleteAttachment.mock.calls).toEqual([["id of a"]]);
  expect(posts.map(({ text }) => text)).toEqual(["next"]);
});

test("a message posted again after the session has moved leaves no copies of its files behind", async () => {
  let copies = 0;
  server.uploadAttachment.mockImplementation(async () => ({ id: `copy ${++copies}` }) as Attachment);
  // The one-time rejection replaces the fake post, so the refused attempt with "copy 1" is not
  // recorded and only the repeated one shows up in posts.
  server.sendChannelMessage.mockRejectedValueOnce(new HttpError(404, "NOT_FOUND", "not here"));
  await write("with a file", [file("a")]);
  await settled();
  expect(posts.map(({ ids }) => ids)).toEqual([["copy 2"]]);
  expect(server.deleteAttachment.mock.calls).toEqual([["copy 1"]]);
});

// An ordinary error gives the general text, which mentions the upload only where there are files.
// A 403 is quoted in its own words, since trying again would be in vain.
test.each([
  ["words", [], new Error("refused"), "메시지를 보내지 못했습니다."],
  [
    "a file",
    [file("a")],
    new Error("refused"),
    "메시지를 보내지 못했습니다. 파일 업로드 상태를 확인해 주세요.",
  ],
  ["what they may not write", [], new HttpError(403, "FORBIDDEN", "권한이 없습니다."), "권한이 없습니다."],
])(
  "whoever has gone elsewhere is told where %s did not go out, until it is taken back",
  async (_, files, failure, told) => {
    server.uploadAttachment.mockRejectedValue(failure);
    server.sendChannelMessage.mockRejectedValue(failure);
    await write("lost", files);
    // The reader leaves before the failure is reported, so it comes as a notice with the
    // conversation's name instead of an error above the composer.
    openConversation(core, "dm-1", "direct");
    await settled();
    const [notice] = core.state.feedback.notices;
    expect([notice?.text, core.state.feedback.error]).toEqual([`general · ${told}`, undefined]);
    notice?.action?.run();
    expect(core.state.view.conversation?.id).toBe("general");
    // The notice lasts as long as the message is pending, so taking the card back removes both.
    dismissPendingMessage(core, "lost");
    await settled();
    expect(core.state.feedback.notices).toEqual([]);
  },
);

test("a request without an answer holds the next message back for a while only", async () => {
  const timeout = new AbortController();
  // Only the first request gets this signal, so the abort below ends "hanging" and leaves "next"
  // with its own timeout.
  vi.spyOn(AbortSignal, "timeout").mockReturnValueOnce(timeout.signal);
  await write("hanging");
  await write("next");
  await settled();
  expect(cards()).toEqual(["hanging: sending", "next: queued"]);
  timeout.abort(new DOMException("too late", "TimeoutError"));
  await settled();
  expect(cards()).toEqual(["hanging: failed", "next: sending"]);
});

test("a message that has arrived holds nobody back, whatever becomes of its answer", async () => {
  await write("hanging");
  await write("next");
  await settled();
  // The post is never answered. The message on screen removes the card through the subscription of
  // startSending, and that alone lets the queue go on.
  showMessage(core, aMessage(10, { clientMessageId: "hanging" }), true);
  await settled();
  expect(cards()).toEqual(["next: sending"]);
});

test("a message that was deleted before the answer to its post has come stays away", async () => {
  await write("regretted");
  await settled();
  showMessage(core, aMessage(10, { clientMessageId: "regretted" }), !core.seenIds.remember("m10"));
  removeMessage(core, { channelId: "general", messageId: "m10" });
  // The answer carries number 10 and so the same id, m10, as the removed message; it must not
  // bring that back.
  posts[0]?.answer();
  await settled();
  expect([shown(), cards()]).toEqual([[], []]);
});

test("leaving the team asks, stops what is under way and posts nothing more", async () => {
  const answers = [false, true];
  vi.stubGlobal("confirm", () => answers.shift());
  await write("on its way", [file("a")]);
  await write("waiting");
  await settled();

  // Refusing the question leaves the session and the cards as they were; agreeing ends the
  // session, cancels both cards and aborts the upload.
  expect(confirmCancelPendingSends(core)).toBe(false);
  expect(cards()).toEqual(["on its way: uploading 0/1", "waiting: queued"]);
  expect(confirmCancelPendingSends(core)).toBe(true);
  await settled();
  expect(cards()).toEqual(["on its way: cancelled 0/1", "waiting: cancelled"]);
  expect([posts, server.deleteAttachment.mock.calls, core.state.feedback.error]).toEqual([[], [], undefined]);

  // A second way out is refused while the first is under way, and so is everything that is still sent.
  expect(confirmCancelPendingSends(core)).toBe(false);
  // The ended session is noticed before a card is added, so the message leaves no trace. Renewing
  // the session opens the way for new ones.
  await expect(write("too late")).rejects.toThrow("The sending session has ended");
  core.sendingSession.renew();
  await write("after all");
  await settled();
  expect(posts.map(({ text }) => text)).toEqual(["after all"]);
});

test.each(["the event", "the answer"])("a reply counts once when %s comes first", async (first) => {
  const root = aMessage(1);
  core.patch("timeline", { messages: [root] });
  core.patch("thread", { thread: { root, replies: [], nextAfterSequence: null } });
  await write("reply", [], { ...general, replyToMessageId: root.id });
  await settled();

  const reply = aMessage(10, { id: "r", clientMessageId: "reply", text: "reply", rootMessageId: root.id });
  const takeEvent = () => showMessage(core, reply, !core.seenIds.remember(reply.id));
  if (first === "the event") takeEvent();
  // The answer takes the event's id, so both stand for one reply and the root's count must stay at
  // 1 in the timeline and in the thread.
  posts[0]?.answer({ id: "r" });
  await settled();
  if (first === "the answer") takeEvent();

  expect(core.state.timeline.messages.map(({ id, replyCount }) => [id, replyCount])).toEqual([
    ["m1", 1],
    ["r", undefined],
  ]);
  expect(core.state.thread.thread).toMatchObject({ root: { replyCount: 1 }, replies: [{ id: "r" }] });
  expect(cards()).toEqual([]);
});

test("an answer that comes after the reader has left changes the conversation's entry and no other timeline", async () => {
  await write("good night");
  await settled();
  openConversation(core, "dm-1", "direct");
  posts[0]?.answer();
  await settled();
  // The timeline now belongs to dm-1 and stays empty, while the channel's entry still takes the
  // new number.
  expect([shown(), cards()]).toEqual([[], []]);
  expect(core.state.team.bootstrap.channels[0]).toMatchObject({ lastSequence: 10, unreadCount: 0 });
});

test("a message whose answer was lost is not called unsent once the server's copy is there", async () => {
  server.sendChannelMessage.mockRejectedValue(new TypeError("Failed to fetch"));
  await write("sent after all");
  await settled();
  expect(cards()).toEqual(["sent after all: failed"]);
  // The server's copy proves that the message was sent, so the failed card goes, although its post
  // was refused.
  showMessage(core, aMessage(10, { clientMessageId: "sent after all" }), true);
  expect([cards(), core.state.feedback.error]).toEqual([[], undefined]);
});

describe("with an outbox", () => {
  const outbox = { send: vi.fn<Outbox["send"]>(), mayHoldMessages: vi.fn(() => false) };

  // Runs after the outer hook and replaces its core. Nothing subscribes to this one through
  // startSending, so cards go only by the sending itself.
  beforeEach(() => {
    core = createTestCore({}, "/channels/general", [{ outbox }]);
  });

  test("the composer hears of a failure, since it still holds the text", async () => {
    outbox.send.mockRejectedValueOnce(new Error("연결이 끊겼습니다."));
    await expect(write("kept by the composer")).rejects.toThrow("연결이 끊겼습니다.");
    expect([cards(), core.state.feedback.error]).toEqual([[], "연결이 끊겼습니다."]);

    // The browser's own words tell the writer nothing, so the general text takes their place,
    // while the promise still fails for the composer.
    outbox.send.mockRejectedValueOnce(new TypeError("Failed to fetch"));
    await expect(write("kept by the composer")).rejects.toThrow();
    expect(core.state.feedback.error).toBe("메시지를 보내지 못했습니다.");
  });

  test("a message that is kept there is on its way no longer, and files are not uploaded in vain", async () => {
    // An outbox that gives no message has kept it: the card goes, and the timeline gets nothing.
    outbox.send.mockResolvedValueOnce(undefined);
    await write("kept");
    expect([cards(), shown()]).toEqual([[], []]);

    vi.stubGlobal("navigator", { onLine: false });
    await expect(write("with a file", [file("a")])).rejects.toThrow("연결이 복구된 뒤 첨부 메시지를");
    expect([uploads.size, cards()]).toEqual([0, []]);
  });

  test("leaving the team asks as long as messages may lie there", () => {
    const ask = vi.fn(() => false);
    vi.stubGlobal("confirm", ask);
    outbox.mayHoldMessages.mockReturnValueOnce(true);
    expect(confirmCancelPendingSends(core)).toBe(false);
    expect(ask).toHaveBeenCalledWith(expect.stringContaining("전송함에 보관된 글"));
    // Now the outbox holds nothing and no send is under way, so leaving succeeds without a
    // question, although ask would have refused.
    expect(confirmCancelPendingSends(core)).toBe(true);
  });
});
