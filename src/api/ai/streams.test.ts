/*
 * Runs the assistant's answer and the selection summary against a stubbed `fetch`, so that path,
 * body, stream reading and error handling are tested together. Each call needs its own
 * `answerWith` first, because the body of a response can be read only once.
 */
import { afterEach, expect, test, vi } from "vitest";
import { streamAiAssistantAnswer } from "./assistant";
import { streamLocalAiSelectionSummary } from "./summaries";

const fetchStub = vi.fn<(path: string, options: RequestInit) => Promise<Response>>();

afterEach(() => {
  vi.unstubAllGlobals();
});

function answerWith(...events: unknown[]): void {
  // Joins the events with line feeds but puts none after the last, so the reader must also deliver
  // an unclosed line.
  fetchStub.mockResolvedValue(new Response(events.map((event) => JSON.stringify(event)).join("\n")));
  vi.stubGlobal("fetch", fetchStub);
}

const at = "2026-03-01T09:00:00Z";
const heartbeat = { type: "heartbeat", at };
const failure = { type: "error", code: "AI_BUSY", message: "Try again later" };
/**
 * The slash in the id shows whether paths are escaped: "c/1" has to arrive as "c%2F1".
 */
const selection = { channelId: "c/1", startMessageId: "a", endMessageId: "b" };
const progress = {
  requestId: "6f2d0c1e-7a1b-4f0e-9a53-0d6f1f6a7b21",
  phase: "summarizing",
  completedChunks: 1,
  totalChunks: 2,
};
const summary = {
  schemaVersion: 1,
  channelId: "c/1",
  modelId: "m",
  from: at,
  to: at,
  generatedAt: at,
  contextGeneratedAt: at,
  truncated: false,
  inputMessageCount: 2,
  chunkCount: 1,
  durationMs: 5,
  summary: { highlights: [], decisions: [], actionItems: [], openQuestions: [] },
  sources: [],
};

test("an answer hands over every event, the failure too before it fails the call", async () => {
  const question = { question: "?", from: at, to: "2026-03-02T09:00:00Z" };
  const onEvent = vi.fn();

  answerWith(heartbeat);
  await streamAiAssistantAnswer("c/1", question, onEvent);
  expect(onEvent.mock.calls).toEqual([[heartbeat]]);
  expect(fetchStub).toHaveBeenLastCalledWith(
    "/api/v1/channels/c%2F1/ai-assistant/questions",
    expect.objectContaining({ method: "POST", body: JSON.stringify(question) }),
  );

  // The heartbeat behind the failure must not reach the handler.
  answerWith(failure, heartbeat);
  await expect(streamAiAssistantAnswer("c", question, onEvent)).rejects.toMatchObject({
    status: 502,
    code: "AI_BUSY",
    message: "Try again later",
  });
  // The mock still holds the call of the first answer, hence two entries: one heartbeat from there
  // and the failure from here.
  expect(onEvent.mock.calls).toEqual([[heartbeat], [failure]]);
});

test("a summary is the last result of its stream", async () => {
  const onProgress = vi.fn();
  // Two results that differ only in `chunkCount`, 1 and then 2, show which one wins.
  answerWith(
    heartbeat,
    { type: "progress", progress },
    { type: "result", result: summary },
    {
      type: "result",
      result: { ...summary, chunkCount: 2 },
    },
  );
  await expect(streamLocalAiSelectionSummary(selection, onProgress)).resolves.toEqual({
    ...summary,
    chunkCount: 2,
  });
  // Only the inner `progress` object is handed over; the heartbeat and the results cause no call.
  expect(onProgress.mock.calls).toEqual([[progress]]);
});

// The first stream ends properly but without a result; the second carries its own error code,
// which must come through unchanged.
test.each([
  ["brings no result", { type: "progress", progress }, "AI_RESULT_MISSING"],
  ["reports a failure", failure, "AI_BUSY"],
])("a summary fails when its stream %s", async (_name, event, code) => {
  answerWith(event);
  await expect(streamLocalAiSelectionSummary(selection, () => undefined)).rejects.toMatchObject({
    status: 502,
    code,
  });
});
