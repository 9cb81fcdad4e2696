import { createHmac, randomBytes, randomUUID } from "node:crypto";
import type { MeetingRecordEntry, MeetingRecordKind, MeetingStatus } from "../../src/contracts/meetings";
import type { Company, TeamUser } from "../core/company";
import { ownState } from "../core/own-state";

/** One time that people were in a room together. */
interface Session extends Record<MeetingRecordKind, MeetingRecordEntry[]> {
  id: string;
  startedAt: number;
  /** When the last one left. */
  endedAt?: number;
}

/** For how long a room stays open when everybody has left: some come back, as after a reload. */
export const staysOpenMs = 30_000;

export interface Meeting {
  roomId: string;
  joinUrl: string;
  title: string;
  password: string;
  hostId: string;
  messageId: string;
  sessions: Session[];
  /** Everybody who has ever been in the room with an account. */
  participantIds: Set<string>;
}

/** What administrators have allowed. */
export const meetingRulesOf = ownState((_: Company) => ({ creationEnabled: true }));

/** By their rooms. */
export const meetingsIn = ownState((_: Company) => new Map<string, Meeting>());
const tokenSecretOf = ownState((_: Company) => randomBytes(32));

export const newSession = (startedAt = Date.now()): Session => {
  return { id: randomUUID(), startedAt, chat: [], transcript: [] };
};

export const isOver = (session: Session): session is Session & { endedAt: number } =>
  session.endedAt !== undefined && Date.now() >= session.endedAt + staysOpenMs;

export function stateOf({ sessions }: Meeting): MeetingStatus["state"] {
  const latest = sessions.at(-1);
  if (!latest) return "waiting";
  return isOver(latest) ? "ended" : "active";
}

function sign(company: Company, content: string): string {
  return createHmac("sha256", tokenSecretOf(company)).update(content).digest("base64url");
}

/** Says to the room who enters, in place of signing in there. */
export function issueToken(company: Company, { roomId }: Meeting, user: TeamUser): string {
  const [header, content] = [{ alg: "HS256" }, { roomId, userId: user.id }].map((part) =>
    Buffer.from(JSON.stringify(part)).toString("base64url"),
  );
  return `${header}.${content}.${sign(company, `${header}.${content}`)}`;
}

/** The user whom a token names, if it was issued for this room. */
export function readToken(company: Company, { roomId }: Meeting, token: string): TeamUser | undefined {
  const [header, content = "", signature] = token.split(".");
  if (signature !== sign(company, `${header}.${content}`)) return undefined;
  const named = JSON.parse(Buffer.from(content, "base64url").toString());
  return named.roomId === roomId ? company.user(named.userId) : undefined;
}
