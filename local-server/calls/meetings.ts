/*
 * Gives group meetings their slash command and the two routes through which the app learns about
 * them. The command posts an invitation as a message and stores the meeting under the invocation's
 * id, which is also its room id. Both routes go the other way, from a message to the meeting whose
 * messageId it has. One tells the state and hands out the token for entering, the other pages
 * through the records of sessions that are over.
 */
import {
  type MeetingRecordEntry,
  MeetingRecordPage,
  MeetingRecordQuery,
  MeetingStatus,
} from "../../src/contracts/meetings";
import { messageOf } from "../conversation/message";
import { checkMayPost, postMessage } from "../conversation/messages";
import type { TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { type Route, route } from "../core/route";
import { nameOf, toAuthor } from "../people/people";
import type { Command, Invocation } from "../slash-commands/commands";
import {
  isOver,
  issueToken,
  type Meeting,
  meetingRulesOf,
  meetingsIn,
  stateOf,
  staysOpenMs,
} from "./meeting";
import { roomServerOf } from "./meeting-rooms";

const pageSize = 30;
const dayMs = 86_400_000;
const recordsLastMs = 90 * dayMs;
const savingTakesMs = 2000;

const escapeMarkdown = (text: string) =>
  text.replaceAll(/[\\`*_{}[\]()<>#!|~]/g, "\\$&").replaceAll("@", "@\u200b");

/**
 * The status route compares this exact text with the second line of the message, so the card and
 * that check must both build it here.
 */
const writeLink = (joinUrl: string) => `[회의실 참여](${joinUrl})`;

async function inviteToMeeting(invocation: Invocation, password: string): Promise<void> {
  const { company, conversation, user, argument, invocationId } = invocation;
  const meetings = meetingsIn(company);
  const known = meetings.get(invocationId);
  if (known !== undefined) {
    // The same command, sent once more, shares no second card; the last password is the one that people pass on.
    if (known.hostId === user.id) known.password = password;
    return;
  }
  // Comes before the room server is opened, so a refused command starts nothing.
  checkMayPost(company, conversation, user);
  // Line breaks in the title become spaces, which keeps the link on the second line, where the
  // status route looks for it.
  const title = argument.replaceAll(/\s+/g, " ").slice(0, 120);
  const joinUrl = `${await roomServerOf(company).open()}/join/${invocationId}`;
  const text = [
    `**그룹 회의${title && ` · ${escapeMarkdown(title)}`}**`,
    writeLink(joinUrl),
    "비밀번호로 보호된 회의 · 호스트가 시작한 뒤 참여할 수 있습니다.",
  ].join("\n");
  // Posted before the meeting is stored, because the meeting needs the id of its message.
  const message = postMessage(company, conversation, toAuthor(company, user.id), { text });
  meetings.set(invocationId, {
    roomId: invocationId,
    joinUrl,
    title: title || "그룹 회의",
    password,
    hostId: user.id,
    messageId: message.id,
    sessions: [],
    participantIds: new Set(),
  });
}

/** The first run lets the person name the meeting and choose its password, the second one invites to it. */
export const openMeeting: Command = {
  title: "그룹 회의 시작",
  hint: "[제목]",
  async run(invocation) {
    // Checked on both runs, so switching meetings off also stops somebody who is still filling in
    // the dialog.
    if (!meetingRulesOf(invocation.company).creationEnabled) {
      throw new Refusal(
        409,
        "MIROTALK_NOT_CONFIGURED",
        "새 그룹 회의를 만들 수 없습니다.",
        "New group meetings are switched off.",
      );
    }
    if (invocation.password === undefined) {
      return { openMeeting: { title: invocation.argument.slice(0, 120) } };
    }
    await inviteToMeeting(invocation, invocation.password);
    return { responseType: "in_channel" };
  },
};

/**
 * Only the host and people who entered with an account get records. The answer goes from forbidden
 * over unavailable and processing to ready.
 */
function cutRecords(meeting: Meeting, user: TeamUser, query: MeetingRecordQuery): MeetingRecordPage {
  const nothing = { sessions: [], entries: [], nextCursor: null };
  if (meeting.hostId !== user.id && !meeting.participantIds.has(user.id)) {
    return { status: "forbidden", ...nothing };
  }
  const ended = meeting.sessions
    .filter(isOver)
    .map((session) => ({ ...session, expiresAt: session.endedAt + recordsLastMs }));
  // A session id that is missing, unknown or not yet over falls back to the latest session that is
  // over.
  const session = ended.find(({ id }) => id === query.sessionId) ?? ended.at(-1);
  if (!session) return { status: "unavailable", ...nothing };
  const page = { sessions: ended.toReversed(), sessionId: session.id };
  // A session that ended at T is left out until T + 30 s, is processing until T + 32 s and ready
  // from then on. The page is spread after the empty answer, so the sessions can be listed while
  // the entries stay empty.
  if (Date.now() < session.endedAt + staysOpenMs + savingTakesMs)
    return { ...nothing, ...page, status: "processing" };
  const entries = session[query.kind];
  const cursorOf = (entry: MeetingRecordEntry | undefined) => entry && `${entry.at}-${entry.id}.json`;
  // The cursor names the last entry already shown. With 40 entries the first page finds none, so
  // -1 + 1 starts at 0 and shows 30; the next finds index 29, starts at 30 and shows the last 10
  // with no further cursor. An unknown cursor starts from the beginning.
  const start = entries.findIndex((entry) => cursorOf(entry) === query.cursor) + 1;
  const shown = entries.slice(start, start + pageSize);
  const isLast = start + pageSize >= entries.length;
  return {
    ...page,
    status: "ready",
    entries: shown,
    nextCursor: isLast ? null : (cursorOf(shown.at(-1)) ?? null),
  };
}

export const meetingRoutes: readonly Route[] = [
  route("GET", "/conversations/:conversationId/messages/:messageId/meeting", (call) => {
    const { company, user } = call;
    const { message } = messageOf(call);
    const meeting = [...meetingsIn(company).values()].find(({ messageId }) => messageId === message.id);
    // Runs before the state is read, so a room whose pages have all fallen silent gets its end
    // time even when nobody polls it.
    roomServerOf(company).forgetAbsent();
    // Whoever changes where an invitation leads could bring others, with their tokens, to a server of their own.
    const isGenuine = meeting !== undefined && message.text.split("\n")[1] === writeLink(meeting.joinUrl);
    return call.answer(MeetingStatus, {
      state: meeting ? stateOf(meeting) : "unknown",
      recordsEnabled: meeting !== undefined,
      participantName: isGenuine ? nameOf(company, user.id) : "",
      participantToken: isGenuine ? issueToken(company, meeting, user) : "",
    });
  }),
  route("GET", "/conversations/:conversationId/messages/:messageId/meeting/records", (call) => {
    const { message } = messageOf(call);
    const query = call.query(MeetingRecordQuery);
    const meeting = [...meetingsIn(call.company).values()].find(({ messageId }) => messageId === message.id);
    const nothing = { status: "unavailable" as const, sessions: [], entries: [], nextCursor: null };
    return call.answer(MeetingRecordPage, meeting ? cutRecords(meeting, call.user, query) : nothing);
  }),
];
