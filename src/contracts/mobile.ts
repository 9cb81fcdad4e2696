import * as z from "zod/mini";
import { checked, DateTime, oneOf, PositiveInteger, text, trimmedText } from "./fields";

export const PushEventId = checked(z.string(), z.regex(/^[\w.:-]{8,160}$/));

export const PushKind = oneOf(["message", "mention", "call", "system"]);
export type PushKind = z.infer<typeof PushKind>;

/** Where a notification of the Android app leads. */
export const PushTarget = z.strictObject({
  organizationId: text(1, 128),
  conversation: z.strictObject({ id: text(1, 200), kind: oneOf(["channel", "direct", "mail"]) }),
  message: z.strictObject({ id: z.uuid(), sequence: PositiveInteger }),
});
export type PushTarget = z.infer<typeof PushTarget>;

/** What a notification is about: the server tells it to those alone who may still see it. */
export const PushTargetEvent = z.extend(PushTarget, {
  eventId: PushEventId,
  kind: PushKind,
  notification: z.strictObject({ title: trimmedText(1, 120), body: trimmedText(1, 240) }),
});
export type PushTargetEvent = z.infer<typeof PushTargetEvent>;

/** Opens one realtime connection, for a moment, where no cookie can. */
export const RealtimeTicket = z.strictObject({
  ticket: checked(z.string(), z.regex(/^pmw_[\w-]{43}$/)),
  expiresAt: DateTime,
});
export type RealtimeTicket = z.infer<typeof RealtimeTicket>;
