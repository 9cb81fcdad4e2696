/*
 * Takes one message from its files to the posted answer. The attachment ids that the upload yields
 * go into the request, which leaves through the outbox where there is one, and otherwise straight
 * to the API under a time limit. Ids are also gathered in a list shared with the error paths,
 * which can delete those files before a second attempt or after a failure. Progress shows in the
 * pending message that has the same clientMessageId.
 */
import { deleteAttachment } from "../../api/attachments";
import { sendChannelMessage, sendDirectMessage } from "../../api/messages";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { browserSession } from "../../lib/browser-session";
import type { Core } from "../core";
import { receiveSent } from "../messages/on-screen";
import type { OpenConversation } from "../navigation/view";
import { describeRefusedFile } from "./describe-refused-file";
import { UnsentReason } from "./pending-messages";
import { answerTimeoutMs, changePendingMessage, type MessagePlace, type NewMessage } from "./send-message";
import { uploadFiles } from "./upload-files";

const filesNeedConnection =
  "대기 메시지가 전송되고 연결이 복구된 뒤 첨부 메시지를 다시 보내 주세요." satisfies KnownText;

/** Uploads the files of a message and posts it; where that is in doubt, as between two sessions, it is asked again. */
export async function uploadAndPost(
  core: Core,
  { id: conversationId, kind, replyToMessageId }: MessagePlace,
  message: NewMessage,
  signal: AbortSignal,
): Promise<void> {
  const { files, ...written } = message;
  const { clientMessageId } = written;
  const uploadedIds: string[] = [];
  const renew = core.messageChanges.watch();
  // Splicing empties the shared list as it hands over the ids, so none is deleted twice and a
  // second attempt starts with an empty list.
  const dropFiles = () => {
    for (const id of uploadedIds.splice(0)) deleteAttachment(id).catch(() => {});
  };
  try {
    const post = async () => {
      signal.throwIfAborted();
      if (core.outbox && files.length > 0 && !navigator.onLine) throw new Error(filesNeedConnection);
      const attachmentIds = await upload(core, { id: conversationId, kind }, message, signal, uploadedIds);
      signal.throwIfAborted();
      changePendingMessage(core, clientMessageId, () => ({ status: "sending" }));
      const request = { ...written, replyToMessageId, attachmentIds };
      if (core.outbox) return core.outbox.send(core, { id: conversationId, kind }, request, signal);
      const postMessage = kind === "direct" ? sendDirectMessage : sendChannelMessage;
      return postMessage(conversationId, request, within(answerTimeoutMs, signal));
    };
    // The whole post runs again at most once, uploads included, since the first files are dropped.
    // A second failure goes to the outer catch.
    const posted = await post().catch(async (error: unknown) => {
      if (!browserSession.doubtAfter(error)) throw error;
      dropFiles();
      return post();
    });
    // Events overtake the answer: the message may have been deleted by now.
    for (const sent of renew(posted ? [posted] : [])) receiveSent(core, conversationId, sent);
  } catch (error) {
    const isUnderWay = core.state.sending.pending.some(({ id }) => id === clientMessageId);
    // A message that has arrived keeps its files: only the answer was lost.
    if (isUnderWay && !signal.aborted) dropFiles();
    throw error;
  }
}

/**
 * The time starts with the call, so a second attempt gets its full span.
 */
const within = (ms: number, signal: AbortSignal) => AbortSignal.any([signal, AbortSignal.timeout(ms)]);

async function upload(
  core: Core,
  place: OpenConversation,
  { clientMessageId, files, text }: NewMessage,
  signal: AbortSignal,
  uploadedIds: string[],
): Promise<string[]> {
  if (files.length === 0) return [];
  changePendingMessage(core, clientMessageId, () => ({ status: "uploading", completedUploads: 0 }));
  const { attachmentIds, refused } = await uploadFiles(place, files, signal, (id) => {
    // Noted as each upload ends, so that the caller can delete these files even when uploadFiles
    // throws and returns no ids.
    uploadedIds.push(id);
    changePendingMessage(core, clientMessageId, ({ completedUploads }) => ({
      completedUploads: completedUploads + 1,
    }));
  });
  if (refused.length === 0) return attachmentIds;
  const describe = ({ file, reason }: (typeof refused)[number]) =>
    describeRefusedFile(core.t, file.name, reason && translateMessage(core.language, reason));
  const reason = refused.map(describe).join("\n");
  // With one of two files refused, the message goes on with the other and the reason is only
  // notified. With both refused, it goes on as text alone, or fails here if it has none.
  if (attachmentIds.length === 0 && !text) throw new UnsentReason(reason);
  core.notify({ text: reason });
  return attachmentIds;
}
