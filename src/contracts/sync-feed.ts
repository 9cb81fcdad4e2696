import * as z from "zod/mini";
import { Bootstrap } from "./bootstrap";
import { checked, DateTime, IdString, list, oneOf, queryInteger } from "./fields";

export const syncCursorMax = "9223372036854775807";

/** A position in the sync feed. It can exceed what a number holds exactly: compare positions as `BigInt`. */
export const SyncCursor = checked(
  z.string(),
  // A malformed cursor ends the check here: the rules below and those of the records read it as a number.
  z.regex(/^(?:0|[1-9]\d{0,18})$/, { abort: true }),
  z.refine((cursor) => BigInt(cursor) <= BigInt(syncCursorMax), "Cursor is outside the supported range"),
);
export type SyncCursor = z.infer<typeof SyncCursor>;

export const SyncEvent = z.strictObject({
  sequence: SyncCursor,
  revision: SyncCursor,
  type: oneOf([
    "platform.announcement.changed",
    "message.created",
    "message.updated",
    "message.deleted",
    "message.reaction.changed",
    "conversation.resync.required",
    "direct.visibility.changed",
    "channel.access.changed",
    "account.context.changed",
    "user.access.revoked",
    "notification.created",
  ]),
  entityType: oneOf(["announcement", "message", "conversation", "channel", "user", "notification"]),
  entityId: IdString,
  occurredAt: DateTime,
});
export type SyncEvent = z.infer<typeof SyncEvent>;

/** Reads the changes after `cursor`, up to `upperCursor` when it is given. */
export const SyncFeedQuery = checked(
  z.strictObject({
    cursor: z._default(SyncCursor, "0"),
    upperCursor: z.optional(SyncCursor),
    limit: z._default(queryInteger(1, 200), 100),
  }),
  z.refine(
    ({ cursor, upperCursor }) => upperCursor === undefined || BigInt(upperCursor) >= BigInt(cursor),
    "upperCursor must not precede cursor",
  ),
);
export type SyncFeedQuery = z.infer<typeof SyncFeedQuery>;

/** Some changes of a window that ends at `upperCursor`; the next query continues at `nextCursor`. */
export const SyncFeedPage = checked(
  z.strictObject({
    events: list(SyncEvent, 0, 200),
    nextCursor: SyncCursor,
    upperCursor: SyncCursor,
    hasMore: z.boolean(),
    serverTime: DateTime,
    aclEpoch: SyncCursor,
  }),
  z.superRefine((page, context) => {
    const next = BigInt(page.nextCursor);
    const upper = BigInt(page.upperCursor);
    if (page.hasMore ? next >= upper : next !== upper) {
      context.addIssue({
        code: "custom",
        path: ["nextCursor"],
        message: "Sync cursor does not match the declared window",
      });
    }
    let previous = 0n;
    for (const [index, event] of page.events.entries()) {
      const sequence = BigInt(event.sequence);
      if (sequence <= previous || sequence > next) {
        context.addIssue({
          code: "custom",
          path: ["events", index, "sequence"],
          message: "Sync events must be ordered within the consumed cursor",
        });
      }
      previous = sequence;
    }
  }),
);
export type SyncFeedPage = z.infer<typeof SyncFeedPage>;

/** A whole state and the feed position that it reflects. */
export const SyncFeedStart = z.strictObject({
  cursor: SyncCursor,
  aclEpoch: SyncCursor,
  bootstrap: Bootstrap,
});
export type SyncFeedStart = z.infer<typeof SyncFeedStart>;
