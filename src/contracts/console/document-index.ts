/*
 * Describes the state of the document index for the console and the request that puts jobs back in
 * its queue. DocumentRagStatus is one snapshot that gathers attachment totals, job and delivery
 * counts, ages and recent failures, while RequeueRequest and RequeueResult are the two sides of a
 * separate call. Each type is inferred from its schema, so a changed field moves the runtime check
 * and the static type together.
 */
import * as z from "zod/mini";
import {
  Count,
  integer,
  list,
  OffsetDateTime,
  oneOf,
  PositiveInteger,
  queryInteger,
  shownName,
  text,
} from "../fields";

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

const ContentType = text(1, 255);
const ReasonCode = text(1, 100);

/**
 * The nullable ages and lastCompletedAt use null for "no value", which a reader must keep apart
 * from an age of 0 seconds. The lists are capped at 100 types, 100 reasons and 50 failures, so
 * `failures` can hold fewer entries than `jobs.failed` counts.
 */
export const DocumentRagStatus = z.object({
  enabled: z.boolean(),
  health: oneOf(["disabled", "healthy", "degraded", "critical"]),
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
  workerHeartbeatAgeSeconds: z.nullable(Count),
  oldestPendingAgeSeconds: z.nullable(Count),
  lastCompletedAt: z.nullable(OffsetDateTime),
  indexDeliveries: RagDeliveryCounts,
  oldestIndexDeliveryAgeSeconds: z.nullable(Count),
  types: list(
    z.object({
      extension: text(1, 32),
      contentType: ContentType,
      attachmentCount: Count,
      bytes: Count,
      ready: Count,
      unsupported: Count,
      failed: Count,
    }),
    0,
    100,
  ),
  failureReasons: list(z.object({ code: ReasonCode, count: PositiveInteger }), 0, 100),
  failures: list(
    z.object({
      attachmentId: z.uuid(),
      fileName: shownName(text(1, 255)),
      contentType: ContentType,
      channelName: shownName(text(1, 240)),
      attempts: Count,
      errorCode: ReasonCode,
      updatedAt: OffsetDateTime,
    }),
    0,
    50,
  ),
});
export type DocumentRagStatus = z.infer<typeof DocumentRagStatus>;

/**
 * An absent limit becomes 100, so the handler finds a number in every parsed body. The result
 * shares the ceiling of 500 but starts at 0, because a call may find nothing to requeue.
 */
export const RequeueRequest = z.object({
  limit: z._default(queryInteger(1, 500), 100),
});
export type RequeueRequest = z.infer<typeof RequeueRequest>;

export const RequeueResult = z.object({ requeued: integer(0, 500) });
export type RequeueResult = z.infer<typeof RequeueResult>;
