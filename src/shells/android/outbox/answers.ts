import * as z from "zod/mini";
import { areDistinct, Count, checked, integer, list, oneOf, text } from "../../../contracts/fields";
import { MessagePriority } from "../../../contracts/messages";
import { parseAnswer } from "../parse-answer";

// What the app answers about the messages that it keeps.

const keptAtMost = 20;
const PendingCount = integer(0, 100);
const Status = integer(0, 599);
const Code = z.nullable(text(1, 80));
const RetryAt = z.nullable(Count);

export const conversationIdPattern = /^[\w-]{1,160}$/;

/** A message as the app keeps it; one with files cannot wait there. */
const OutboxMessageBody = z.strictObject({
  clientMessageId: z.uuid(),
  text: text(1, 16_000),
  priority: MessagePriority,
  attachmentIds: list(z.string(), 0, 0),
  allowNonMemberMentions: z.boolean(),
  confirmChannelMention: z.boolean(),
  replyToMessageId: z.optional(text(1, 160)),
});

const OutboxDeliveredEntry = z.strictObject({ queueId: z.uuid(), status: Status, body: z.unknown() });

/** A message that the server has refused: it stays until the person has dealt with it. */
const OutboxFailedEntry = z.strictObject({
  queueId: z.uuid(),
  status: integer(400, 499),
  body: z.unknown(),
  requestPath: checked(
    z.string(),
    z.regex(/^\/api\/v1\/(?:channels|direct-messages)\/[\w-]{1,160}\/messages$/),
  ),
  requestBody: OutboxMessageBody,
});
export type OutboxFailedEntry = z.infer<typeof OutboxFailedEntry>;

const OutboxSendResult = z.strictObject({
  delivery: oneOf(["sent", "queued", "rejected"]),
  queueId: z.uuid(),
  status: Status,
  body: z.unknown(),
  failureCode: Code,
  pendingCount: PendingCount,
  nextRetryAt: RetryAt,
});
export type OutboxSendResult = z.infer<typeof OutboxSendResult>;

const OutboxFlushResult = z.strictObject({
  delivered: list(OutboxDeliveredEntry, 0, keptAtMost),
  failed: list(OutboxFailedEntry, 0, keptAtMost),
  pendingCount: PendingCount,
  nextRetryAt: RetryAt,
  transientCode: Code,
});
type OutboxFlushResult = z.infer<typeof OutboxFlushResult>;

const OutboxAcknowledgeResult = z.strictObject({ acknowledged: z.boolean(), failedCount: PendingCount });

/** The messages that were refused, the latest first; the app keeps no more than these either. */
export function addFailed(
  failed: readonly OutboxFailedEntry[],
  entry: OutboxFailedEntry,
): OutboxFailedEntry[] {
  return [entry, ...failed.filter(({ queueId }) => queueId !== entry.queueId)].slice(0, keptAtMost);
}

export const isCreated = (status: number) => status === 200 || status === 201;

export function parseOutboxSendResult(answer: unknown): OutboxSendResult {
  const result = parseAnswer(OutboxSendResult, answer, "앱의 오프라인 메시지 응답이 올바르지 않습니다.");
  const isPossible = {
    sent: isCreated(result.status),
    queued: result.pendingCount > 0,
    rejected: result.status >= 400,
  };
  if (!isPossible[result.delivery]) throw new Error("앱의 오프라인 메시지 상태가 올바르지 않습니다.");
  return result;
}

export function parseOutboxFlushResult(answer: unknown): OutboxFlushResult {
  const result = parseAnswer(OutboxFlushResult, answer, "앱의 오프라인 메시지 목록이 올바르지 않습니다.");
  const { delivered, failed } = result;
  const isPossible =
    areDistinct([...delivered, ...failed].map(({ queueId }) => queueId)) &&
    delivered.every(({ status }) => isCreated(status)) &&
    failed.every(({ queueId, requestBody }) => requestBody.clientMessageId === queueId);
  if (!isPossible) throw new Error("앱의 오프라인 메시지 처리 결과가 올바르지 않습니다.");
  return result;
}

export function parseOutboxAcknowledgeResult(answer: unknown) {
  return parseAnswer(OutboxAcknowledgeResult, answer, "앱의 오프라인 메시지 응답이 올바르지 않습니다.");
}
