/*
 * Checks merging at its limit of fifty, where a repeated answer and a dropped one meet.
 */
import { expect, test } from "vitest";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { mergeResponses } from "./responses";

const aResponse = (text: string, createdAt: string, invocationId = text) =>
  ({ text, createdAt, invocationId }) as SlashCommandResponse;

test("keeps the newest fifty answers, each once", () => {
  const older = Array.from({ length: 50 }, (_, index) =>
    aResponse(`${index}`, `2026-03-02T01:${10 + index}Z`),
  );
  // Of 52 answers, "again" shares invocation "10" and time 01:20 with an older one and replaces
  // it; of the 51 left, "0" falls off the front.
  const merged = mergeResponses(older, [
    aResponse("newest", "2026-03-02T02:00Z"),
    aResponse("again", "2026-03-02T01:20Z", "10"),
  ]);
  expect([merged.length, merged[0]?.text, merged[9]?.text, merged.at(-1)?.text]).toEqual([
    50,
    "1",
    "again",
    "newest",
  ]);
});
