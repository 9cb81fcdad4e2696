import * as z from "zod/mini";
import { integer, oneOf } from "../../../contracts/fields";
import type { KnownText } from "../../../language/texts";
import type { Translate } from "../../../language/translate";

const DesktopDownloadEntry = z.object({
  id: z.string(),
  fileName: z.string(),
  state: oneOf(["progressing", "completed", "cancelled", "interrupted"]),
  active: z.boolean(),
  receivedBytes: integer(0, Number.MAX_SAFE_INTEGER),
  /** 0 where the size is not known. */
  totalBytes: integer(0, Number.MAX_SAFE_INTEGER),
});
export type DesktopDownloadEntry = z.infer<typeof DesktopDownloadEntry>;

/** The shell's list of downloads; fails when it is none. */
export function readDownloads(answer: unknown): DesktopDownloadEntry[] {
  return z.array(DesktopDownloadEntry).parse(answer);
}

const downloadStateLabels = {
  progressing: "다운로드 중",
  completed: "다운로드 완료",
  cancelled: "취소됨",
  interrupted: "다운로드 중단됨",
} satisfies Record<DesktopDownloadEntry["state"], KnownText>;

/** Counts by thousands, as the file managers of most systems do. */
export function formatDownloadBytes(count: number): string {
  if (count < 1000) return `${count} B`;
  return count < 1_000_000 ? `${(count / 1000).toFixed(1)} KB` : `${(count / 1_000_000).toFixed(1)} MB`;
}

/** How far a download has come. */
export function describeDownload(
  { state, active, receivedBytes, totalBytes }: DesktopDownloadEntry,
  t: Translate,
): string {
  const total = active && totalBytes > 0 ? ` / ${formatDownloadBytes(totalBytes)}` : "";
  return `${formatDownloadBytes(receivedBytes)}${total} · ${t(downloadStateLabels[state])}`;
}
