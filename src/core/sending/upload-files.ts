import { uploadAttachment } from "../../api/attachments";
import { HttpError } from "../../api/request";
import type { KnownText } from "../../language/texts";
import { isReadable } from "../../lib/readable-file";
import { speaksToPeople } from "../../lib/speaks-to-people";
import type { OpenConversation } from "../navigation/view";

/** More would only share the same line, and leave no connection for anything else. */
const atOnce = 3;

/** What the server says of a file that it will never take. */
const refusals = [400, 413, 415, 422];

const unreadable = "폴더이거나 읽을 수 없는 파일입니다." satisfies KnownText;

interface UploadedFiles {
  /** In the order of the files. */
  attachmentIds: string[];
  /** Those that cannot be sent at all: removed since they were picked, or refused by the server, which may say why. */
  refused: { file: File; reason?: string }[];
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
  const refused: UploadedFiles["refused"] = [];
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
      if (isRefused) refused.push({ file, ...(speaksToPeople(error) && { reason: error.message }) });
      else if (await isReadable(file)) failed.abort(error);
      else refused.push({ file, reason: unreadable });
    }
    await uploadNext();
  };
  await Promise.all(Array.from({ length: atOnce }, uploadNext));
  either.throwIfAborted();
  return { attachmentIds: files.flatMap((file) => ids.get(file) ?? []), refused };
}
