import { type AttachmentAiSummary, normalizeAiSummaryOverview } from "../contracts/attachments";

/** What a finished AI summary says of a file; empty for one in any other state. */
export function getAttachmentAiSummaryText(summary: AttachmentAiSummary): string {
  return summary.status === "ready"
    ? normalizeAiSummaryOverview(summary.overview, summary.insights.length)
    : "";
}

// Older servers give no reason and say it in words alone.
const unsupportedFileMessage = "이 파일 형식은 AI 요약을 지원하지 않습니다.";

/** Whether an attachment shows its AI summary: not when its kind of file has none. */
export function shouldShowAttachmentAiSummary(
  summary: AttachmentAiSummary | null | undefined,
): summary is AttachmentAiSummary {
  if (!summary) return false;
  if (summary.status !== "failed") return true;
  const { reason, retryable, message } = summary;
  return reason !== "unsupported_file" && (retryable || message !== unsupportedFileMessage);
}
