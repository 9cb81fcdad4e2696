import * as z from "zod";
import { DirectParticipant } from "./conversations";
import { IdString } from "./fields";

export const CallMode = z.enum(["audio", "video"]);
export type CallMode = z.infer<typeof CallMode>;

export const CallStatus = z.enum(["ringing", "accepted", "ended"]);
export type CallStatus = z.infer<typeof CallStatus>;

export const CallEndReason = z.enum(["hangup", "declined", "timeout", "failed", "busy"]);
export type CallEndReason = z.infer<typeof CallEndReason>;

// A call's times are compared with the device's clock, so they are numbers and not texts.
const EpochMilliseconds = z.number();

const SessionDescription = z.string().min(1).max(65_536);

/** One call between two people, as both of their devices see it. */
export const DirectCall = z.object({
  id: z.uuid(),
  conversationId: IdString,
  organizationId: IdString,
  caller: DirectParticipant,
  callee: DirectParticipant,
  callerDeviceId: z.uuid(),
  calleeDeviceId: z.uuid().nullable(),
  mode: CallMode,
  status: CallStatus,
  reason: CallEndReason.nullable(),
  offer: SessionDescription,
  answer: z.string().max(65_536).nullable(),
  acceptedAt: EpochMilliseconds.optional(),
  connectedAt: EpochMilliseconds.optional(),
  endedAt: EpochMilliseconds.optional(),
  createdAt: EpochMilliseconds,
  expiresAt: EpochMilliseconds,
  callerSeenAt: EpochMilliseconds,
  calleeSeenAt: EpochMilliseconds,
  recoveryEnabled: z.boolean().optional(),
  /** Present when the devices exchange connection candidates one by one. */
  ice: z
    .object({ callerReady: z.boolean(), calleeReady: z.boolean(), calleeTrickle: z.boolean().optional() })
    .optional(),
  /** The current attempt to mend a broken connection. */
  recovery: z
    .object({
      round: z.int().min(1),
      startedAt: EpochMilliseconds,
      offer: SessionDescription.nullable(),
      answer: SessionDescription.nullable(),
    })
    .optional(),
});
export type DirectCall = z.infer<typeof DirectCall>;

/** The answer to every call request; null when there is no such call. */
export const DirectCallResult = z.object({ call: DirectCall.nullable() });
export type DirectCallResult = z.infer<typeof DirectCallResult>;

/** What a device needs to know before it places or takes a call. */
export const CallConfig = z.object({
  enabled: z.boolean(),
  trickleSupported: z.boolean().default(false),
  audioEnabled: z.boolean().default(true),
  videoEnabled: z.boolean().default(true),
  iceServers: z
    .array(
      z.object({
        urls: z.array(z.string()).min(1).max(4),
        username: z.string().optional(),
        credential: z.string().optional(),
      }),
    )
    .max(4),
});
export type CallConfig = z.infer<typeof CallConfig>;
