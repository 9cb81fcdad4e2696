/*
 * Runs the real NativeWebOutbox against a mocked app plugin, a stubbed fetch and a stubbed
 * navigator. A fresh outbox starts with an unknown count, so its first send asks the app to flush
 * before anything else. The tests steer the route of a message through the answers of the app and
 * the server, then read the outcome from the reported state and from which of the two was called.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { SendMessageRequest } from "../../../contracts/messages";
import { aMessage } from "../../../core/test-core";
import { NativeWebOutbox } from "./native-web-outbox";

/**
 * The vi.mock factories are moved above the imports, so what they use has to be hoisted as well.
 */
const app = vi.hoisted(() => ({
  sendOrQueueMessage: vi.fn(),
  flushQueuedMessages: vi.fn(),
  acknowledgeFailedMessage: vi.fn(),
}));
// The rest of the module stays real, so the errors of the app are still told apart by their actual
// codes.
vi.mock("../../../lib/native-plugins", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  getNativePlugin: () => app,
}));
vi.mock("../../../lib/native-session", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  verifyNativeSession: async () => "server",
}));

const user = {
  id: "user",
  accountId: "account",
  organizationId: "team",
  displayName: "김서연",
  email: "seoyeon@pellora.example",
  status: "active",
} as const;
const general = { id: "general", kind: "channel" } as const;
const path = "/api/v1/channels/general/messages";
/**
 * The answer schemas accept only UUIDs as ids. Twenty-one is one more than the box of refused
 * messages holds, enough to push one out.
 */
const ids = Array.from(
  { length: 21 },
  (_, index) => `1b4e28ba-2fa1-41d2-883f-${String(index).padStart(12, "0")}`,
);
const [firstId = "", secondId = ""] = ids;
const fileId = "5b0d8a0e-3a34-4c1f-8a55-0d6c9f2e1b34";

const aRequest = (clientMessageId: string, change: Partial<SendMessageRequest> = {}): SendMessageRequest => ({
  clientMessageId,
  text: "점심 먹고 오겠습니다",
  priority: "standard",
  attachmentIds: [],
  allowNonMemberMentions: false,
  confirmChannelMention: false,
  ...change,
});
/**
 * Carries the user as its author, because the outbox takes a message as the person's own only if
 * id, team and author match.
 */
const stored = (clientMessageId: string, change = {}) =>
  aMessage(7, { clientMessageId, author: { ...user, kind: "human" }, ...change });
/**
 * The schema of this answer is strict: all five fields must be there, and one more makes it
 * invalid.
 */
const flushed = (change = {}) => ({
  delivered: [],
  failed: [],
  pendingCount: 0,
  nextRetryAt: null,
  transientCode: null,
  ...change,
});
/**
 * The queue id doubles as the client message id; a flush answer in which the two differ is thrown
 * out.
 */
const refused = (queueId: string) => ({
  queueId,
  status: 422,
  body: null,
  requestPath: path,
  requestBody: aRequest(queueId),
});
/**
 * A queued answer needs a pending count above 0 to be believed, hence the 1.
 */
const kept = (queueId: string, change = {}) => ({
  delivery: "queued",
  queueId,
  status: 0,
  body: null,
  failureCode: null,
  pendingCount: 1,
  nextRetryAt: 1,
  ...change,
});

let life: AbortController;
let outbox: NativeWebOutbox;
let server: ReturnType<typeof vi.fn<typeof fetch>>;
const report = vi.fn<ConstructorParameters<typeof NativeWebOutbox>[2]>();
/**
 * The state of the latest report, or undefined before the first one.
 */
const state = () => report.mock.lastCall?.[0];

beforeEach(() => {
  // Also drops one-time answers that an earlier test has left unused.
  vi.resetAllMocks();
  // Makes a new Response for each call, since a body can be read only once.
  server = vi.fn(async () => Response.json(stored(firstId), { status: 201 }));
  vi.stubGlobal("fetch", server);
  vi.stubGlobal("navigator", { onLine: true });
  app.flushQueuedMessages.mockResolvedValue(flushed());
  app.acknowledgeFailedMessage.mockResolvedValue({ acknowledged: true, failedCount: 0 });
  life = new AbortController();
  outbox = new NativeWebOutbox(user, life.signal, report);
});
afterEach(() => vi.unstubAllGlobals());

