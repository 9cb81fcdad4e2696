import * as z from "zod/mini";
import {
  Count,
  checked,
  integer,
  list,
  OffsetDateTime,
  oneOf,
  Port,
  shownName,
  text,
  trimmedText,
} from "./fields";

/** Text that ends up in the header of a mail, where a line break would begin another one. */
// @__NO_SIDE_EFFECTS__
function singleLineText(minLength: number, maxLength: number) {
  return checked(
    trimmedText(minLength, maxLength),
    z.refine((value) => !/[\r\n\0]/.test(value), "줄바꿈은 사용할 수 없습니다."),
  );
}

/** What a folder is for; `custom` is one that the person has made. */
export const MailFolderKind = oneOf(["inbox", "sent", "drafts", "spam", "trash", "archive", "all", "custom"]);
export type MailFolderKind = z.infer<typeof MailFolderKind>;

/** A folder, or with Google a label, of one account. */
export const MailFolder = z.object({
  id: z.string(),
  name: z.string(),
  kind: MailFolderKind,
  delimiter: z.nullable(z.string()),
  unread: Count,
  /** Whether it can be opened and hold mails. */
  selectable: z.boolean(),
});
export type MailFolder = z.infer<typeof MailFolder>;

/** How far the server has come with copying the mails' bodies; it tries the failed ones again. */
const MailContentSync = z.object({ total: Count, saved: Count, failed: Count });

/** A mailbox that the person has linked. Only a `ready` one sends mail. */
export const MailAccount = z.object({
  id: z.uuid(),
  provider: oneOf(["google", "imap"]),
  email: z.string(),
  name: z.string(),
  status: oneOf(["connecting", "ready", "error", "paused"]),
  error: z.nullable(z.string()),
  syncedAt: z.nullable(z.string()),
  folders: z.array(MailFolder),
  /** Whether the person wants to hear of new mail. */
  notifications: z.boolean(),
  /** How many days back from today the server keeps in step. */
  historyDays: z._default(integer(1, 365), 30),
  contentSync: z._default(MailContentSync, { total: 0, saved: 0, failed: 0 }),
});
export type MailAccount = z.infer<typeof MailAccount>;

/** Whether a kind of account puts labels on its mails, as many as one likes, instead of each mail into one folder. */
export const filesUnderLabels: Readonly<Record<MailAccount["provider"], boolean>> = {
  google: true,
  imap: false,
};

/** `unread` counts the mails of all accounts. */
export const MailAccountList = z.object({
  accounts: z.array(MailAccount),
  googleAvailable: z.boolean(),
  unread: Count,
});
export type MailAccountList = z.infer<typeof MailAccountList>;

export const MailServerSettings = z.strictObject({
  host: checked(singleLineText(1, 253), z.regex(/^[A-Za-z0-9.:-]+$/)),
  port: Port,
  security: oneOf(["tls", "starttls"]),
  username: singleLineText(1, 254),
  password: text(1, 4096),
});
export type MailServerSettings = z.infer<typeof MailServerSettings>;

const EmailAddress = checked(z.email(), z.maxLength(254));

export const maxMailAccountNameLength = 100;

export const ImapAccountRequest = z.strictObject({
  email: EmailAddress,
  name: singleLineText(1, maxMailAccountNameLength),
  imap: MailServerSettings,
  smtp: MailServerSettings,
});
export type ImapAccountRequest = z.infer<typeof ImapAccountRequest>;

export const MailAccountUpdate = z.strictObject({
  notifications: z.optional(z.boolean()),
  /** Whether the server leaves the account alone. */
  paused: z.optional(z.boolean()),
});
export type MailAccountUpdate = z.infer<typeof MailAccountUpdate>;

/** An address as it stands in a mail: whoever wrote it may have written anything. */
export const MailAddress = z.object({ name: z.string(), email: z.string() });
export type MailAddress = z.infer<typeof MailAddress>;

/** An address that the person writes to. */
export const MailRecipient = z.strictObject({
  name: z._default(singleLineText(0, 160), ""),
  email: EmailAddress,
});
export type MailRecipient = z.infer<typeof MailRecipient>;

/** One that is `inline` belongs to the HTML body. */
export const MailAttachment = z.object({
  id: z.string(),
  name: shownName(z.string()),
  type: z.string(),
  size: checked(z.number(), z.minimum(0)),
  inline: z.boolean(),
});
export type MailAttachment = z.infer<typeof MailAttachment>;

