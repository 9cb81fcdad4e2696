/*
 * Gets summaries of a range of messages and steers those of attachments. The first kind arrives
 * over a stream that mixes progress, results and errors; the second is a plain request whose
 * answer is unwrapped to its `summary`.
 */
import {
  type LocalAiProgress,
  type LocalAiSelectionRequest,
  LocalAiStreamEvent,
  type LocalAiSummaryResult,
} from "../../contracts/ai/summaries";
import { AttachmentAiSummaryResult } from "../../contracts/attachments";
import { apiRequest, HttpError, post, url } from "../request";
import { readNdjsonStream } from "./read-ndjson-stream";

/** Summarises the messages between two and answers with the summary once the stream has brought it. */
export async function streamLocalAiSelectionSummary(
  { channelId, startMessageId, endMessageId }: LocalAiSelectionRequest,
  onProgress: (progress: LocalAiProgress) => void,
  signal?: AbortSignal,
): Promise<LocalAiSummaryResult> {
  const response = await apiRequest(url`/api/v1/channels/${channelId}/local-ai/selection-summary`, {
    method: "POST",
    body: JSON.stringify({ channelId, startMessageId, endMessageId }),
    signal,
  });
  // Gathers the results until the stream has ended, since a later one replaces an earlier one.
  const results: LocalAiSummaryResult[] = [];
  // An event of another type, such as a heartbeat, matches none of the checks and is passed over.
  await readNdjsonStream(response, LocalAiStreamEvent, (event) => {
    if (event.type === "progress") onProgress(event.progress);
    if (event.type === "result") results.push(event.result);
    if (event.type === "error") throw new HttpError(502, event.code, event.message);
  });
  const result = results.at(-1);
  // A stream can end without an error and still bring no result, for instance after progress
  // alone. The call then fails, so a caller that gets an answer has a summary.
  if (!result) throw new HttpError(502, "AI_RESULT_MISSING", "AI 결과가 없습니다.");
  return result;
}

export const retryAttachmentAiSummary = async (attachmentId: string) =>
  (await post(AttachmentAiSummaryResult, url`/api/v1/attachments/${attachmentId}/ai-summary/retry`)).summary;

/**
 * Cancelling also answers with a summary record, as a retry does, so both can update the same
 * view.
 */
export const cancelAttachmentAiSummary = async (attachmentId: string) =>
  (await post(AttachmentAiSummaryResult, url`/api/v1/attachments/${attachmentId}/ai-summary/cancel`)).summary;
