import * as z from "zod/mini";
import { PushEventId, PushKind, PushTarget, PushTargetEvent } from "../../../contracts/mobile";
import type { KnownText } from "../../../language/texts";

const PushNavigation = z.discriminatedUnion("pending", [
  z.strictObject({ pending: z.literal(false) }),
  z.strictObject({
    pending: z.literal(true),
    serverId: z.uuid(),
    eventId: PushEventId,
    kind: PushKind,
    target: z.optional(PushTarget),
  }),
]);

/** A notification that the person has tapped, and whose conversation is still to be opened. */
export type PendingPush = Extract<z.infer<typeof PushNavigation>, { pending: true }>;

/** A notification whose conversation the person may see. */
export type ResolvedPush = Omit<PushTargetEvent, "notification"> & { serverId: string };

export function readPendingPush(answer: unknown): PendingPush | undefined {
  const { data } = PushNavigation.safeParse(answer);
  return data?.pending ? data : undefined;
}

/** What the app knows already of where a notification leads. */
export function pushTargetFromNavigation(push: PendingPush): ResolvedPush | undefined {
  const { serverId, eventId, kind, target } = push;
  return target && { ...target, serverId, eventId, kind };
}

const failure: KnownText = "알림 대상을 확인하지 못했습니다.";

/** Where the server says that a notification leads; nothing once it has expired. */
export function resolvePushTargetResponse(
  { serverId, eventId, kind }: PendingPush,
  { status, body }: { status: number; body: unknown },
): ResolvedPush | undefined {
  if (status === 404 || status === 410) return undefined;
  if (status < 200 || status > 299) throw new Error(`${failure} (${status})`);
  const { data } = PushTargetEvent.safeParse(body);
  if (data?.eventId === eventId && data.kind === kind) return { ...data, serverId };
  throw new Error("서버의 알림 대상 응답이 올바르지 않습니다." satisfies KnownText);
}

export const pushKindLabels = {
  message: "새 메시지",
  mention: "멘션",
  call: "통화",
  system: "시스템 알림",
} satisfies Record<PushKind, KnownText>;
