/*
 * Lets the Android app save or share an attachment and reports whether the person cancelled. The
 * file is checked first, then the signed-in person is matched with the app's session, which yields
 * the server id, and only then is the plug-in called. Its answer is parsed strictly, so an
 * unexpected form becomes an error and not a success.
 */
import * as z from "zod/mini";
import { getMe } from "../../api/account";
import type { Attachment } from "../../contracts/attachments";
import type { KnownText } from "../../language/texts";
import { getNativePlugin } from "../../lib/native-plugins";
import { verifyNativeSession } from "../../lib/native-session";
import { parseAnswer } from "./parse-answer";

const DownloadAnswer = z.discriminatedUnion("cancelled", [
  z.strictObject({ cancelled: z.literal(true) }),
  z.strictObject({ cancelled: z.literal(false), saved: z.literal(true) }),
]);
/**
 * Sharing has no cancelled form, which is why the share branch below reports `cancelled: false`
 * whenever the answer is accepted.
 */
const ShareAnswer = z.strictObject({ shared: z.literal(true) });

export const parseDownloadAnswer = (answer: unknown) =>
  parseAnswer(DownloadAnswer, answer, "앱의 첨부 다운로드 응답 형식이 올바르지 않습니다.");
export const parseShareAnswer = (answer: unknown) =>
  parseAnswer(ShareAnswer, answer, "앱의 첨부 공유 응답 형식이 올바르지 않습니다.");

/**
 * The app is given the id and not the address, so the address must be the one that belongs to this
 * id: "file 1" needs `/api/v1/attachments/file%201`. Any other scan status, such as "pending",
 * also rules the file out.
 */
function isExportable({ id, url, securityScanStatus }: Attachment): boolean {
  const isClean = securityScanStatus === "clean" || securityScanStatus === "not_required";
  return isClean && url === `/api/v1/attachments/${encodeURIComponent(id)}`;
}

/** Has the Android app save or share a file, which it fetches itself as the person who is signed in here. */
export async function exportNativeWebAttachment(
  attachment: Attachment,
  mode: "download" | "share",
): Promise<{ cancelled: boolean }> {
  if (!isExportable(attachment)) throw new Error("이 첨부 파일을 내보낼 수 없습니다." satisfies KnownText);
  const { user } = await getMe();
  const serverId = await verifyNativeSession(user);
  const { id: attachmentId, fileName, contentType, sizeBytes } = attachment;
  const file = { serverId, attachmentId, fileName, contentType, sizeBytes };

  const app = getNativePlugin("MobileAuth");
  if (mode === "share") {
    parseShareAnswer(await app.shareAttachment(file));
    return { cancelled: false };
  }
  const { cancelled } = parseDownloadAnswer(await app.downloadAttachment(file));
  return { cancelled };
}
