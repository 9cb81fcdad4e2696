/*
 * Describes sign-in sessions, their revocation and the reclaiming of a realtime connection.
 * `SessionState` has a `userId` only when `authenticated` is true, so callers must test that flag
 * before reading it.
 */
import * as z from "zod/mini";
import { Count, DateTime, IdString, text } from "./fields";

/** Whether the browser is signed in. */
export const SessionState = z.discriminatedUnion("authenticated", [
  z.object({ authenticated: z.literal(false) }),
  z.object({ authenticated: z.literal(true), userId: z.string() }),
]);
export type SessionState = z.infer<typeof SessionState>;

/**
 * `userAgent` and `ipAddress` have a minimum length of zero but are required, so an unknown value
 * is sent as empty text rather than left out.
 */
export const Session = z.object({
  id: IdString,
  current: z.boolean(),
  userAgent: text(0, 512),
  ipAddress: text(0, 128),
  createdAt: DateTime,
  lastSeenAt: DateTime,
  expiresAt: DateTime,
});
export type Session = z.infer<typeof Session>;

export const SessionList = z.object({ sessions: z.array(Session) });
export type SessionList = z.infer<typeof SessionList>;

export const RevokedSessions = z.object({ revoked: Count });
export type RevokedSessions = z.infer<typeof RevokedSessions>;

/** Asks for the place of one tab among the realtime connections back. */
export const RealtimeReclaimRequest = z.object({ clientInstanceId: IdString });
export type RealtimeReclaimRequest = z.infer<typeof RealtimeReclaimRequest>;

export const RealtimeReclaim = z.object({ reclaimed: z.boolean() });
export type RealtimeReclaim = z.infer<typeof RealtimeReclaim>;
