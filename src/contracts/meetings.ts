import * as z from "zod/mini";
import { Count, checked, list, oneOf, shownName, text } from "./fields";

/** Whether a message invites to a group meeting; the invitation itself is read by its card. */
export function isMeetingMessage(text: string): boolean {
  return text.startsWith("**그룹 회의") && text.includes("\n[회의실 참여](");
}

/** How the meeting of an invitation stands, and as whom the person enters it. */
export const MeetingStatus = z.object({
  state: oneOf(["waiting", "active", "ended", "unknown"]),
  recordsEnabled: /* @__PURE__ */ z.catch(z.boolean(), false),
  participantName: /* @__PURE__ */ z.catch(z.string(), ""),
  participantToken: /* @__PURE__ */ z.catch(z.string(), ""),
});
export type MeetingStatus = z.infer<typeof MeetingStatus>;

export const MeetingRecordKind = oneOf(["chat", "transcript"]);
export type MeetingRecordKind = z.infer<typeof MeetingRecordKind>;

/** A meeting's room can be used again: each time is a session of its own. */
const MeetingRecordSession = z.object({ id: z.uuid(), startedAt: Count, endedAt: Count, expiresAt: Count });
export type MeetingRecordSession = z.infer<typeof MeetingRecordSession>;

const MeetingRecordEntry = z.object({
  id: text(0, 80),
  at: Count,
  name: shownName(text(0, 160)),
  text: text(0, 16_000),
});
export type MeetingRecordEntry = z.infer<typeof MeetingRecordEntry>;

const RecordCursor = checked(z.string(), z.regex(/^\d{13}-[0-9a-f-]{36}\.json$/));

export const MeetingRecordPage = z.object({
  status: oneOf(["ready", "processing", "unavailable", "forbidden"]),
  sessions: list(MeetingRecordSession, 0, 1000),
  sessionId: z.optional(z.uuid()),
  entries: list(MeetingRecordEntry, 0, 30),
  nextCursor: z.nullable(RecordCursor),
});
export type MeetingRecordPage = z.infer<typeof MeetingRecordPage>;

export const MeetingRecordQuery = z.object({
  kind: MeetingRecordKind,
  sessionId: z.optional(z.uuid()),
  cursor: z.optional(RecordCursor),
});
export type MeetingRecordQuery = z.infer<typeof MeetingRecordQuery>;
