import type * as z from "zod";
import {
  type AiWritingRequest,
  AiWritingResult,
  type AssistantFileSearchRequest,
  AssistantHistory,
  type AssistantQuestionRequest,
  type ExternalConnectorKind,
  type LocalAiSelectionRequest,
  type LocalAiSummaryResult,
} from "../contracts/ai-answers";
import { TodayBriefing, type TodayItemStatus } from "../contracts/ai-schedules";
import { LocalAiSettings } from "../contracts/ai-settings";
import { AssistantStreamEvent, type LocalAiProgress, LocalAiStreamEvent } from "../contracts/ai-streams";
import {
  AiMemory,
  AiMemoryList,
  type AiMemoryUpdate,
  AuthorizationUrl,
  CalendarConnectionList,
  type CloudProvider,
  MeetingPrepJob,
  MeetingPrepJobRef,
  type MeetingPrepRequest,
  type MemoryCandidate,
  MemoryImport,
  MemoryImportList,
  type MemorySource,
} from "../contracts/calendar";
import {
  ConnectorFolderPage,
  ConnectorSyncRoot,
  ConnectorSyncRootList,
  ExternalConnectionList,
} from "../contracts/connectors";
import { FileSearchResultList } from "../contracts/reading";
import { apiRequest, get, HttpError, patch, post, readNdjsonStream, send, url } from "./request";

export const getLocalAiSettings = () => get(LocalAiSettings, "/api/v1/local-ai/settings");

// The assistant; its channel paths take direct conversations too

export const getAiAssistantHistory = (channelId: string, limit = 30) =>
  get(AssistantHistory, url`/api/v1/channels/${channelId}/ai-assistant/history`, { query: { limit } });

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
  const response = await apiRequest(url`/api/v1/channels/${channelId}/ai-assistant/questions`, {
    method: "POST",
    body: JSON.stringify(question),
    signal,
  });
  await readNdjsonStream(response, AssistantStreamEvent, (event) => {
    onEvent(event);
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

/** Writes or rewrites a message and answers with the proposed text. */
export const generateAiWriting = (
  conversationId: string,
  request: z.input<typeof AiWritingRequest>,
  signal?: AbortSignal,
) => post(AiWritingResult, url`/api/v1/conversations/${conversationId}/ai-writing`, request, { signal });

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
  const results: LocalAiSummaryResult[] = [];
  await readNdjsonStream(response, LocalAiStreamEvent, (event) => {
    if (event.type === "progress") onProgress(event.progress);
    if (event.type === "result") results.push(event.result);
    if (event.type === "error") throw new HttpError(502, event.code, event.message);
  });
  const result = results.at(-1);
  if (!result) throw new HttpError(502, "AI_RESULT_MISSING", "AI 결과가 없습니다.");
  return result;
}

// The Today view and meeting preparation

/** With `refresh`, the server first rebuilds the view from the latest work items. */
export const getAiToday = (refresh = false) =>
  refresh ? post(TodayBriefing, "/api/v1/ai/today") : get(TodayBriefing, "/api/v1/ai/today");

export const updateAiTodayItem = (itemId: string, status: TodayItemStatus) =>
  patch(TodayBriefing, url`/api/v1/ai/today/items/${itemId}`, { status });

export const createAiMeetingPrepJob = (request: MeetingPrepRequest) =>
  post(MeetingPrepJobRef, "/api/v1/ai/meeting-prep", request);

export const getAiMeetingPrepJob = (jobId: string) =>
  get(MeetingPrepJob, url`/api/v1/ai/meeting-prep/${jobId}`);

// Private memory

export const listAiMemoryImports = async () =>
  (await get(MemoryImportList, "/api/v1/ai/memory-imports")).imports;

export const createAiMemoryImport = (source: MemorySource, text: string) =>
  post(MemoryImport, "/api/v1/ai/memory-imports", { source, text });

/** Saves the selected candidates as reviewed and answers with the memories made of them. */
export const confirmAiMemoryImport = async (importId: string, candidates: readonly MemoryCandidate[]) => {
  const path = url`/api/v1/ai/memory-imports/${importId}/confirm`;
  return (await post(AiMemoryList, path, { candidates })).memories;
};

export const deleteAiMemoryImport = (importId: string) =>
  send("DELETE", url`/api/v1/ai/memory-imports/${importId}`);

export const listAiMemories = async () => (await get(AiMemoryList, "/api/v1/ai/memories")).memories;

export const updateAiMemory = (memoryId: string, memory: AiMemoryUpdate) =>
  patch(AiMemory, url`/api/v1/ai/memories/${memoryId}`, memory);

export const deleteAiMemory = (memoryId: string) => send("DELETE", url`/api/v1/ai/memories/${memoryId}`);

// Calendar connections

export const getAiCalendarConnections = () => get(CalendarConnectionList, "/api/v1/ai/calendar/connections");

/** Answers with the address of the provider's consent page. */
export const authorizeAiCalendar = async (provider: CloudProvider, accessMode: "read" | "write" = "read") =>
  (await post(AuthorizationUrl, url`/api/v1/ai/calendar/${provider}/authorize`, { accessMode }))
    .authorizationUrl;

export const deleteAiCalendarConnection = (provider: CloudProvider) =>
  send("DELETE", url`/api/v1/ai/calendar/${provider}`);

// Connected drives and mailboxes

export const listAiConnectorAccounts = async () =>
  (await get(ExternalConnectionList, "/api/v1/ai/connectors/accounts")).connections;

/** Answers with the address of the provider's consent page. */
export const startAiConnectorOauth = async (connector: ExternalConnectorKind) =>
  (await post(AuthorizationUrl, url`/api/v1/ai/connectors/${connector}/oauth/start`)).authorizationUrl;

/** Lets the assistant read a Gmail account that is already linked for personal mail. */
export const connectAiGmailMailbox = (accountId: string) =>
  send("POST", "/api/v1/ai/connectors/gmail/mailbox", { accountId });

export const listAiConnectorFolders = async (connector: ExternalConnectorKind, search: string) => {
  const path = url`/api/v1/ai/connectors/${connector}/folders`;
  return (await get(ConnectorFolderPage, path, { query: { q: search } })).folders;
};

export const listAiConnectorRoots = async (connector: ExternalConnectorKind) =>
  (await get(ConnectorSyncRootList, url`/api/v1/ai/connectors/${connector}/roots`)).roots;

/** Has a folder indexed; without a number of days the server takes its own. */
export const createAiConnectorRoot = (
  connector: ExternalConnectorKind,
  folderId: string,
  windowDays?: number,
) =>
  post(ConnectorSyncRoot, url`/api/v1/ai/connectors/${connector}/roots`, {
    folderId,
    windowDays: windowDays || undefined,
  });

export const syncAiConnectorRoot = (connector: ExternalConnectorKind, rootId: string) =>
  send("POST", url`/api/v1/ai/connectors/${connector}/roots/${rootId}/sync`);

export const deleteAiConnectorRoot = (connector: ExternalConnectorKind, rootId: string) =>
  send("DELETE", url`/api/v1/ai/connectors/${connector}/roots/${rootId}`);

/** Disconnects the service and deletes what was indexed from it. */
export const deleteAiConnector = (connector: ExternalConnectorKind) =>
  send("DELETE", url`/api/v1/ai/connectors/${connector}`);
