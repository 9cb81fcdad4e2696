import * as z from "zod/mini";
import { DirectParticipant } from "./conversations";
import { IdString, list, oneOf, PositiveInteger, text } from "./fields";

export const CallMode = oneOf(["audio", "video"]);
export type CallMode = z.infer<typeof CallMode>;

export const CallStatus = oneOf(["ringing", "accepted", "ended"]);
export type CallStatus = z.infer<typeof CallStatus>;

export const CallEndReason = oneOf(["hangup", "declined", "timeout", "failed", "busy"]);
export type CallEndReason = z.infer<typeof CallEndReason>;

// A call's times are compared with the device's clock, so they are numbers and not texts.
const EpochMilliseconds = z.number();
const SessionDescription = text(1, 65_536);

/** One call between two people, as both of their devices see it. */
export const DirectCall = z.object({
  id: z.uuid(),
  conversationId: IdString,
  organizationId: IdString,
  caller: DirectParticipant,
  callee: DirectParticipant,
  callerDeviceId: z.uuid(),
  calleeDeviceId: z.nullable(z.uuid()),
  mode: CallMode,
  status: CallStatus,
  reason: z.nullable(CallEndReason),
  offer: SessionDescription,
  answer: z.nullable(text(0, 65_536)),
  acceptedAt: z.optional(EpochMilliseconds),
  connectedAt: z.optional(EpochMilliseconds),
  endedAt: z.optional(EpochMilliseconds),
  createdAt: EpochMilliseconds,
  expiresAt: EpochMilliseconds,
  callerSeenAt: EpochMilliseconds,
  calleeSeenAt: EpochMilliseconds,
  recoveryEnabled: z.optional(z.boolean()),
  /** Present when the devices exchange connection candidates one by one. */
  ice: z.optional(
    z.object({ callerReady: z.boolean(), calleeReady: z.boolean(), calleeTrickle: z.optional(z.boolean()) }),
  ),
  /** The current attempt to mend a broken connection. */
  recovery: z.optional(
    z.object({
      round: PositiveInteger,
      startedAt: EpochMilliseconds,
      offer: z.nullable(SessionDescription),
      answer: z.nullable(SessionDescription),
    }),
  ),
});
export type DirectCall = z.infer<typeof DirectCall>;

/** The answer to every call request; null when there is no such call. */
export const DirectCallResult = z.object({ call: z.nullable(DirectCall) });
export type DirectCallResult = z.infer<typeof DirectCallResult>;

/** What a device needs to know before it places or takes a call. */
export const CallConfig = z.object({
  enabled: z.boolean(),
  trickleSupported: z._default(z.boolean(), false),
  audioEnabled: z._default(z.boolean(), true),
  videoEnabled: z._default(z.boolean(), true),
  iceServers: list(
    z.object({
      urls: list(z.string(), 1, 4),
      username: z.optional(z.string()),
      credential: z.optional(z.string()),
    }),
    0,
    4,
  ),
});
export type CallConfig = z.infer<typeof CallConfig>;
