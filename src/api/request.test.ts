import { serve } from "@hono/node-server";
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import * as z from "zod/mini";
import { readNdjsonStream } from "./ai/read-ndjson-stream";
import { apiRequest, encodeBase64, get, HttpError, post, postFile, send, url } from "./request";

let answer: (request: Request) => Response | Promise<Response>;
const handle = vi.fn((request: Request) => answer(request));
let server: ReturnType<typeof serve>;

beforeAll(async () => {
  const port = await new Promise<number>((resolve) => {
    server = serve({ fetch: handle, port: 0, hostname: "127.0.0.1" }, (info) => resolve(info.port));
  });
  // A page resolves paths against its own address.
  const send = globalThis.fetch;
  vi.stubGlobal("fetch", (path: string, options: RequestInit) =>
    send(new URL(path, `http://127.0.0.1:${port}`), options),
  );
});

beforeEach(() => {
  handle.mockClear();
});

afterAll(() => {
  vi.unstubAllGlobals();
  server.close();
});

describe("requests", () => {
  const error = { code: "TAKEN", message: "That name is taken" };

  test.each([
    {
      name: "the server's own error",
      response: () => Response.json({ error: { ...error, requestId: "r1" } }, { status: 409 }),
      expected: { status: 409, ...error },
    },
    {
      name: "an error without a request id",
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
    const failure = await apiRequest("/api/v1/teams").catch((reason: unknown) => reason);
    expect(failure).toBeInstanceOf(HttpError);
    expect(failure).toMatchObject(expected);
  });

  test("an empty answer is enough only where nothing is read", async () => {
    answer = () => new Response(null, { status: 204 });
    await expect(send("DELETE", "/api/v1/session")).resolves.toBeUndefined();
    await expect(get(z.object({}), "/api/v1/session")).rejects.toThrow(SyntaxError);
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
    expect(await postFile(record, "/api/v1/x", file)).toEqual({
      type: "application/octet-stream",
      name: encodeURIComponent("회의 기록.txt"),
      body: "내용",
    });
  });

  test("an id can neither add segments to a path nor climb out of it", async () => {
    expect(url`/api/v1/channels/${"a/b?c"}/join`).toBe("/api/v1/channels/a%2Fb%3Fc/join");
    await expect(send("DELETE", url`/api/v1/channels/${".."}/membership`)).rejects.toThrow("dots");
    expect(handle).not.toHaveBeenCalled();
  });

  test("base64 has no seams between its slices", () => {
    const bytes = Uint8Array.from({ length: 100_000 }, (_, index) => (index * 7) % 256);
    const characters = Array.from(bytes, (byte) => String.fromCharCode(byte)).join("");
    expect(atob(encodeBase64(bytes))).toBe(characters);
  });
});

describe("streams", () => {
  const Line = z.object({ text: z.string() });

  /** Sends the chunks one by one; after the last the answer ends, breaks off or stays open until cancelled. */
  function stream(chunks: readonly (string | Uint8Array)[], ending: "end" | "break" | "stay" = "end") {
    const pending = [...chunks];
    const cancelled = vi.fn();
    answer = () =>
      new Response(
        new ReadableStream({
          async pull(controller) {
            await new Promise((resolve) => setTimeout(resolve, 10));
            const chunk = pending.shift();
            if (chunk !== undefined) {
              controller.enqueue(typeof chunk === "string" ? new TextEncoder().encode(chunk) : chunk);
            } else if (ending === "end") controller.close();
            else if (ending === "break") controller.error(new Error("The connection broke"));
            else await new Promise(() => undefined);
          },
          cancel: cancelled,
        }),
      );
    return cancelled;
  }

  async function read(handleLine?: (text: string) => void, signal?: AbortSignal): Promise<string[]> {
    const texts: string[] = [];
    await readNdjsonStream(await apiRequest("/api/v1/stream", { signal }), Line, ({ text }) => {
      texts.push(text);
      handleLine?.(text);
    });
    return texts;
  }

  const line = (length: number) => `{"text":"${"x".repeat(length - '{"text":""}'.length)}"}`;

  test("delivers every line in order, also the last one without a line feed", async () => {
    stream(['{"text":"a"}\r\n\n  \n{"te', 'xt":"b"}\n{"text":"c"}']);
    expect(await read()).toEqual(["a", "b", "c"]);
  });

  test("puts a character together that two chunks share", async () => {
    const bytes = new TextEncoder().encode('{"text":"한글"}\n');
    stream([bytes.subarray(0, 10), bytes.subarray(10)]);
    expect(await read()).toEqual(["한글"]);
  });

  test("accepts the longest line", async () => {
    stream([`${line(524_288)}\n`]);
    expect(await read()).toHaveLength(1);
  });

  test.each([
    { name: "a longer line", chunks: [`${line(524_289)}\n`], code: "STREAM_EVENT_TOO_LARGE" },
    { name: "a line without end", chunks: ["x".repeat(1_048_577)], code: "STREAM_BUFFER_TOO_LARGE" },
    { name: "a line that is not JSON", chunks: ["<html>\n"], code: "INVALID_AI_STREAM" },
    { name: "an unknown event", chunks: ['{"txt":"a"}\n'], code: "INVALID_AI_STREAM" },
  ])("refuses $name", async ({ chunks, code }) => {
    stream(chunks, "stay");
    await expect(read()).rejects.toMatchObject({ name: "HttpError", status: 502, code });
  });

  test("tells a broken connection from an end", async () => {
    vi.spyOn(console, "error").mockImplementationOnce(() => undefined);
    stream(['{"text":"a"}\n'], "break");
    await expect(read()).rejects.toMatchObject({ code: "INVALID_AI_STREAM" });
  });

  test("an abort stays an abort", async () => {
    stream(['{"text":"a"}\n'], "stay");
    const controller = new AbortController();
    await expect(read(() => controller.abort(), controller.signal)).rejects.toMatchObject({
      name: "AbortError",
    });
  });

  test("an error of the handler passes and ends the answer", async () => {
    const cancelled = stream(['{"text":"a"}\n{"text":"b"}\n'], "stay");
    const failure = new HttpError(502, "USAGE_LIMIT", "The limit is reached");
    const stop = vi.fn(() => {
      throw failure;
    });
    await expect(read(stop)).rejects.toBe(failure);
    expect(stop).toHaveBeenCalledOnce();
    await vi.waitFor(() => expect(cancelled).toHaveBeenCalled());
  });
});
