/*
 * Describes message attachments together with their scan state and optional AI summary. The
 * summary is a union told apart by its status, and it is nested both in the attachment and in a
 * separate result that holds nothing else. Types are inferred from the schemas, so the two cannot
 * drift apart.
 */
import * as z from "zod/mini";
import {
  checked,
  IdString,
  integer,
  list,
  OffsetDateTime,
  oneOf,
  PositiveInteger,
  shownName,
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

/**
 * The status picks the one branch that is checked, so code must narrow on it before it reads
 * fields such as insights or reason. While preparing, progress stops at 99, because completion is
 * told by the ready status and not by a percentage.
 */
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

/**
 * A missing scan status is read as not_required, but an explicit null is refused, because a
 * default replaces only undefined. The summary may be null or absent, so readers must handle both.
 */
export const Attachment = z.object({
  id: IdString,
  fileName: shownName(trimmedText(1, 255)),
  contentType: trimmedText(1, 255),
  sizeBytes: PositiveInteger,
  url: checked(z.string(), z.startsWith("/api/v1/attachments/")),
  securityScanStatus: z._default(SecurityScanStatus, "not_required"),
  aiSummary: z.nullish(AttachmentAiSummary),
});
export type Attachment = z.infer<typeof Attachment>;
