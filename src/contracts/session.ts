import * as z from "zod";
import { DateTime, IdString } from "./fields";

/** Whether the browser is signed in. */
export const SessionState = z.discriminatedUnion("authenticated", [
  z.object({ authenticated: z.literal(false) }),
  z.object({ authenticated: z.literal(true), userId: z.string() }),
]);
export type SessionState = z.infer<typeof SessionState>;

export const Session = z.object({
  id: IdString,
  current: z.boolean(),
  userAgent: z.string().max(512),
  ipAddress: z.string().max(128),
  createdAt: DateTime,
  lastSeenAt: DateTime,
  expiresAt: DateTime,
});
export type Session = z.infer<typeof Session>;

export const SessionList = z.object({ sessions: z.array(Session) });
export type SessionList = z.infer<typeof SessionList>;

export const RevokedSessions = z.object({ revoked: z.int().min(0) });
export type RevokedSessions = z.infer<typeof RevokedSessions>;

/** Asks for the place of one tab among the realtime connections back. */
export const RealtimeReclaimRequest = z.object({ clientInstanceId: IdString });
export type RealtimeReclaimRequest = z.infer<typeof RealtimeReclaimRequest>;

export const RealtimeReclaim = z.object({ reclaimed: z.boolean() });
export type RealtimeReclaim = z.infer<typeof RealtimeReclaim>;
