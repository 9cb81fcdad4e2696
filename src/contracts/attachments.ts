import * as z from "zod/mini";
import {
  checked,
  IdString,
  integer,
  list,
  OffsetDateTime,
  oneOf,
  PositiveInteger,
  trimmedText,
} from "./fields";

export const SecurityScanStatus = oneOf([
  "not_required",
  "pending",
  "processing",
  "clean",
  "infected",
  "failed",
]);
export type SecurityScanStatus = z.infer<typeof SecurityScanStatus>;

export const AttachmentInsight = z.object({
  kind: oneOf(["highlight", "decision", "action_item", "risk", "key_date"]),
  text: trimmedText(1, 2000),
  sourceLocations: list(trimmedText(1, 240), 0, 20),
});
export type AttachmentInsight = z.infer<typeof AttachmentInsight>;

export const AttachmentAiSummary = z.discriminatedUnion("status", [
  z.object({
    status: z.literal("preparing"),
    stage: z.optional(oneOf(["queued", "extracting", "summarizing"])),
    message: z.optional(trimmedText(1, 300)),
    progressPercent: z.optional(integer(0, 99)),
    estimatedSecondsRemaining: z.optional(integer(0, 3600)),
    updatedAt: OffsetDateTime,
  }),
  z.object({
    status: z.literal("ready"),
    overview: trimmedText(1, 2000),
    insights: list(AttachmentInsight, 0, 20),
    sourceLocationCount: integer(0, 2048),
    generatedAt: OffsetDateTime,
  }),
  z.object({
    status: z.literal("failed"),
    retryable: z.boolean(),
    reason: z.optional(
      oneOf([
        "output_invalid",
        "context_too_large",
        "provider_unavailable",
        "provider_rejected",
        "usage_limit",
        "unsupported_file",
        "extraction_failed",
        "unknown",
      ]),
    ),
    message: trimmedText(1, 300),
    updatedAt: OffsetDateTime,
  }),
  z.object({ status: z.literal("cancelled"), updatedAt: OffsetDateTime }),
]);
export type AttachmentAiSummary = z.infer<typeof AttachmentAiSummary>;

export const AttachmentAiSummaryResult = z.object({ summary: z.nullable(AttachmentAiSummary) });
export type AttachmentAiSummaryResult = z.infer<typeof AttachmentAiSummaryResult>;

export const Attachment = z.object({
  id: IdString,
  fileName: trimmedText(1, 255),
  contentType: trimmedText(1, 255),
  sizeBytes: PositiveInteger,
  url: checked(z.string(), z.startsWith("/api/v1/attachments/")),
  securityScanStatus: z._default(SecurityScanStatus, "not_required"),
  aiSummary: z.nullish(AttachmentAiSummary),
});
export type Attachment = z.infer<typeof Attachment>;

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
