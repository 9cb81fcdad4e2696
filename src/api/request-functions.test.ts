/*
 * Checks which requests the API functions make and how they turn answers into results, without any
 * network. The global `fetch` is replaced by `fetchStub` before each test; a function under test
 * ends up there, and `lastRequest` reads the recorded call back as a request line, a body and
 * headers. The first table looks only at requests and ignores how the call ends, while the second
 * sets the answer and looks only at the result. The remaining tests cover the repeated loading of
 * message pages, calls that need no request, and what changes inside the desktop shell.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { updateMe, uploadMyAvatar } from "./account";
import { uploadAttachment } from "./attachments";
import { listBrowsableChannels, setChannelArchived } from "./conversations";
import { createCustomEmoji } from "./custom-emoji";
import { submitDrawingQuizGuess } from "./drawing-quiz";
import {
  deleteChannelMessage,
  getThread,
  listMessages,
  listMessagesBefore,
  sendDirectMessage,
  updateChannelMessage,
} from "./messages";
import { listNotifications } from "./notifications";
import { getPresence, sendPresenceHeartbeat } from "./presence";
import { listCustomEmojis, setMessageReaction } from "./reactions";
import { HttpError } from "./request";
import { listChannelFiles, setChannelAnnouncement, setChannelPin } from "./resources";
import { searchWorkspace } from "./search";
import { checkCurrentSession } from "./session";
import { updateChannelCategory } from "./sidebar";
import { buildFaviconUrl } from "./site";
import { executeConversationSlashCommand, listSlashCommandSuggestions } from "./slash-commands";
import { updateTeamOrder } from "./teams";

// Only browsers can tell how far an upload has come.
vi.mock("./upload", () => ({
  // `fetch` is looked up when an upload is made, so uploads reach the stub as well and can be read
  // by `lastRequest`.
  upload: (path: string, options: RequestInit) => fetch(path, options),
}));

/**
 * Keeps each call's path and options; the tests read them from here.
 */
const fetchStub = vi.fn<(path: string, options: RequestInit) => Promise<Response>>();

beforeEach(() => {
  // The reset drops the calls and answers left by the test before, such as a lasting rejection.
  // The answer is made anew for each call, because the body of a `Response` can be read only once.
  fetchStub.mockReset().mockImplementation(async () => Response.json(null));
  // Needed before each test, since `afterEach` takes all stubbed globals away again.
  vi.stubGlobal("fetch", fetchStub);
  // Where only the request matters, the stub's answer fits no record.
  vi.stubGlobal("reportError", () => {});
});

afterEach(() => {
  // Also removes the `pelloraDesktop` object, which would otherwise make later tests look as if
  // they ran in the desktop shell.
  vi.unstubAllGlobals();
});

/**
 * Reads the latest call only. A string body is parsed as JSON, so that rows can compare plain
 * objects, and anything else, such as a `File`, is handed back as it is. Without any call the line
 * reads "undefined undefined", which matches no row.
 */
function lastRequest() {
  const [path, options] = fetchStub.mock.lastCall ?? [];
  const body = typeof options?.body === "string" ? JSON.parse(options.body) : options?.body;
  return { line: `${options?.method} ${path}`, body, headers: new Headers(options?.headers) };
}

const file = new File(["x"], "a.png", { type: "image/png" });
/**
 * What `file` becomes when it is sent inside JSON: its one byte, "x" or 0x78, is "eA==" in base64.
 */
const image = { contentType: "image/png", dataBase64: "eA==" };
const clientMessageId = "0b8f6c1e-54a5-4a0c-9f0e-2f6f5a7c1d11";

