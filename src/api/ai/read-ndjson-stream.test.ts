/*
 * Checks how `readNdjsonStream` cuts an answer into lines, where its limits lie and which error
 * each kind of failure ends in. `stream` builds a response from chosen chunks, and `read` runs the
 * reader over it and collects the texts, so a test decides where chunks break and how the answer
 * ends.
 */
import { expect, test, vi } from "vitest";
import * as z from "zod/mini";
import { HttpError } from "../request";
import { readNdjsonStream } from "./read-ndjson-stream";

const Line = z.object({ text: z.string() });

/** An answer that comes in these chunks; after the last it ends, breaks off or stays open until cancelled. */
function stream(chunks: readonly (string | Uint8Array)[], ending: "end" | "stay" | Error = "end") {
  // A copy, because `pull` takes chunks off the front and the caller's array must stay whole.
  const pending = [...chunks];
  const cancelled = vi.fn();
  const body = new ReadableStream({
    async pull(controller) {
      const chunk = pending.shift();
      if (chunk !== undefined) {
        controller.enqueue(typeof chunk === "string" ? new TextEncoder().encode(chunk) : chunk);
      } else if (ending === "end") controller.close();
      else if (ending === "stay") await new Promise(() => undefined);
      else controller.error(ending);
    },
    cancel: cancelled,
  });
  return { response: new Response(body), cancelled };
}

async function read({ response }: ReturnType<typeof stream>, handleLine?: () => void): Promise<string[]> {
  const texts: string[] = [];
  await readNdjsonStream(response, Line, ({ text }) => {
    texts.push(text);
    handleLine?.();
  });
  return texts;
}

/**
 * Builds a valid line of exactly `length` characters: the frame takes 11, so `line(20)` holds 9
 * times "x".
 */
const line = (length: number) => `{"text":"${"x".repeat(length - '{"text":""}'.length)}"}`;

test("delivers every line in order, also the last one without a line feed", async () => {
  // The first chunk holds a line ending in CRLF, an empty line, one of two spaces and the start of
  // "b", which the second chunk completes.
  const texts = await read(stream(['{"text":"a"}\r\n\n  \n{"te', 'xt":"b"}\n{"text":"c"}']));
  expect(texts).toEqual(["a", "b", "c"]);
});

test("puts a character together that two chunks share", async () => {
  // The text before "한" takes 9 bytes, so a cut at 10 leaves the first of its three bytes in one
  // chunk and two in the next.
  const bytes = new TextEncoder().encode('{"text":"한글"}\n');
  expect(await read(stream([bytes.subarray(0, 10), bytes.subarray(10)]))).toEqual(["한글"]);
});

test("accepts the longest line", async () => {
  expect(await read(stream([`${line(524_288)}\n`]))).toHaveLength(1);
});

// Both lengths lie one above their limit. The third and fourth cases differ in that the fourth is
// valid JSON but does not fit `Line`.
test.each([
  { name: "a longer line", chunks: [`${line(524_289)}\n`], code: "STREAM_EVENT_TOO_LARGE" },
  { name: "a line without end", chunks: ["x".repeat(1_048_577)], code: "STREAM_BUFFER_TOO_LARGE" },
  { name: "a line that is not JSON", chunks: ["<html>\n"], code: "INVALID_AI_STREAM" },
  { name: "an unknown event", chunks: ['{"txt":"a"}\n'], code: "INVALID_AI_STREAM" },
])("refuses $name", async ({ chunks, code }) => {
  vi.stubGlobal("reportError", () => {});
  // With "stay" the answer never ends by itself, so the rejection must come from the content.
  await expect(read(stream(chunks, "stay"))).rejects.toMatchObject({ name: "HttpError", status: 502, code });
});

test("tells a broken connection from an end, and an abort from both", async () => {
  const broken = stream(['{"text":"a"}\n'], new TypeError("network error"));
  await expect(read(broken)).rejects.toMatchObject({ code: "INVALID_AI_STREAM" });
  const aborted = stream(['{"text":"a"}\n'], new DOMException("The person has left", "AbortError"));
  await expect(read(aborted)).rejects.toMatchObject({ name: "AbortError" });
});

test("an error of the handler passes and ends the answer", async () => {
  const answer = stream(['{"text":"a"}\n{"text":"b"}\n'], "stay");
  const failure = new HttpError(502, "USAGE_LIMIT", "The limit is reached");
  const stop = vi.fn(() => {
    throw failure;
  });
  await expect(read(answer, stop)).rejects.toBe(failure);
  // Both lines arrive in one chunk, so a single call shows that the second was dropped.
  expect(stop).toHaveBeenCalledOnce();
  expect(answer.cancelled).toHaveBeenCalled();
});