it("sends over the page's session while nothing waits, and leaves everything to the app as long as something does", async () => {
  expect((await outbox.send(general, aRequest(firstId)))?.id).toBe("m7");
  expect(app.sendOrQueueMessage).not.toHaveBeenCalled();

  vi.stubGlobal("navigator", { onLine: false });
  app.sendOrQueueMessage.mockResolvedValueOnce(kept(firstId)).mockResolvedValueOnce(kept(secondId));
  expect(await outbox.send(general, aRequest(firstId))).toBeUndefined();
  expect(state()?.pendingCount).toBe(1);

  // Being online again is not enough: the count is still 1, so the second message goes to the app
  // behind the first, and the server stays at one call.
  vi.stubGlobal("navigator", { onLine: true });
  expect(await outbox.send(general, aRequest(secondId))).toBeUndefined();
  expect(server).toHaveBeenCalledTimes(1);
  expect(app.sendOrQueueMessage).toHaveBeenLastCalledWith({
    serverId: "server",
    expectedSession: { userId: "user", accountId: "account", organizationId: "team" },
    path,
    body: aRequest(secondId),
  });

  app.flushQueuedMessages.mockResolvedValueOnce(
    flushed({ delivered: [{ queueId: firstId, status: 201, body: stored(firstId) }] }),
  );
  await outbox.flush();
  expect(report).toHaveBeenLastCalledWith({ pendingCount: 0, failed: [] }, [firstId]);
});

it.each([
  ["the server is in trouble", async () => Response.json({}, { status: 503 })],
  ["the network fails", () => Promise.reject(new TypeError("Failed to fetch"))],
  ["the answer takes too long", () => Promise.reject(new DOMException("late", "TimeoutError"))],
  ["the answer is broken", async () => new Response("<html>", { status: 200 })],
])("has the app keep a message when %s, but none with files", async (_, answer) => {
  // None of these gives a final answer, so the message goes on to the app. A broken body counts
  // too, although its status is 200.
  server.mockImplementation(answer);
  app.sendOrQueueMessage.mockResolvedValueOnce(kept(firstId));
  expect(await outbox.send(general, aRequest(firstId))).toBeUndefined();

  // With files the outbox flushes first, which takes the count from 1 back to 0. The message
  // therefore reaches the server, fails there, and is turned down before the app is asked a second
  // time.
  app.flushQueuedMessages.mockResolvedValueOnce(flushed());
  await expect(outbox.send(general, aRequest(secondId, { attachmentIds: [fileId] }))).rejects.toThrow(
    "첨부 메시지는 오프라인으로 보관할 수 없습니다.",
  );
  expect(app.sendOrQueueMessage).toHaveBeenCalledTimes(1);
});

it("leaves a message that the server refuses at once to its composer", async () => {
  server.mockResolvedValueOnce(Response.json({}, { status: 403 }));
  await expect(outbox.send(general, aRequest(firstId))).rejects.toMatchObject({
    status: 403,
    code: "MESSAGE_REJECTED",
  });
  // The composer still has the text, so the refusal does not enter the box.
  expect(state()).toEqual({ pendingCount: 0, failed: [] });
});

it("puts a message that was refused on its way through the app first in a box of twenty", async () => {
  const [latest = "", ...older] = ids;
  // The pending count of 1 is what sends the next message through the app although the page is
  // online.
  app.flushQueuedMessages.mockResolvedValueOnce(flushed({ failed: older.map(refused), pendingCount: 1 }));
  app.sendOrQueueMessage.mockResolvedValueOnce(
    kept(latest, { delivery: "rejected", status: 422, failureCode: "HTTP_422" }),
  );
  await expect(outbox.send(general, aRequest(latest))).rejects.toMatchObject({ status: 422 });
  // The new refusal goes to the front, and of the 21 entries the last is cut off.
  expect(state()?.failed.map(({ queueId }) => queueId)).toEqual([latest, ...older.slice(0, 19)]);

  // Sent again, it gets through and leaves the box.
  app.sendOrQueueMessage.mockResolvedValueOnce(
    kept(latest, { delivery: "sent", status: 201, body: stored(latest), pendingCount: 0 }),
  );
  expect(await outbox.send(general, aRequest(latest))).toBeDefined();
  // Success alone does not empty the box: the outbox acknowledges the old refusal in the app, then
  // drops its own entry, from 20 to 19.
  expect(app.acknowledgeFailedMessage.mock.lastCall?.[0]).toMatchObject({ queueId: latest });
  expect(state()?.failed).toHaveLength(19);
});

