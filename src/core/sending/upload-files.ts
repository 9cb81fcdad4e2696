import { uploadAttachment } from "../../api/attachments";
import { HttpError } from "../../api/request";
import { isReadable } from "../../lib/readable-file";
import type { OpenConversation } from "../navigation/view";

/** More would only share the same line, and leave no connection for anything else. */
const atOnce = 3;

/** What the server says of a file that it will never take. */
const refusals = [400, 413, 415, 422];

interface UploadedFiles {
  /** In the order of the files. */
  attachmentIds: string[];
  /** Those that cannot be sent at all: removed since they were picked, or refused by the server. */
  refused: File[];
}

/** Uploads the files of a message. One that cannot be sent stops none of the others; a line that fails stops them all. */
export async function uploadFiles(
  { id, kind }: OpenConversation,
  files: readonly File[],
  signal: AbortSignal,
  onUploaded: (attachmentId: string) => void,
): Promise<UploadedFiles> {
  const failed = new AbortController();
  const either = AbortSignal.any([signal, failed.signal]);
  const ids = new Map<File, string>();
  const refused: File[] = [];
  const waiting = [...files];

  const uploadNext = async (): Promise<void> => {
    const file = waiting.shift();
    if (file === undefined || either.aborted) return;
    try {
      const attachment = await uploadAttachment(id, kind, file, either);
      ids.set(file, attachment.id);
      onUploaded(attachment.id);
    } catch (error) {
      const isRefused = error instanceof HttpError && refusals.includes(error.status);
      if (isRefused || !(await isReadable(file))) refused.push(file);
      else failed.abort(error);
    }
    await uploadNext();
  };
  await Promise.all(Array.from({ length: atOnce }, uploadNext));
  either.throwIfAborted();
  return { attachmentIds: files.flatMap((file) => ids.get(file) ?? []), refused };
}
