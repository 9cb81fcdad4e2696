import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import { HttpError } from "../../api/request";
import type { MailDraft } from "../../contracts/mail";
import { continueWriting } from "./continue-writing";
import { createMailDraft } from "./create-mail-draft";
import { findUnsavedMailDraft } from "./writings";

vi.mock("../../api/mail");

const api = vi.mocked(mailApi);
/** What the server has of each draft, and the mails that it has sent, by the ids of their requests. */
const drafts = new Map<string, MailDraft>();
const sent = new Map<string, string>();
/** Runs before the server answers a save, which has arrived by then. */
let beforeAnswer = async () => {};

const failing = () => Promise.reject(new TypeError("Failed to fetch"));

beforeEach(() => {
  vi.useFakeTimers();
  api.saveDraft.mockImplementation(async (draft) => {
    if ((drafts.get(draft.id)?.revision ?? 0) !== draft.revision)
      throw new HttpError(409, "CHANGED", "Changed");
    const saved = { ...draft, subject: draft.subject.trim(), revision: draft.revision + 1, updatedAt: "now" };
    drafts.set(draft.id, saved);
    await beforeAnswer();
    return saved;
  });
  api.drafts.mockImplementation(async () => ({ drafts: [...drafts.values()] }));
  api.send.mockImplementation(async ({ id }, requestId) => {
    const text = drafts.get(id)?.text;
    if (!sent.has(requestId) && text === undefined) throw new HttpError(404, "NOT_FOUND", "No draft");
    if (text !== undefined) sent.set(requestId, text);
    drafts.delete(id);
    return { id: requestId };
  });
  api.deleteDraft.mockImplementation(async (id) => void drafts.delete(id));
});
afterEach(() => {
  beforeAnswer = async () => {};
  drafts.clear();
  sent.clear();
  vi.resetAllMocks();
  vi.useRealTimers();
});

/** Keeps the server from answering until the returned function is called. */
function holdAnswer(): () => void {
  let isHeld = true;
  beforeAnswer = async () => {
    while (isHeld) await new Promise((resolve) => setTimeout(resolve, 10));
  };
  return () => {
    isHeld = false;
  };
}

const write = () => continueWriting(createMailDraft("account"));
const listTexts = () => [...drafts.values()].map(({ text }) => text);
const pause = () => vi.advanceTimersByTimeAsync(900);

test("what is written during a save is saved next, and no answer takes its place", async () => {
  const mail = write();
  const answer = holdAnswer();
  mail.change({ subject: "일정 " });
  await pause();
  mail.change({ text: "둘" });
  await pause();
  expect(api.saveDraft).toHaveBeenCalledTimes(1);
  answer();
  await pause();
  expect(api.saveDraft.mock.lastCall?.[0]).toMatchObject({ revision: 1, text: "둘" });
  expect(mail.state).toMatchObject({ draft: { subject: "일정 ", text: "둘" }, status: "초안 저장됨" });
  await mail.close();
  expect(api.saveDraft).toHaveBeenCalledTimes(2);
});

test("a composer that opens while the last one's save runs goes on from there", async () => {
  const first = write();
  const answer = holdAnswer();
  first.change({ text: "하나" });
  first.leave();
  await vi.advanceTimersByTimeAsync(0);
  const account = { id: "account" } as Parameters<typeof findUnsavedMailDraft>[0][number];
  const restored = findUnsavedMailDraft([account]);
  expect(restored?.text).toBe("하나");
  answer();
  await vi.advanceTimersByTimeAsync(10);
  expect(findUnsavedMailDraft([account])).toBeUndefined();

  const next = continueWriting(restored ?? first.state.draft);
  next.change({ text: "하나 둘" });
  await next.send();
  expect([...sent.values()]).toEqual(["하나 둘"]);
});

test("a save whose answer was lost is followed by the next one", async () => {
  const mail = write();
  beforeAnswer = failing;
  mail.change({ text: "하나" });
  await pause();
  expect(mail.state.status).toBe("초안을 저장하지 못했습니다");
  beforeAnswer = async () => {};
  mail.change({ text: "하나 둘" });
  await pause();
  expect([mail.state.failure, mail.state.status, listTexts()]).toEqual([
    undefined,
    "초안 저장됨",
    ["하나 둘"],
  ]);
});

test("a draft that another tab has changed stays beside ours", async () => {
  const mail = write();
  mail.change({ text: "하나" });
  await pause();
  const [theirs] = drafts.values();
  if (theirs) drafts.set(theirs.id, { ...theirs, revision: 2, text: "저쪽" });
  mail.change({ text: "이쪽" });
  await mail.send();
  expect(listTexts()).toEqual(["저쪽", "이쪽"]);
  expect(mail.state.failure).toMatchObject({ message: expect.stringContaining("새 초안으로") });
  await mail.send();
  expect([[...sent.values()], listTexts()]).toEqual([["이쪽"], ["저쪽"]]);
});

test("a mail whose sending got no answer goes out once, and changes to it become another draft", async () => {
  const mail = write();
  mail.change({ text: "하나" });
  const answered = api.send.getMockImplementation();
  api.send.mockImplementationOnce(async (draft, requestId) => {
    await answered?.(draft, requestId);
    return failing();
  });
  await mail.send();
  expect(mail.state.end).toBeUndefined();
  mail.change({ text: "둘" });
  await pause();
  expect([[...sent.values()], listTexts()]).toEqual([["하나"], ["둘"]]);

  const other = write();
  other.change({ text: "셋" });
  api.send.mockImplementationOnce(async (draft, requestId) => {
    await answered?.(draft, requestId);
    return failing();
  });
  await other.send();
  await other.send();
  expect(other.state.end).toBe("sent");
  expect([...sent.values()]).toEqual(["하나", "셋"]);
});

test("a deleted draft does not come back with a late save", async () => {
  const mail = write();
  mail.change({ text: "하나" });
  await pause();
  mail.change({ text: "둘" });
  void mail.save();
  await mail.delete();
  await pause();
  expect([drafts.size, mail.isUnsaved]).toEqual([0, false]);
});

test("files are attached up to the first that cannot be", async () => {
  const mail = write();
  api.upload.mockImplementation(async (_, { name, size, type }) => ({ id: name, name, size, type }));
  const file = (name: string, size = 1) => Object.defineProperty(new File([], name), "size", { value: size });
  await mail.attach([file("a"), file("b", 19_000_000), file("c")]);
  expect([mail.state.draft.attachmentIds, api.upload.mock.calls.length]).toEqual([["a"], 1]);
  await mail.attach(Array.from({ length: 20 }, (_, index) => file(`${index}`)));
  expect(mail.state.draft.attachmentIds).toHaveLength(20);
  expect(mail.state.failure).toMatchObject({ message: expect.stringContaining("최대 20개") });
  await pause();
  expect([...drafts.values()][0]?.attachmentIds).toHaveLength(20);
});