// Each row holds the expected request line, the call and the expected body; a row without a body
// expects that none is sent. Note the two rows with a position of 0: `listMessages` sends
// `afterSequence=0`, while `getThread` leaves it out, as it does when no position is given.
test.each<[string, () => Promise<unknown>, unknown?]>([
  ["GET /api/v1/channels/browse", () => listBrowsableChannels("  ")],
  ["GET /api/v1/channels/browse?q=ops", () => listBrowsableChannels(" ops ")],
  ["POST /api/v1/channels/c/archive", () => setChannelArchived("c", true)],
  ["POST /api/v1/channels/c/restore", () => setChannelArchived("c", false)],
  ["PUT /api/v1/channels/c/category", () => updateChannelCategory("c", null), { categoryId: null }],
  ["PUT /api/v1/channels/c/pins/m", () => setChannelPin("c", "m", true)],
  ["PUT /api/v1/channels/c/announcement/m", () => setChannelAnnouncement("c", "m", true)],
  ["DELETE /api/v1/channels/c/announcement/m", () => setChannelAnnouncement("c", "m", false)],
  ["GET /api/v1/channels/c/files?kind=all", () => listChannelFiles("c")],
  ["GET /api/v1/channels/c/files?kind=media&cursor=a%2Fb", () => listChannelFiles("c", "a/b", "media")],

  ["GET /api/v1/channels/c/messages", () => listMessages("c", "channel")],
  [
    "GET /api/v1/channels/c/messages?afterSequence=0",
    () => listMessages("c", "channel", { afterSequence: 0 }),
  ],
  ["GET /api/v1/direct-messages/d/messages?beforeSequence=9", () => listMessagesBefore("d", "direct", 9)],
  ["GET /api/v1/channels/c/messages?beforeSequence=9", () => listMessagesBefore("c", "channel", 9)],
  ["GET /api/v1/conversations/c/threads/m", () => getThread("c", "m", 0)],
  ["GET /api/v1/conversations/c/threads/m?afterSequence=7", () => getThread("c", "m", 7)],
  [
    "POST /api/v1/direct-messages/d/messages",
    () => sendDirectMessage("d", { clientMessageId, text: "안녕" }),
    {
      clientMessageId,
      text: "안녕",
      priority: "standard",
      attachmentIds: [],
      allowNonMemberMentions: false,
      confirmChannelMention: false,
    },
  ],
  [
    "PATCH /api/v1/channels/d/messages/m",
    () => updateChannelMessage("d", "m", { text: "b" }),
    { text: "b", allowNonMemberMentions: false },
  ],
  ["POST /api/v1/direct-messages/d/attachments", () => uploadAttachment("d", "direct", file), file],
  ["GET /api/v1/custom-emojis?limit=500", () => listCustomEmojis(" ")],
  ["GET /api/v1/notifications?limit=50&includeMail=true", () => listNotifications()],
  ["GET /api/v1/notifications?limit=20&mentionsOnly=true", () => listNotifications(20, true)],
  [
    "POST /api/v1/search",
    () =>
      searchWorkspace("plan", {
        author: "",
        cursor: "",
        hasFiles: false,
        after: new Date("2026-03-01T00:00Z"),
      }),
    { q: "plan", hasFiles: false, after: "2026-03-01T00:00:00.000Z" },
  ],

  ["GET /api/v1/conversations/c/slash-commands?q=", () => listSlashCommandSuggestions("c", "")],
  [
    "POST /api/v1/conversations/c/slash-commands/execute",
    () => executeConversationSlashCommand("c", { command: "/away", clientInvocationId: clientMessageId }),
    { command: "/away", clientInvocationId: clientMessageId },
  ],
  ["GET /api/v1/presence?userIds=u1%2Cu2", () => getPresence(["u1", "u2"])],
  [
    "POST /api/v1/me/avatar",
    () => uploadMyAvatar({ original: file, medium: file, small: file }),
    { original: image, medium: image, small: image },
  ],
])("%s", async (line, call, body) => {
  // The stub answers with null, which most records refuse. That failure is of no interest here,
  // because the request has been recorded by then.
  await call().catch(() => undefined);
  // Only the line is compared here; the body follows separately, so that a missing one is checked
  // too.
  expect(lastRequest()).toMatchObject({ line });
  expect(lastRequest().body).toEqual(body);
});

test("a custom emoji travels with its name and media type", async () => {
  await createCustomEmoji("party", file).catch(() => undefined);
  // `Headers` gives its names in lower case. The whole set is compared, so one header too many
  // fails the test as well.
  expect(Object.fromEntries(lastRequest().headers)).toEqual({
    "content-type": "application/octet-stream",
    "x-emoji-name": "party",
    "x-file-content-type": "image/png",
  });
});

