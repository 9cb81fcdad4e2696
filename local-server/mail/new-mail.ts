import { randomUUID } from "node:crypto";
import type { MailAddress } from "../../src/contracts/mail";
import type { FileContent } from "../core/files";
import type { StoredAttachment, StoredMail } from "./mailbox";

export interface NewMail {
  from: MailAddress;
  to: readonly MailAddress[];
  cc?: readonly MailAddress[];
  replyTo?: readonly MailAddress[];
  subject: string;
  text: string;
  html?: string | null;
  date: string;
  attachments?: readonly StoredAttachment[];
  /** The thread of an earlier mail that this one belongs to. */
  threadId?: string | undefined;
  /** The same in every mailbox that the mail reaches. */
  messageId?: string;
}

const snippetLength = 140;

/** A mail as it lies, still unread, in a folder. */
export function createMail(mail: NewMail, folder: string): StoredMail {
  const { from, to, cc = [], replyTo = [], attachments = [], text, html = null, threadId, ...rest } = mail;
  return {
    id: randomUUID(),
    threadId: threadId ?? randomUUID(),
    messageId: `<${randomUUID()}@mail.example>`,
    ...rest,
    from: [from],
    to: [...to],
    cc: [...cc],
    replyTo: [...replyTo],
    snippet: text.replace(/\s+/g, " ").trim().slice(0, snippetLength),
    read: false,
    starred: false,
    folders: [folder],
    attachments: [...attachments],
    text,
    html,
    waits: 0,
  };
}

/** A file as it hangs on a mail; the server fetches it only when somebody wants it. */
export function createAttachment(
  { fileName, contentType, bytes }: FileContent & { fileName: string },
  waits: number,
): StoredAttachment {
  const size = bytes.byteLength;
  return { id: randomUUID(), name: fileName, type: contentType, size, inline: false, bytes, waits };
}

/** A picture that stands within the text of a mail. */
export function createPicture(fileName: string): StoredAttachment {
  const file = createAttachment({ fileName, contentType: "image/png", bytes: new Uint8Array(1) }, 0);
  return { ...file, inline: true };
}
