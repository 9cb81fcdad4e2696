import * as z from "zod";
import { Count, OffsetDateTime } from "../fields";

export const RagJobCounts = z.object({
  pending: Count,
  processing: Count,
  ready: Count,
  unsupported: Count,
  failed: Count,
});
export type RagJobCounts = z.infer<typeof RagJobCounts>;

export const RagDeliveryCounts = z.object({ pending: Count, leased: Count, failed: Count, dead: Count });
export type RagDeliveryCounts = z.infer<typeof RagDeliveryCounts>;

const ContentType = z.string().min(1).max(255);

const ReasonCode = z.string().min(1).max(100);

export const DocumentRagStatus = z.object({
  enabled: z.boolean(),
  health: z.enum(["disabled", "healthy", "degraded", "critical"]),
  checkedAt: OffsetDateTime,
  attachmentCount: Count,
  attachmentBytes: Count,
  trackedAttachmentCount: Count,
  untrackedAttachmentCount: Count,
  jobs: RagJobCounts,
  extractedCharacters: Count,
  chunkCount: Count,
  chunkBytes: Count,
  embeddedChunkCount: Count,
  workerHeartbeatAgeSeconds: Count.nullable(),
  oldestPendingAgeSeconds: Count.nullable(),
  lastCompletedAt: OffsetDateTime.nullable(),
  indexDeliveries: RagDeliveryCounts,
  oldestIndexDeliveryAgeSeconds: Count.nullable(),
  types: z
    .array(
      z.object({
        extension: z.string().min(1).max(32),
        contentType: ContentType,
        attachmentCount: Count,
        bytes: Count,
        ready: Count,
        unsupported: Count,
        failed: Count,
      }),
    )
    .max(100),
  failureReasons: z.array(z.object({ code: ReasonCode, count: z.int().min(1) })).max(100),
  failures: z
    .array(
      z.object({
        attachmentId: z.uuid(),
        fileName: z.string().min(1).max(255),
        contentType: ContentType,
        channelName: z.string().min(1).max(240),
        attempts: Count,
        errorCode: ReasonCode,
        updatedAt: OffsetDateTime,
      }),
    )
    .max(50),
});
export type DocumentRagStatus = z.infer<typeof DocumentRagStatus>;

export const RequeueRequest = z.object({ limit: z.coerce.number().int().min(1).max(500).default(100) });
export type RequeueRequest = z.infer<typeof RequeueRequest>;

export const RequeueResult = z.object({ requeued: z.int().min(0).max(500) });
export type RequeueResult = z.infer<typeof RequeueResult>;
