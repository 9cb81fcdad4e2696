import * as z from "zod/mini";
import { areDistinct, Count, integer, list, oneOf, text } from "../../../contracts/fields";
import type { KnownText } from "../../../language/texts";
import { parseAnswer } from "../parse-answer";

// What the app answers about the messages that it keeps.

const keptAtMost = 20;
const PendingCount = integer(0, 100);
const Status = integer(0, 599);
const Code = z.nullable(text(1, 80));
const RetryAt = z.nullable(Count);

export const conversationIdPattern = /^[\w-]{1,160}$/;

const OutboxDeliveredEntry = z.object({ queueId: z.uuid(), status: Status, body: z.unknown() });

/**
 * A message that the server has refused: it stays until the person has dealt with it. The app keeps the request as the
 * client of that day has written it, so nothing is read of it but what the person gets to see.
 */
const OutboxFailedEntry = z.object({
  queueId: z.uuid(),
  status: integer(400, 499),
  /** Where it was to go. */
  requestPath: z.catch(z.string(), ""),
  requestBody: z.object({ clientMessageId: z.uuid(), text: z.string() }),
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
  delivered: list(z.unknown(), 0, keptAtMost),
  failed: list(z.unknown(), 0, keptAtMost),
  pendingCount: PendingCount,
  nextRetryAt: RetryAt,
  transientCode: Code,
});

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
  if (!isPossible[result.delivery])
    throw new Error("앱의 오프라인 메시지 상태가 올바르지 않습니다." satisfies KnownText);
  return result;
}

/** The entries that can be read: whatever is wrong with one of them keeps none of the others from going on. */
function readEntries<Entry extends z.ZodMiniType>(Entry: Entry, entries: readonly unknown[]) {
  return entries.flatMap((entry) => {
    const result = z.safeParse(Entry, entry);
    return result.success ? [result.data] : [];
  });
}

export function parseOutboxFlushResult(answer: unknown) {
  const result = parseAnswer(OutboxFlushResult, answer, "앱의 오프라인 메시지 목록이 올바르지 않습니다.");
  const delivered = readEntries(OutboxDeliveredEntry, result.delivered);
  const failed = readEntries(OutboxFailedEntry, result.failed);
  const isPossible =
    areDistinct([...delivered, ...failed].map(({ queueId }) => queueId)) &&
    delivered.every(({ status }) => isCreated(status)) &&
    failed.every(({ queueId, requestBody }) => requestBody.clientMessageId === queueId);
  if (!isPossible) throw new Error("앱의 오프라인 메시지 처리 결과가 올바르지 않습니다." satisfies KnownText);
  return { ...result, delivered, failed };
}

export function parseOutboxAcknowledgeResult(answer: unknown) {
  return parseAnswer(OutboxAcknowledgeResult, answer, "앱의 오프라인 메시지 응답이 올바르지 않습니다.");
}
