/*
 * Runs `MailWriting` against a small server made of mocks, which keeps drafts with revisions in
 * `drafts` and sent texts in `sent`, and against storages made of maps. The tests change a mail,
 * move the fake clock past the autosave, and compare what the server, the browser and the state of
 * the mail then hold. Lost or late answers come from `beforeAnswer`, another device from changing
 * `drafts` or `operations` directly, and another page or tab from loading the modules anew. The
 * maps are shared by all tests, so they are emptied after each one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import { HttpError } from "../../api/request";
import type { MailDraft, MailOperation } from "../../contracts/mail";
import { createMailDraft } from "./create-mail-draft";
import { leaveMailTab, listKeptMails } from "./kept-mails";
import { MailWriting } from "./MailWriting";
import { continueWriting, listMailWritings } from "./writings";

// Vitest moves this call above the imports, so the modules under test get the mocked `mailApi` as
// well.
vi.mock("../../api/mail");

const api = vi.mocked(mailApi);
const accountId = "2f1b1c58-5c35-4d2c-9d7a-6f4f4b5f3a10";
/** What the server has of each draft, and the mails that it has sent, by the ids of their requests. */
const drafts = new Map<string, MailDraft>();
const sent = new Map<string, string>();
/**
 * The mock reads this variable at each call, so a test can put another list here at any time.
 */
let operations: MailOperation[] = [];
/** Runs before the server answers a save, which has arrived by then. */
let beforeAnswer = async () => {};

/**
 * Plays a lost connection: `fetch` rejects with a TypeError, which is no `HttpError` and so no
 * refusal by the server.
 */
const failing = () => Promise.reject(new TypeError("Failed to fetch"));

/** The browser's storage, which outlives its pages. */
const stored = new Map<string, string>();

/**
 * Two storages over the same map act as one browser, and a new map is an empty one. `length` is a
 * getter so that it follows the map.
 */