// Both calls are settled from their arguments: a repeated team id is refused, and an empty list of
// people gives an empty map. The stub was reset before the test, so a single request from either
// would show.
test("what is known beforehand needs no request", async () => {
  await expect(updateTeamOrder(["a", "a"])).rejects.toThrow("Team IDs must be unique");
  await expect(getPresence([])).resolves.toEqual({});
  expect(fetchStub).not.toHaveBeenCalled();
});

// Each row holds its title, the server's answer, the call and the expected result. In the last row
// the answer lacks `correct`, and the result has to say `false` all the same.
test.each<[string, unknown, () => Promise<unknown>, unknown]>([
  ["a pin is removed", { any: "body" }, () => setChannelPin("c", "m", false), null],
  ["a message left no marker", null, () => deleteChannelMessage("c", "m"), null],
  ["nobody reacts any more", { reaction: null }, () => setMessageReaction("c", "m", "👍", false), null],
  ["nobody is signed in", { authenticated: false }, checkCurrentSession, false],
  [
    "a guess was right",
    { game: null, leaderboard: [], correct: true },
    () => submitDrawingQuizGuess("c", "g", "고래"),
    { game: null, leaderboard: [], correct: true },
  ],
  [
    "a guess was wrong",
    { game: null, leaderboard: [] },
    () => submitDrawingQuizGuess("c", "g", "상어"),
    { game: null, leaderboard: [], correct: false },
  ],
])("answers when %s", async (_, answer, call, expected) => {
  // The same `Response` is given to every call, which suits only functions that make a single
  // request, as its body cannot be read twice.
  fetchStub.mockResolvedValue(Response.json(answer));
  await expect(call()).resolves.toEqual(expected);
});

describe("a message page", () => {
  // A function, so that each use gets a response whose body is still unread.
  const page = () => Response.json({ messages: [], afterSequence: null });

  test("is asked for once more when the network fails", async () => {
    // The first call fails as a broken connection does and the second brings a page, so the list
    // resolves only if it is loaded again.
    fetchStub.mockRejectedValueOnce(new TypeError("Failed to fetch")).mockResolvedValueOnce(page());
    await expect(listMessages("c", "channel")).resolves.toEqual([]);
  });

  test("is not repeated for a refusal, nor a second time", async () => {
    // A status of 503 is still an answer: it becomes an `HttpError`, not a `TypeError`, and so is
    // passed on after one request.
    fetchStub.mockResolvedValueOnce(new Response(null, { status: 503 }));
    await expect(listMessages("c", "channel")).rejects.toThrow(HttpError);
    expect(fetchStub).toHaveBeenCalledTimes(1);

    fetchStub.mockRejectedValue(new TypeError("Failed to fetch"));
    await expect(listMessages("c", "channel")).rejects.toThrow(TypeError);
    // One request from the refusal above and two from this call, the first attempt and its single
    // repetition, make three.
    expect(fetchStub).toHaveBeenCalledTimes(3);
  });
});

test("the desktop shell reports presence in the client's place", async () => {
  await updateMe({ title: "Lead" }).catch(() => undefined);
  expect(lastRequest().headers.has("x-sarnic-desktop-presence")).toBe(false);

  // The presence state itself is undefined here; a shell that offers these two functions is enough
  // for the header to be sent.
  vi.stubGlobal("pelloraDesktop", { getPresenceState: () => undefined, onPresenceState: () => undefined });
  await updateMe({ title: "Lead" }).catch(() => undefined);
  expect(lastRequest().headers.get("x-sarnic-desktop-presence")).toBe("1");

  // Forgets the requests of `updateMe` but keeps the stub in place, so that the check below counts
  // the heartbeat alone.
  fetchStub.mockClear();
  await sendPresenceHeartbeat();
  expect(fetchStub).not.toHaveBeenCalled();
});

// Without a date the address is that of the built-in mark. With one, the date becomes part of the
// address, its colons written as `%3A`, so another date gives another address.
test("a changed favicon has a new address", () => {
  expect(buildFaviconUrl({ faviconUpdatedAt: null })).toBe("/pellora-mark.svg");
  expect(buildFaviconUrl({ faviconUpdatedAt: "2026-03-01T09:00Z" })).toBe(
    "/api/v1/branding/favicon?v=2026-03-01T09%3A00Z",
  );
});