/** A mail; its bodies come only when it is asked for by itself. */
export const MailMessage = z.object({
  id: z.uuid(),
  accountId: z.uuid(),
  threadId: z.string(),
  /** The identifier in the mail's own header. */
  messageId: z.string(),
  subject: z.string(),
  from: z.array(MailAddress),
  to: z.array(MailAddress),
  cc: z.array(MailAddress),
  replyTo: z.array(MailAddress),
  date: z.string(),
  snippet: z.string(),
  read: z.boolean(),
  starred: z.boolean(),
  folders: z.array(z.string()),
  attachments: z.array(MailAttachment),
  text: z.optional(z.string()),
  html: z.nullish(z.string()),
});
export type MailMessage = z.infer<typeof MailMessage>;

/** One row of a list of threads. Two accounts may have threads of the same id. */
export const MailThreadSummary = z.object({
  id: z.string(),
  accountId: z.uuid(),
  subject: z.string(),
  from: z.array(MailAddress),
  date: z.string(),
  snippet: z.string(),
  /** How many of its `count` mails are unread. */
  unread: integer(),
  count: integer(),
  starred: z.boolean(),
  attachments: z.boolean(),
  folders: z.array(z.string()),
});
export type MailThreadSummary = z.infer<typeof MailThreadSummary>;

export const MailThreadPage = z.object({
  threads: z.array(MailThreadSummary),
  cursor: z.nullable(z.string()),
});
export type MailThreadPage = z.infer<typeof MailThreadPage>;

export const maxMailSearchLength = 200;

/** Which threads to list: of all accounts or of one, in a kind of folder or in one folder. */
export const MailThreadQuery = z.object({
  accountId: z.optional(z.uuid()),
  folder: z._default(text(0, 1000), "inbox"),
  q: z._default(trimmedText(0, maxMailSearchLength), ""),
  unread: z.optional(oneOf(["true", "false"])),
  cursor: z.optional(text(0, 300)),
});
export type MailThreadQuery = z.input<typeof MailThreadQuery>;

/** A thread's mails, the oldest first. */
export const MailThreadMessages = z.object({ messages: z.array(MailMessage) });
export type MailThreadMessages = z.infer<typeof MailThreadMessages>;

export const MailLocation = z.object({ accountId: z.uuid(), threadId: z.string() });
export type MailLocation = z.infer<typeof MailLocation>;

/** `move` is for folders, `labels` (exactly these) and `add-labels` are for Google's labels. */
export const MailAction = oneOf([
  "read",
  "unread",
  "star",
  "unstar",
  "trash",
  "restore",
  "archive",
  "spam",
  "not-spam",
  "move",
  "labels",
  "add-labels",
]);
export type MailAction = z.infer<typeof MailAction>;

const FolderId = text(1, 1000);

export const MailActionRequest = checked(
  z.strictObject({
    accountId: z.uuid(),
    messageIds: list(z.uuid(), 1, 200),
    action: MailAction,
    folder: z.optional(FolderId),
    labels: z.optional(list(FolderId, 0, 50)),
  }),
  z.refine(({ action, folder }) => action !== "move" || folder !== undefined, {
    path: ["folder"],
    message: "이동할 폴더를 선택하세요.",
  }),
  z.refine(({ action, labels }) => !/labels$/.test(action) || labels !== undefined, {
    path: ["labels"],
    message: "라벨을 선택하세요.",
  }),
);
export type MailActionRequest = z.infer<typeof MailActionRequest>;

export const maxMailFolderNameLength = 200;

/** Makes a folder, gives one another name, or tells what a folder is for. */
export const MailFolderRequest = z.strictObject({
  accountId: z.uuid(),
  action: oneOf(["create", "rename", "map"]),
  folder: z.optional(text(0, 1000)),
  name: z.optional(singleLineText(1, maxMailFolderNameLength)),
  kind: z.optional(MailFolderKind),
});
export type MailFolderRequest = z.infer<typeof MailFolderRequest>;

export const maxMailRecipients = 100;
export const maxMailAttachments = 20;
export const maxMailSubjectLength = 998;
export const maxMailTextLength = 1_000_000;

