import type { AttachmentAiSummary } from "../contracts/attachments";

const attributionPattern = /^[^\r\n.!?]{1,200}?님이\s+올린\s+(?:파일|이미지)(?:에는|은|는)?\s*/;

// Ways in which a summary says that a file holds nothing: the parts of each follow one another in the text.
const emptyOverviewPhrases = [
  [/^(?:요약 없음|내용 없음)[.!]?$/],
  [/(?:구체적인|별도의?)\s/, /정보|내용|논의 사항/, /없(?:다|습니다)|확인(?:되지 않|할 수 없)/],
  [/(?:짧은|불완전한)\s+(?:텍스트|문구|메모|내용)만\s+포함/],
  [/이미지|파일/, /내용(?:이|은|는)\s*(?:없|확인되지 않)/],
  [/요약할\s+(?:수 있는\s+|만한\s+)?(?:내용|정보)(?:이|가)\s*(?:없|확인되지 않)/],
];

function hasInOrder(text: string, parts: readonly RegExp[]): boolean {
  let rest = text;
  return parts.every((part) => {
    const match = part.exec(rest);
    if (match !== null) rest = rest.slice(match.index + match[0].length);
    return match !== null;
  });
}

/** The overview of a file as lists and cards show it: without "… uploaded", and "요약 없음" if it says nothing. */
export function normalizeAiSummaryOverview(text: string, insightCount = 0): string {
  const overview = text.trim().replace(attributionPattern, "").trimStart();
  const collapsed = overview.replace(/\s+/g, " ").trim();
  if (collapsed === "") return "요약 없음";
  if (insightCount > 0) return overview;
  return emptyOverviewPhrases.some((parts) => hasInOrder(collapsed, parts)) ? "요약 없음" : overview;
}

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