it.each([
  [
    "names a message twice",
    { delivered: [{ queueId: firstId, status: 200, body: stored(firstId) }], failed: [refused(firstId)] },
    "처리 결과가",
  ],
  [
    "calls a refused message delivered",
    { delivered: [{ queueId: firstId, status: 409, body: null }] },
    "처리 결과가",
  ],
  ["mixes messages up", { failed: [{ ...refused(firstId), queueId: secondId }] }, "처리 결과가"],
  ["says more than it should", { token: "t" }, "목록이"],
  [
    "brings somebody else's message",
    { delivered: [{ queueId: firstId, status: 201, body: aMessage(7, { clientMessageId: firstId }) }] },
    "응답 범위가",
  ],
])("believes no app that %s, and asks again before the next message", async (_, change, complaint) => {
  app.flushQueuedMessages.mockResolvedValueOnce(flushed(change));
  await expect(outbox.flush()).rejects.toThrow(complaint);
  // After an answer it cannot believe, the count is unknown. That forces the flush before the next
  // send, which makes two calls in all.
  expect(state()?.pendingCount).toBeNull();
  await outbox.send(general, aRequest(firstId));
  expect(app.flushQueuedMessages).toHaveBeenCalledTimes(2);
});

it("loses nothing but an entry of the app's that cannot be read", async () => {
  const [, , thirdId = ""] = ids;
  // An unknown field does not make an entry unreadable, so this one stays in the box while the one
  // with a null body is left out.
  const fromNewerClient = { ...refused(firstId), requestBody: { ...aRequest(firstId), sendAt: "tomorrow" } };
  app.flushQueuedMessages.mockResolvedValueOnce(
    flushed({
      delivered: [{ queueId: thirdId, status: 201, body: { ...stored(thirdId), priority: "whenever" } }],
      failed: [{ ...refused(secondId), requestBody: null }, fromNewerClient],
    }),
  );
  await outbox.flush();
  const failed = [expect.objectContaining({ queueId: firstId })];
  // The delivered message has a priority that cannot be read, yet its id is still reported: only a
  // readable message can prove to be somebody else's.
  expect(report).toHaveBeenLastCalledWith({ pendingCount: 0, failed }, [thirdId]);
});

it.each([
  ["another conversation", { channelId: "random" }],
  ["another team", { organizationId: "others" }],
  ["outside of the thread", { rootMessageId: "m1" }],
])("takes no answer that puts a reply into %s", async (_, change) => {
  // The change is spread last, so each case spoils one field of an answer that would otherwise fit
  // the thread "m2".
  server.mockResolvedValueOnce(Response.json(stored(firstId, { rootMessageId: "m2", ...change })));
  await expect(outbox.send(general, aRequest(firstId, { replyToMessageId: "m2" }))).rejects.toThrow(
    "응답 범위가",
  );
});

it("does one thing after another, and nothing any more once the team has been left", async () => {
  const steps: string[] = [];
  // Gets its real function once the mocked flush has been called, so the test has to wait for that
  // step before it answers.
  let answer = () => {};
  app.flushQueuedMessages.mockImplementationOnce(() => {
    steps.push("flush");
    return new Promise((_, reject) => {
      answer = () => reject(new Error("refused"));
    });
  });
  server.mockImplementationOnce(async () => {
    steps.push("send");
    return Response.json(stored(firstId));
  });
  const flush = outbox.flush();
  const send = outbox.send(general, aRequest(firstId));
  await vi.waitFor(() => expect(steps).toEqual(["flush"]));
  answer();
  await expect(flush).rejects.toThrow("refused");
  await send;
  // The failed flush does not block the queue. The send flushes again because the count is
  // unknown, but that call gets the default answer and adds no step.
  expect(steps).toEqual(["flush", "send"]);

  // The signal is checked when a turn begins, so this send ends before it reaches the app or the
  // server.
  life.abort();
  await expect(outbox.send(general, aRequest(secondId))).rejects.toThrow("aborted");
  expect(steps).toHaveLength(2);
});

it("says in words what the app failed with", async () => {
  // One answer for each flush below, in order: a code without words of its own, failed storage,
  // and a missing plugin method.
  app.flushQueuedMessages
    .mockRejectedValueOnce(Object.assign(new Error("MOBILE_AUTH_BUSY"), { code: "MOBILE_AUTH_BUSY" }))
    .mockRejectedValueOnce(Object.assign(new Error("io"), { code: "MOBILE_OUTBOX_STORAGE_FAILED" }))
    .mockRejectedValueOnce(Object.assign(new Error("?"), { code: "UNIMPLEMENTED" }));
  await expect(outbox.flush()).rejects.toThrow("전송함을 확인하지 못했습니다.");
  await expect(outbox.flush()).rejects.toThrow("전송함 저장소를 열지 못했습니다.");
  await expect(outbox.flush()).rejects.toThrow("최신 Android 앱으로 업데이트해 주세요.");
});
