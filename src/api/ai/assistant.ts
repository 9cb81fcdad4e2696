/*
 * Reads and deletes the assistant's history in a channel, puts questions to it and searches its
 * files. History and search go through the plain request helpers, while an answer to a question is
 * read line by line from an open response.
 */
import type * as z from "zod/mini";
import {
  type AssistantFileSearchRequest,
  AssistantHistory,
  type AssistantQuestionRequest,
  AssistantStreamEvent,
} from "../../contracts/ai/assistant";
import { FileSearchResultList } from "../../contracts/search";
import { apiRequest, get, HttpError, post, send, url } from "../request";
import { readNdjsonStream } from "./read-ndjson-stream";

// The channel paths of the assistant take direct conversations too.

export const getAiAssistantHistory = (channelId: string, limit = 30) =>
  get(AssistantHistory, url`/api/v1/channels/${channelId}/ai-assistant/history`, { query: { limit } });

/**
 * Names no turn, so it addresses the channel's whole history.
 */
export const deleteAiAssistantHistory = (channelId: string) =>
  send("DELETE", url`/api/v1/channels/${channelId}/ai-assistant/history`);

export const deleteAiAssistantTurn = (channelId: string, turnId: string) =>
  send("DELETE", url`/api/v1/channels/${channelId}/ai-assistant/history/${turnId}`);

/** Hands over every event of the answer as it comes; an `error` event then also fails the call. */
export async function streamAiAssistantAnswer(
  channelId: string,
  question: z.input<typeof AssistantQuestionRequest>,
  onEvent: (event: AssistantStreamEvent) => void,
  signal?: AbortSignal,
): Promise<void> {
  // Uses `apiRequest` and not `post`, because the body has to stay unread for the stream reader.
  const response = await apiRequest(url`/api/v1/channels/${channelId}/ai-assistant/questions`, {
    method: "POST",
    body: JSON.stringify(question),
    signal,
  });
  await readNdjsonStream(response, AssistantStreamEvent, (event) => {
    onEvent(event);
    // Thrown after `onEvent`, so the caller has already seen the event. The throw also ends the
    // reading, and later lines are not delivered.
    if (event.type === "error") throw new HttpError(502, event.code, event.message);
  });
}

export const searchAiAssistantFiles = (
  channelId: string,
  search: z.input<typeof AssistantFileSearchRequest>,
  signal?: AbortSignal,
) =>
  post(FileSearchResultList, url`/api/v1/channels/${channelId}/ai-assistant/files/search`, search, {
    signal,
  });
