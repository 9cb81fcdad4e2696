import {
  GoogleConsent,
  type ImapAccountRequest,
  MailAccountList,
  type MailAccountUpdate,
  type MailActionRequest,
  type MailAiRequest,
  MailAiResult,
  MailColleagueList,
  MailCreated,
  MailDraft,
  MailDraftList,
  type MailDraftSave,
  MailEventList,
  type MailFolderRequest,
  MailLocation,
  MailMessage,
  MailOperationList,
  type MailSendRequest,
  MailThreadMessages,
  MailThreadPage,
  type MailThreadQuery,
  MailUpload,
} from "../contracts/mail";
import { postFile } from "./files";
import { apiRequest, get, match, post, put, send, url } from "./request";

const root = "/api/v1/mail";
const notReadyYet = 202;
/** Whoever goes to another team has their mail there, too: nothing that is under way may end with the team. */
const inAnyTeam = { audience: "person" } as const;

/** The person's own mailboxes. What changes a mailbox is answered with the id of an operation that follows later. */
export const mailApi = {
  accounts: (signal?: AbortSignal) => get(MailAccountList, `${root}/accounts`, { ...inAnyTeam, signal }),

  connectImap: (account: ImapAccountRequest) =>
    post(MailCreated, `${root}/accounts/imap`, account, inAnyTeam),

  authorizeGoogle: () => post(GoogleConsent, `${root}/google/authorize`, {}, inAnyTeam),

  updateAccount: (accountId: string, changes: MailAccountUpdate) =>
    send("PATCH", url`/api/v1/mail/accounts/${accountId}`, changes, inAnyTeam),

  /** Takes the copies of its mails away; the mailbox itself stays as it is. */
  disconnect: (accountId: string) =>
    send("DELETE", url`/api/v1/mail/accounts/${accountId}`, undefined, inAnyTeam),

  sync: (accountId: string) => send("POST", url`/api/v1/mail/accounts/${accountId}/sync`, {}, inAnyTeam),

  /** Has the server fetch the 30 days before those that it has. */
  older: (accountId: string) => send("POST", url`/api/v1/mail/accounts/${accountId}/older`, {}, inAnyTeam),

  list: ({ accountId, folder, q, unread, cursor }: MailThreadQuery, signal?: AbortSignal) =>
    get(MailThreadPage, `${root}/threads`, {
      ...inAnyTeam,
      query: { accountId, folder, q, unread, cursor },
      signal,
    }),

  thread: (accountId: string, threadId: string, signal?: AbortSignal) =>
    get(MailThreadMessages, `${root}/thread`, { ...inAnyTeam, query: { accountId, threadId }, signal }),

  /** A mail with its bodies; nothing while the server still fetches them. */
  async body(messageId: string, signal?: AbortSignal): Promise<MailMessage | undefined> {
    const response = await apiRequest(url`/api/v1/mail/messages/${messageId}`, {
      ...inAnyTeam,
      signal: signal ?? null,
    });
    return response.status === notReadyYet ? undefined : match(MailMessage, await response.json(), response);
  },

  /** Has the server fetch the bodies again. */
  retryBody: (messageId: string) =>
    send("POST", url`/api/v1/mail/messages/${messageId}/retry`, {}, inAnyTeam),

  /** Whether an attachment can be downloaded; asking has the server fetch it, with `retry` once more. */
  async attachmentReady(
    messageId: string,
    attachmentId: string,
    retry: boolean,
    signal: AbortSignal,
  ): Promise<boolean> {
    const path = url`/api/v1/mail/messages/${messageId}/attachments/${attachmentId}`;
    const response = await apiRequest(`${path}?prepare=1${retry ? "&retry=1" : ""}`, {
      ...inAnyTeam,
      signal,
    });
    return response.status !== notReadyYet;
  },

  action: (request: MailActionRequest) => post(MailCreated, `${root}/actions`, request, inAnyTeam),

  folder: (request: MailFolderRequest) => send("POST", `${root}/folders`, request, inAnyTeam),

  drafts: (signal?: AbortSignal) => get(MailDraftList, `${root}/drafts`, { ...inAnyTeam, signal }),

  saveDraft: (draft: MailDraftSave) => put(MailDraft, `${root}/drafts`, draft, inAnyTeam),

  deleteDraft: (draftId: string) => send("DELETE", url`/api/v1/mail/drafts/${draftId}`, undefined, inAnyTeam),

  /** Sends a draft as it was last saved. Whoever tries again keeps the request's id: no mail goes out twice. */
  send: ({ id: draftId, revision }: Pick<MailDraft, "id" | "revision">, requestId: string) =>
    post(MailCreated, `${root}/send`, { draftId, revision, requestId } satisfies MailSendRequest, inAnyTeam),

  /** How far these operations are; without ids, those that the person's outbox shows. */
  operations: (ids?: readonly string[], signal?: AbortSignal) =>
    get(MailOperationList, `${root}/operations`, { ...inAnyTeam, query: { ids: ids?.join(",") }, signal }),

  /** Members of the organisation whom the text may mean. */
  recipients: (q: string, signal?: AbortSignal) =>
    get(MailColleagueList, `${root}/recipients`, { query: { q }, signal }),

  /** Uploads a file for a draft of the account. */
  upload: (accountId: string, file: File) =>
    postFile(MailUpload, url`/api/v1/mail/accounts/${accountId}/attachments`, file, inAnyTeam),

  location: (messageId: string, signal?: AbortSignal) =>
    get(MailLocation, url`/api/v1/mail/messages/${messageId}/location`, { ...inAnyTeam, signal }),

  /** Has the assistant read a mail. */
  assist: (messageId: string, request: MailAiRequest, signal: AbortSignal) =>
    post(MailAiResult, url`/api/v1/mail/messages/${messageId}/ai`, request, { signal }),

  /** The mails that have arrived after a cursor. */
  events: (after: number | null, signal?: AbortSignal) =>
    get(MailEventList, `${root}/events`, { ...inAnyTeam, query: { after }, signal }),
};
