import { Attachment } from "../contracts/attachments";
import type { ConversationType } from "../contracts/conversations";
import { postFile } from "./files";
import { conversationUrl } from "./messages";
import { send, url } from "./request";

/** Uploads a file for a message that is still to be sent. */
export const uploadAttachment = (
  conversationId: string,
  type: ConversationType,
  file: File,
  signal?: AbortSignal,
) => postFile(Attachment, `${conversationUrl(conversationId, type)}/attachments`, file, { signal });

/** Drops an uploaded file whose message was not sent. */
export const deleteAttachment = (attachmentId: string, signal?: AbortSignal) =>
  send("DELETE", url`/api/v1/attachments/${attachmentId}`, undefined, { signal });
