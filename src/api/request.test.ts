/*
 * Runs the request helpers against a real HTTP server on this machine, so that statuses, headers
 * and bodies pass through an actual connection. Each test that needs an answer sets `answer`
 * first; `handle` calls it for every request and records the call. The server and the replaced
 * `fetch` are shared by all tests, from `beforeAll` to `afterAll`.
 */
import { serve } from "@hono/node-server";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import * as z from "zod/mini";
import { postFile } from "./files";
import { apiRequest, encodeBase64, get, HttpError, post, send, url } from "./request";

// Only browsers can tell how far an upload has come.
vi.mock("./upload", () => ({
  upload: (path: string, options: RequestInit) => fetch(path, options),
}));

let answer: (request: Request) => Response | Promise<Response>;
/**
 * Looks `answer` up on each request, so a test can exchange it while the server keeps running.
 */
const handle = vi.fn((request: Request) => answer(request));
let server: ReturnType<typeof serve>;

beforeAll(async () => {
  const port = await new Promise<number>((resolve) => {
    // Port 0 lets the system choose a free port; it is known only once the server listens, hence
    // the promise.
    server = serve({ fetch: handle, port: 0, hostname: "127.0.0.1" }, (info) => resolve(info.port));
  });
  // A page resolves paths against its own address.
  const send = globalThis.fetch;
  // Calls the `fetch` saved before the stub was set; calling the global one here would never end.
  vi.stubGlobal("fetch", (path: string, options: RequestInit) =>
    send(new URL(path, `http://127.0.0.1:${port}`), options),
  );
});

beforeEach(() => {
  // Clears the recorded requests only, as one test checks that none arrived.
  handle.mockClear();
});

afterAll(() => {
  vi.unstubAllGlobals();
  server.close();
});

const error = { code: "TAKEN", message: "That name is taken" };

test.each([
  {
    name: "the server's own error",
    response: () => Response.json({ error: { ...error, requestId: "r1" } }, { status: 409 }),
    expected: { status: 409, ...error },
  },
  {
    name: "an error without a request id",
    // Without `requestId` the body does not count as the server's own error, so its code and
    // message give way to the general ones.
    response: () => Response.json({ error }, { status: 409 }),
    expected: { status: 409, code: "HTTP_ERROR", message: "Request failed with 409" },
  },
  {
    name: "a proxy's page",
    response: () => new Response("<h1>Bad gateway</h1>", { status: 502 }),
    expected: { status: 502, code: "HTTP_ERROR", message: "Request failed with 502" },
  },
])("fails with $name", async ({ response, expected }) => {
  answer = response;
  // The rejection is turned into a value, so that both its class and its fields can be checked.
  const failure = await apiRequest("/api/v1/teams").catch((reason: unknown) => reason);
  expect(failure).toBeInstanceOf(HttpError);
  expect(failure).toMatchObject(expected);
});

test("an empty answer is enough only where nothing is read", async () => {
  answer = () => new Response(null, { status: 204 });
  await expect(send("DELETE", "/api/v1/session")).resolves.toBeUndefined();
  // An empty body is not valid JSON, so reading a record from it fails with a `SyntaxError`.
  await expect(get(z.object({}), "/api/v1/session")).rejects.toThrow(SyntaxError);
});

test("an answer that is not as agreed fails, and is reported by its field without what it says", async () => {
  const report = vi.fn();
  vi.stubGlobal("reportError", report);
  // The second text is a list instead of a string, so the report names `messages.1.text`. The
  // pattern below ends right after the kind of error, which leaves no room for the value.
  answer = () => Response.json({ messages: [{ text: "hello" }, { text: ["a secret"] }] });
  const record = z.object({ messages: z.array(z.object({ text: z.string() })) });
  await expect(get(record, "/api/v1/search", { query: { q: "a secret" } })).rejects.toThrow();
  expect(report).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      message: expect.stringMatching(
        /\/search does not match its record: messages\.1\.text \(invalid_type\)$/,
      ),
    }),
  );
});

test("JSON and files arrive with their own headers", async () => {
  const record = z.object({ type: z.nullable(z.string()), name: z.nullable(z.string()), body: z.string() });
  answer = async (request) =>
    Response.json({
      type: request.headers.get("content-type"),
      name: request.headers.get("x-file-name"),
      body: await request.text(),
    });
  const file = new File(["내용"], "회의 기록.txt");

  expect(await get(record, "/api/v1/x")).toEqual({ type: null, name: null, body: "" });
  expect(await post(record, "/api/v1/x", { a: 1 })).toMatchObject({
    type: "application/json",
    body: '{"a":1}',
  });
  // A header cannot carry Korean letters, so the name arrives percent-encoded, while the content
  // stays as it was.
  expect(await postFile(record, "/api/v1/x", file)).toEqual({
    type: "application/octet-stream",
    name: encodeURIComponent("회의 기록.txt"),
    body: "내용",
  });
});

test("an id can neither add segments to a path nor climb out of it", async () => {
  expect(url`/api/v1/channels/${"a/b?c"}/join`).toBe("/api/v1/channels/a%2Fb%3Fc/join");
  // Percent-encoding leaves dots alone, and `..` would turn this path into `/api/v1/membership`.
  // The call has to reject before anything is sent.
  await expect(send("DELETE", url`/api/v1/channels/${".."}/membership`)).rejects.toThrow("dots");
  expect(handle).not.toHaveBeenCalled();
});

test("base64 has no seams between its slices", () => {
  // Long enough to need several slices, and with every byte value, since steps of 7 reach all 256.
  // A slice encoded apart with a length not divisible by 3 would leave padding in the middle.
  const bytes = Uint8Array.from({ length: 100_000 }, (_, index) => (index * 7) % 256);
  const characters = Array.from(bytes, (byte) => String.fromCharCode(byte)).join("");
  expect(atob(encodeBase64(bytes))).toBe(characters);
});

test("a silent server is given up by those who see nothing without it or only read, and not where something changes", async () => {
  // Every time limit counts as run out from the start, so a request that has one fails at once.
  vi.spyOn(AbortSignal, "timeout").mockImplementation(() =>
    AbortSignal.abort(new DOMException("", "TimeoutError")),
  );
  answer = () => Response.json({});
  const { signal } = new AbortController();
  for (const asked of [
    apiRequest("/api/v1/teams/other/switch", { method: "POST", audience: "anybody" }),
    get(z.object({}), "/api/v1/teams", { signal }),
  ])
    await expect(asked).rejects.toThrow(expect.objectContaining({ name: "TimeoutError" }));
  // A change with only the caller's signal has no time limit, so it succeeds although each limit
  // has run out.
  await send("POST", "/api/v1/teams", {}, { signal });
  vi.restoreAllMocks();
});
