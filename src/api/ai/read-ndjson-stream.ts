/*
 * Turns a streamed response into validated events. Chunks are decoded into a buffer, finished
 * lines are cut off it and handed over one at a time, and any failure cancels the rest of the
 * stream.
 */
import type * as z from "zod/mini";
import { HttpError, isAbortError, match } from "../request";

/**
 * Both limits count characters of the decoded string, not bytes. A line of exactly this length
 * still passes.
 */
const maxLineLength = 524_288;
const maxBufferLength = 1_048_576;

/** Hands each line of a newline-delimited JSON answer to the handler, in order, as a validated event. */
export async function readNdjsonStream<T>(
  response: Response,
  record: z.ZodMiniType<T>,
  handleEvent: (event: T) => void,
): Promise<void> {
  if (!response.body) throw new HttpError(502, "STREAM_UNAVAILABLE", "응답 스트림이 없습니다.");

  const reader = response.body.getReader();
  const decoder = new TextDecoder();
  let buffer = "";
  let done = false;
  try {
    while (!done) {
      const chunk = await reader.read();
      done = chunk.done;
      // With `stream` set, the decoder holds back a character cut by the chunk's end; the last
      // call flushes it.
      buffer += decoder.decode(chunk.value, { stream: !done });
      if (buffer.length > maxBufferLength) {
        throw new HttpError(502, "STREAM_BUFFER_TOO_LARGE", "AI 응답 한도를 초과했습니다.");
      }
      const lines = buffer.split("\n");
      // The last piece has no line feed yet, so it waits for the next chunk. At the end it stays
      // in `lines` and is handled as a line.
      buffer = done ? "" : (lines.pop() ?? "");
      for (const line of lines) {
        if (line.trim() === "") continue;
        if (line.length > maxLineLength) {
          throw new HttpError(502, "STREAM_EVENT_TOO_LARGE", "AI 응답 한도를 초과했습니다.");
        }
        handleEvent(match(record, JSON.parse(line), response));
      }
    }
  } catch (error) {
    // A failing cancel is swallowed, so that the first error is the one reported.
    await reader.cancel().catch(() => undefined);
    // Errors of the handler come through here too: an `HttpError` or an abort passes unchanged,
    // any other becomes `INVALID_AI_STREAM`.
    if (error instanceof HttpError || isAbortError(error)) throw error;
    throw new HttpError(502, "INVALID_AI_STREAM", "AI 응답을 해석하지 못했습니다.");
  } finally {
    reader.releaseLock();
  }
}