/** Changes a draft; `revision` is that of the last known save, and the server refuses the change of an older one. */
export const MailDraftSave = z.strictObject({
  /** Made by whoever begins the draft. */
  id: z.uuid(),
  accountId: z.uuid(),
  /** Grows with every save; 0 before the first. */
  revision: Count,
  mode: oneOf(["new", "reply", "reply-all", "forward"]),
  /** The mail that is answered or passed on. */
  sourceId: z.nullable(z.uuid()),
  to: list(MailRecipient, 0, maxMailRecipients),
  cc: list(MailRecipient, 0, maxMailRecipients),
  subject: singleLineText(0, maxMailSubjectLength),
  text: text(0, maxMailTextLength),
  attachmentIds: list(z.uuid(), 0, maxMailAttachments),
});
export type MailDraftSave = z.infer<typeof MailDraftSave>;

/** A mail that the person is writing, as the server keeps it. */
export const MailDraft = z.merge(MailDraftSave, z.object({ updatedAt: z.string() }));
export type MailDraft = z.infer<typeof MailDraft>;

export const MailDraftList = z.object({ drafts: z.array(MailDraft) });
export type MailDraftList = z.infer<typeof MailDraftList>;

/** Sends a draft as it was saved; the same `requestId` never sends it twice. */
export const MailSendRequest = z.strictObject({ draftId: z.uuid(), revision: Count, requestId: z.uuid() });
export type MailSendRequest = z.infer<typeof MailSendRequest>;

/** A file that waits for being sent with a draft. */
export const MailUpload = z.object({ id: z.uuid(), name: z.string(), size: z.number(), type: z.string() });
export type MailUpload = z.infer<typeof MailUpload>;

/** A member of the organisation, as somebody to write to. */
const MailColleague = z.object({ id: z.string(), name: z.string(), email: z.email() });

export const MailColleagueList = z.object({ users: z.array(MailColleague) });
export type MailColleagueList = z.infer<typeof MailColleagueList>;

/** A change that the server carries out at the mail server, a while after it was asked for. */
export const MailOperation = z.object({
  id: z.uuid(),
  accountId: z.uuid(),
  type: oneOf(["send", "action", "folder", "body", "older"]),
  status: oneOf(["queued", "running", "sent", "done", "failed", "uncertain"]),
  error: z.nullable(z.string()),
  createdAt: z.string(),
  /** Of the mail that is sent. */
  subject: z.optional(z.string()),
});
export type MailOperation = z.infer<typeof MailOperation>;

export const MailOperationList = z.object({ operations: z.array(MailOperation) });
export type MailOperationList = z.infer<typeof MailOperationList>;

/** What a request has made: an account or an operation. */
export const MailCreated = z.object({ id: z.uuid() });
export type MailCreated = z.infer<typeof MailCreated>;

/** Where the person grants the server access to their account at Google. */
export const GoogleConsent = z.object({ url: z.url() });
export type GoogleConsent = z.infer<typeof GoogleConsent>;

/** Mails that have arrived; the `id` of an event is a number that only grows, and `cursor` the highest so far. */
export const MailEventList = z.object({
  cursor: z.number(),
  events: z.array(
    z.object({
      id: checked(z.string(), z.regex(/^\d+$/)),
      accountId: z.uuid(),
      threadId: z.string(),
      messageId: z.uuid(),
      subject: z.string(),
      createdAt: OffsetDateTime,
    }),
  ),
});
export type MailEventList = z.infer<typeof MailEventList>;

export const maxMailInstructionLength = 1000;

export const MailAiRequest = checked(
  z.strictObject({
    action: oneOf(["summarize", "translate", "reply", "ask"]),
    instruction: z._default(trimmedText(0, maxMailInstructionLength), ""),
    /** What to translate into. */
    language: z._default(oneOf(["ko", "en", "ja"]), "ko"),
  }),
  z.refine(({ action, instruction }) => action !== "ask" || instruction !== "", {
    path: ["instruction"],
    message: "메일에 대해 질문할 내용을 입력해 주세요.",
  }),
);
export type MailAiRequest = z.input<typeof MailAiRequest>;

/** The assistant's Markdown about one mail. */
export const MailAiResult = z.strictObject({
  text: trimmedText(1, 16_000),
  modelId: z.string(),
  sourceId: z.uuid(),
  /** Whether it has read only the beginning of the mail. */
  truncated: z.boolean(),
});
export type MailAiResult = z.infer<typeof MailAiResult>;