const createStorage = (items: Map<string, string>) => ({
  getItem: (key: string) => items.get(key) ?? null,
  setItem: (key: string, text: string) => items.set(key, text),
  removeItem: (key: string) => items.delete(key),
  key: (index: number) => [...items.keys()][index],
  get length() {
    return items.size;
  },
});

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("localStorage", createStorage(stored));
  // A fresh map for each test; those that open another tab replace it again, while `stored` stays.
  vi.stubGlobal("sessionStorage", createStorage(new Map()));
  api.saveDraft.mockImplementation(async (draft) => {
    // A draft that the server lacks counts as revision 0. So a new draft passes, but one saved
    // with revision 1 after it was deleted gets a 409, just like one that another device has
    // brought to revision 2.
    if ((drafts.get(draft.id)?.revision ?? 0) !== draft.revision)
      throw new HttpError(409, "CHANGED", "Changed");
    const updatedAt = new Date().toISOString();
    const saved = { ...draft, subject: draft.subject.trim(), revision: draft.revision + 1, updatedAt };
    // Stored before `beforeAnswer` runs: when that fails or waits, the server has the draft
    // although the page has not heard of it.
    drafts.set(draft.id, saved);
    await beforeAnswer();
    return saved;
  });
  api.drafts.mockImplementation(async () => ({ drafts: [...drafts.values()] }));
  api.operations.mockImplementation(async () => ({ operations }));
  api.send.mockImplementation(async ({ id }, requestId) => {
    const text = drafts.get(id)?.text;
    // A request that is known already succeeds without its draft, so asking a second time after a
    // lost answer gives the same id instead of a 404.
    if (!sent.has(requestId) && text === undefined) throw new HttpError(404, "NOT_FOUND", "No draft");
    if (text !== undefined) sent.set(requestId, text);
    drafts.delete(id);
    return { id: requestId };
  });
  api.deleteDraft.mockImplementation(async (id) => void drafts.delete(id));
});
afterEach(() => {
  beforeAnswer = async () => {};
  operations = [];
  for (const map of [drafts, sent, stored]) map.clear();
  vi.resetAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/** Keeps the server from answering until the returned function is called. */
function holdAnswer(): () => void {
  let isHeld = true;
  beforeAnswer = async () => {
    // Waits on the fake clock, so a released answer arrives only once the test moves the time on,
    // by 10 ms at most. Unless it is released, the save stays open and blocks those behind it.
    while (isHeld) await new Promise((resolve) => setTimeout(resolve, 10));
  };
  return () => {
    isHeld = false;
  };
}

/** What the page has of the person's mails after it has been loaded anew. */
async function loadAgain() {
  leaveMailTab();
  // Makes the import below run the modules afresh. What they had in memory is gone, and both
  // storages carry over, as when a tab is reloaded.
  vi.resetModules();
  const { listMailWritings: list } = await import("./writings");
  return list("me");
}

const write = () => continueWriting("me", createMailDraft(accountId));
const listTexts = () => [...drafts.values()].map(({ text }) => text);
/**
 * Just as long as `autosaveAfterMs`; a longer delay there needs a longer pause here. The async
 * variant also lets promises settle between the timers.
 */
const pause = () => vi.advanceTimersByTimeAsync(900);
const failureOf = ({ state: { failure } }: ReturnType<typeof write>) =>
  failure instanceof Error ? failure.message : failure;

test("what is written during a save is saved next, and no answer takes its place", async () => {
  const mail = write();
  const answer = holdAnswer();
  mail.change({ subject: "일정 " });
  await pause();
  mail.change({ text: "둘" });
  await pause();
  // The second save is due by now but stands in line behind the first, whose answer is held.
  expect(api.saveDraft).toHaveBeenCalledTimes(1);
  answer();
  await pause();
  // The first answer brought revision 1 and nothing else, so the newer text went out on top of it
  // instead of running into a 409.
  expect(api.saveDraft.mock.lastCall?.[0]).toMatchObject({ revision: 1, text: "둘" });
  // The server has trimmed the subject to "일정", yet the blank typed after it stays here.
  expect(mail.state).toMatchObject({ draft: { subject: "일정 ", text: "둘" }, status: "초안 저장됨" });
  await mail.close();
  expect([api.saveDraft.mock.calls.length, stored.size]).toEqual([2, 0]);
});

test("a composer that opens while the last one's save runs goes on from there", async () => {
  const first = write();
  const answer = holdAnswer();
  first.change({ text: "하나" });
  void first.saveLeft();
  // Moves no time but lets the save reach the server, where its answer is held.
  await vi.advanceTimersByTimeAsync(0);
  expect(listMailWritings("me")).toContain(first);
  expect(listMailWritings("somebody else")).toEqual([]);
  answer();
  await vi.advanceTimersByTimeAsync(10);

  const next = continueWriting("me", [...drafts.values()][0] ?? first.state.draft);
  next.change({ text: "하나 둘" });
  await next.send();
  expect([...sent.values()]).toEqual(["하나 둘"]);
});

test.each<[string, () => Promise<void>]>([
  ["is lost", failing],
  ["says that the browser's second try came too late", () => Promise.reject(new HttpError(409, "", ""))],
])("a save whose answer %s is followed by the next one", async (_, answer) => {
  const mail = write();
  // Both answers fail after the server has stored "하나" as revision 1. With the 409, `catchUp`
  // finds the same content there and takes over that revision. A single text at the end shows that
  // no second draft was made.
  beforeAnswer = answer;
  mail.change({ text: "하나" });
  await pause();
  beforeAnswer = async () => {};
  mail.change({ text: "하나 둘" });
  await pause();
  expect([mail.state.failure, mail.state.status, listTexts()]).toEqual([
    undefined,
    "초안 저장됨",
    ["하나 둘"],
  ]);
});

test("a save that was made up for says no more that it has failed, unlike a mail that was not sent", async () => {
  const mail = write();
  api.saveDraft.mockImplementation(failing);
  mail.change({ text: "하나" });
  await pause();
  expect(mail.state.failure).toBeDefined();
  api.saveDraft.mockImplementation(async (draft) => ({ ...draft, revision: 1, updatedAt: "" }));
  // A save that got no answer is tried again after `retryAfterMs`. Its success clears the failure,
  // since that is still the one noted in `saveFailure`.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(mail.state).toMatchObject({ failure: undefined, status: "초안 저장됨" });

  api.saveDraft.mockImplementation(failing);
  mail.change({ text: "하나 둘" });
  // This failure belongs to the sending. The autosave that fails afterwards leaves it in sight and
  // does not note its own, so the later success finds another object than `saveFailure` and clears
  // nothing.
  await mail.send();
  await pause();
  api.saveDraft.mockImplementation(async (draft) => ({ ...draft, revision: 2, updatedAt: "" }));
  await vi.advanceTimersByTimeAsync(10_000);
  expect([mail.state.status, mail.state.failure]).toEqual(["초안 저장됨", expect.any(TypeError)]);
});

test("a mail waits in the browser for a connection, however often it is closed and the page is loaded", async () => {
  const mail = write();
  api.saveDraft.mockImplementation(failing);
  mail.change({ text: "하나" });
  mail.type("to", "min");
  // The save fails, but the browser could keep the mail, so closing counts as done and shows no
  // failure.
  await mail.close();
  expect(mail.state).toMatchObject({ end: "closed", failure: undefined });

  const [again] = await loadAgain();
  expect(again?.state).toMatchObject({ draft: { text: "하나" }, typed: { to: "min" } });
  api.saveDraft.mockImplementation(async (draft) => ({ ...draft, revision: 1, updatedAt: "" }));
  await again?.saveLeft();
  expect([again?.isUnsaved, api.saveDraft.mock.lastCall?.[0].text]).toEqual([false, "하나"]);
});

test("an address that is half typed stays in its tab, which may still be open", async () => {
  const mail = write();
  mail.type("to", "min");
  await mail.saveLeft();
  // No word of the draft has changed, so `keep` asks for the "tab" kind and nothing lands in
  // `localStorage`. With the text below it becomes "persistent", and the mail is still listed
  // once.
  expect([stored.size, listKeptMails("me").map(({ typed }) => typed.to)]).toEqual([0, ["min"]]);
  mail.change({ text: "하나" });
  mail.keep();
  expect([stored.size, listKeptMails("me").length]).toEqual([1, 1]);
});

test("a browser without room for a longer mail keeps the one before", () => {
  const mail = write();
  mail.change({ text: "하나" });
  mail.keep();
  // Writing fails from here on while reading still works, so the copy with "하나" can be found, and
  // `keep` tells with false that the newer words are not in it.
  vi.spyOn(localStorage, "setItem").mockImplementation(() => {
    throw new DOMException("There is no room", "QuotaExceededError");
  });
  mail.change({ text: "하나 둘" });
  expect([mail.keep(), listKeptMails("me").map(({ draft }) => draft.text)]).toEqual([false, ["하나"]]);
});

test("a mail that was kept while the clock was ahead is there in the next tab once that is right", async () => {
  const now = Date.now();
  vi.setSystemTime(now + 9 * 3_600_000);
  const mail = write();
  mail.change({ text: "하나" });
  mail.keep();
  // Puts the moment of keeping nine hours into the future. With an empty `sessionStorage` and
  // fresh modules, the mail can come from `localStorage` alone.
  vi.setSystemTime(now);
  vi.stubGlobal("sessionStorage", createStorage(new Map()));
  vi.resetModules();
  const { listMailWritings: list } = await import("./writings");
  expect(list("me").map(({ state }) => state.draft.text)).toEqual(["하나"]);
});

test("what two tabs have written in one mail without a connection reaches the server once they are closed", async () => {
  const save = api.saveDraft.getMockImplementation() ?? failing;
  api.saveDraft.mockImplementation(failing);
  const openTab = async () => {
    // Each call moves the clock on by 61 seconds and gives the tab its own `sessionStorage` and
    // modules; `localStorage` stays common to all tabs.
    vi.setSystemTime(Date.now() + 61_000);
    vi.stubGlobal("sessionStorage", createStorage(new Map()));
    vi.resetModules();
    const { listMailWritings: list } = await import("./writings");
    return list("me")[0];
  };
  const first = write();
  first.change({ text: "하나" });
  first.keep();
  const second = await openTab();
  first.change({ text: "하나, 그리고 둘" });
  second?.change({ text: "하나, 그리고 셋" });
  for (const tab of [first, second]) tab?.keep();

  api.saveDraft.mockImplementation(save);
  await (await openTab())?.saveLeft();
  // Both versions belong to one draft, so the later save gets a 409. `catchUp` does not know the
  // text on the server as its own and saves this one as a new draft. `saveLeft` swallows the
  // failure that tells of it.
  for (const kept of listKeptMails("me")) await new MailWriting(kept.draft, "me", kept).saveLeft();
  expect([listTexts().toSorted(), stored.size]).toEqual([["하나, 그리고 둘", "하나, 그리고 셋"], 0]);
});

test("a mail whose tab was closed while it was saved does not come back once it is written anew in the next", async () => {
  const mail = write();
  holdAnswer();
  mail.change({ text: "하나" });
  void mail.saveLeft();
  await vi.advanceTimersByTimeAsync(1);
  // The server has the mail, but with the answer held the browser still keeps its copy, which the
  // next tab has to drop when it opens the draft.
  expect([listTexts(), stored.size]).toEqual([["하나"], 1]);
  vi.stubGlobal("sessionStorage", createStorage(new Map()));
  vi.resetModules();
  const { continueWriting: goOn } = await import("./writings");
  for (const draft of drafts.values()) goOn("me", draft);
  expect(stored.size).toBe(0);
});

test("a mail that is being written outlives its account, and goes out from another", async () => {
  const mail = write();
  // Does nothing at revision 0. Once the mail is saved, the same call makes a new draft object,
  // which counts as unsaved and is therefore kept in the browser.
  mail.outliveAccount();
  expect(stored.size, "nothing is written yet").toBe(0);
  mail.change({ text: "하나" });
  await pause();
  drafts.clear();
  mail.outliveAccount();
  expect(mail.state.status).toBe("초안을 저장하지 못했습니다");
  expect(listKeptMails("me").map(({ draft }) => draft.text)).toEqual(["하나"]);
  mail.change({ accountId: "7d0e6f1b-0f6e-4a55-8a53-0c7f4b0d2c11" });
  // The save with revision 1 finds no draft and gets a 409, so the words go into a new draft under
  // the other account. That failure does not stop the sending below.
  await pause();
  await mail.send();
  expect([...sent.values()]).toEqual(["하나"]);
});

test("a page that goes during a save leaves one draft to the next", async () => {
  const mail = write();
  holdAnswer();
  mail.change({ text: "하나" });
  await pause();
  mail.change({ text: "하나 둘" });
  // Keeps the newer text together with a note that "하나" may have reached the server. The save
  // itself waits behind the held one and does not run.
  void mail.saveLeft();
  beforeAnswer = async () => {};
  const [again] = listKeptMails("me").map((kept) => new MailWriting(kept.draft, "me", kept));
  // Begins at revision 0 and gets a 409. The text on the server is among the noted ones, so "하나 둘"
  // follows it as revision 2 instead of becoming a second draft.
  await again?.saveLeft();
  expect([listTexts(), again?.state.failure]).toEqual([["하나 둘"], undefined]);
});

const sentThere = { id: "o", accountId, type: "send", status: "sent", error: null } as const;

// The columns: what the other device did, the text it left on the server, whether the mail was
// sent, the drafts expected afterwards, and the reason told.
test.each<[string, string | undefined, boolean, string[], string]>([
  ["changed", "저쪽", false, ["저쪽", "이쪽"], "다른 곳에서 이 초안을 바꾸었습니다"],
  ["deleted", undefined, false, ["이쪽"], "다른 곳에서 이 초안을 삭제했습니다"],
  ["sent", undefined, true, ["이쪽"], "이 메일은 이미 보냈습니다"],
])(
  "a draft that another device has %s keeps what was written here",
  async (_, text, isSent, texts, reason) => {
    const mail = write();
    mail.change({ text: "하나" });
    await pause();
    const [theirs] = drafts.values();
    drafts.clear();
    if (theirs && text) drafts.set(theirs.id, { ...theirs, revision: 2, text });
    if (isSent) operations = [{ ...sentThere, subject: "", createdAt: new Date().toISOString() }];
    mail.change({ text: "이쪽", subject: "새 제목" });
    // The save before the sending gets a 409, since the server is at revision 2 or has no draft.
    // What was written here is saved as a new draft, and the sending stops so that the person
    // learns of it first.
    await mail.send();
    expect([listTexts(), sent.size, failureOf(mail)]).toEqual([texts, 0, expect.stringContaining(reason)]);
    mail.change({ text: "이쪽에" });
    await pause();
    // Other failures vanish with the next change, but this one stays, because the other device's
    // words may be missing here.
    expect(failureOf(mail)).toContain(reason);
    await mail.send();
    expect([...sent.values()]).toEqual(["이쪽에"]);
  },
);

test("a mail that is as it was follows the other device, and ends with what that has sent", async () => {
  const mail = write();
  mail.change({ text: "하나" });
  await pause();
  const [saved] = drafts.values();
  if (saved) drafts.set(saved.id, { ...saved, revision: 2, text: "하나 둘" });
  // Nothing was changed here, so revision 2 replaces revision 1 without a conflict.
  await mail.refresh();
  expect(mail.state.draft.text).toBe("하나 둘");
  drafts.clear();
  await mail.refresh();
  expect([drafts.size, mail.state.end], "what was deleted there stays so until somebody goes on").toEqual([
    0,
    undefined,
  ]);
  operations = [{ ...sentThere, subject: "", createdAt: new Date().toISOString() }];
  // There is nothing to save, so the request goes out and gets a 404. `catchUp` then finds the
  // sending in `operations` and ends the mail without sending it again or making a new draft.
  await mail.send();
  expect([mail.state.end, sent.size, drafts.size]).toEqual(["sent elsewhere", 0, 0]);
});

test("a mail whose sending got no answer goes out once", async () => {
  const mail = write();
  mail.change({ text: "하나" });
  const answered = api.send.getMockImplementation();
  // Sends the mail and then loses the answer. The second try reaches the usual mock with the same
  // request id and gets the id of the first sending.
  api.send.mockImplementationOnce(async (draft, requestId) => {
    await answered?.(draft, requestId);
    return failing();
  });
  expect(await mail.send()).toBe([...sent.keys()][0]);
  expect([mail.state.end, [...sent.values()]]).toEqual(["sent", ["하나"]]);
});

test("files keep their numbers when others come and go", async () => {
  const draft = { ...createMailDraft(accountId), revision: 1, attachmentIds: ["x", "y"] };
  const mail = continueWriting("me", draft);
  // The phone attaches one more.
  drafts.set(draft.id, { ...draft, revision: 2, attachmentIds: ["x", "y", "z"] });
  await mail.refresh();
  mail.change({ attachmentIds: ["y", "z"] });
  // The files had the numbers 1, 2 and 3. Without the first, the others stay 2 and 3 instead of
  // moving up.
  expect(mail.state.draft.attachmentIds.map((id) => mail.files.findName(id))).toEqual([2, 3]);
});

test("a deleted draft does not come back with a late save", async () => {
  const mail = write();
  mail.change({ text: "하나" });
  await pause();
  mail.change({ text: "둘" });
  // Not awaited, so the deletion lines up behind a save that is still open. The pause afterwards
  // would show a save that came later.
  void mail.save();
  await mail.delete();
  await pause();
  expect([drafts.size, mail.isUnsaved]).toEqual([0, false]);
});

test("a mail to more people than the server takes stays whole until somebody shortens it", async () => {
  // One more than `maxMailRecipients`. `saveNow` refuses such a mail before it asks the server, so
  // the whole list waits in the browser.
  const to = Array.from({ length: 101 }, (_, index) => ({ name: "", email: `a${index}@haeon.example` }));
  const mail = write();
  mail.change({ to });
  await mail.send();
  expect(failureOf(mail)).toContain("100명까지");
  await mail.close();
  expect([mail.state.end, drafts.size]).toEqual(["closed", 0]);
  expect((await loadAgain())[0]?.state.draft.to).toHaveLength(101);
});

test("a mail can be written on while its files are on their way, and one that is refused stops no other", async () => {
  const mail = write();
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  api.upload.mockImplementation(async (_, { name, size, type }) => {
    await arrived;
    return { id: name, name, size, type };
  });
  // An empty `File` has size 0, so the size is set by hand instead of filling 19 MB.
  const file = (name: string, size = 1) => Object.defineProperty(new File([], name), "size", { value: size });
  mail.files.attach([file("a"), file("b", 19_000_000), file("c")]);
  mail.change({ text: "하나" });
  // Started while the uploads are still held: the sending has to wait for them and then stops,
  // because "b" was refused.
  const sending = mail.send();
  arrive();
  await sending;
  expect(mail.state).toMatchObject({ draft: { attachmentIds: ["a", "c"], text: "하나" }, end: undefined });
  expect(mail.state.uploads).toMatchObject([{ name: "b" }]);
  // The missing file has been told of once, so a second sending goes through without it.
  await mail.send();
  expect(mail.state.end).toBe("sent");

  const other = write();
  other.files.attach(Array.from({ length: 21 }, (_, index) => file(`${index}`)));
  await pause();
  // Of the 21 files, 20 are attached and one stays behind as refused.
  expect([other.state.draft.attachmentIds.length, other.state.uploads.length]).toEqual([20, 1]);

  // Nobody sends a mail without a file unawares, however long ago that was refused.
  await other.send();
  expect(other.state.end).toBeUndefined();
  await other.send();
  expect(other.state.end).toBe("sent");
});
