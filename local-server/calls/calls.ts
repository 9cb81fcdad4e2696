/*
 * Runs calls between two people: it keeps the record of each call, passes session descriptions
 * between the devices and tells both sides when something changes. place opens a call and starts
 * watch, which checks it every second until it is over. Devices move it on through act, from
 * ringing to accepted to ended, and keepSnapshot renews a description while addresses are still
 * being gathered. All of them change the same record object in place, and an ended call is not
 * opened again. Notices carry just the call id, and the record itself comes with the answers of
 * the routes.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import { CallConfig, CallMode, type DirectCall, DirectCallResult } from "../../src/contracts/calls";
import { IdString, PositiveInteger, text } from "../../src/contracts/fields";
import { conversationFor } from "../conversation/conversation";
import { postMessage } from "../conversation/messages";
import type { Company, Session, TeamUser } from "../core/company";
import { forbidden, found, Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { toAuthor } from "../people/people";
import { letColleaguePickUp } from "./colleague";

const ringsForMs = 45_000;
const silentForMs = 60_000;
const recoveryLastsMs = 15_000;
/**
 * Time limits are noticed at this pace, so a call may outlast its limit by about a second.
 */
const checkEveryMs = 1000;

/**
 * Only the record goes out to devices. The other fields are the server's own bookkeeping.
 */
interface StoredCall {
  /** As both devices see it. */
  record: DirectCall;
  users: { caller: TeamUser; callee: TeamUser };
  /** Of the devices that are in the call: it ends when one of them is signed out. */
  sessions: { caller: Session; callee?: Session };
  /** The last round of an ICE restart: a number is never used again, for devices remember its descriptions. */
  round: number;
  /**
   * When the answer of the latest restart arrived, or 0 before the first. watch reads it only
   * while a round with an answer is there.
   */
  answeredAt: number;
}

/**
 * Ended calls stay in the map and can still be fetched by id. Calls that met a busy line are not
 * put in.
 */
export const callsIn = ownState((_: Company) => new Map<string, StoredCall>());

/** What administrators have allowed. */
export const callSettingsOf = ownState((_: Company) => ({
  audioEnabled: true,
  videoEnabled: true,
  /** Without it devices wait for all their addresses before they speak. */
  trickleSupported: true,
}));

const Device = { deviceId: z.uuid() };
const Description = text(1, 65_536);
/**
 * Zero stands for the time before any restart. Rounds themselves count from 1, which is why offers
 * and answers of a restart need a positive number.
 */
const Round = z.int().check(z.minimum(0));

const Placement = z.object({
  ...Device,
  conversationId: IdString,
  mode: CallMode,
  offer: Description,
  recoverySupported: z.boolean(),
  trickleSupported: z.boolean(),
});

/**
 * The callee's device has to claim before it accepts. A restart opens a round, and its offer and
 * then its answer must name that round's number.
 */
const Action = z.discriminatedUnion("action", [
  z.object({ ...Device, action: z.literal("claim") }),
  z.object({
    ...Device,
    action: z.literal("accept"),
    answer: Description,
    recoverySupported: z.boolean(),
    trickleSupported: z.boolean(),
  }),
  z.object({ ...Device, action: z.literal("end"), reason: z.enum(["hangup", "declined", "failed"]) }),
  z.object({ ...Device, action: z.literal("heartbeat"), connected: z.boolean() }),
  z.object({ ...Device, action: z.literal("restart"), round: Round }),
  z.object({ ...Device, action: z.literal("restart-offer"), round: PositiveInteger, offer: Description }),
  z.object({ ...Device, action: z.literal("restart-answer"), round: PositiveInteger, answer: Description }),
]);
type Action = z.infer<typeof Action>;

const Snapshot = z.object({ ...Device, round: Round, sdp: Description, ready: z.boolean() });

/**
 * An ICE restart brings a new user fragment, so two descriptions with the same one belong to the
 * same generation. Without a description or such a line the result is undefined.
 */
const fragmentOf = (sdp: string | null) => /^a=ice-ufrag:(.*)$/m.exec(sdp ?? "")?.[1]?.trim();

function toParticipant(company: Company, { id, accountId }: TeamUser): DirectCall["caller"] {
  const { displayName, status } = company.person(accountId);
  return { id, accountId, displayName, status };
}

/** Tells both, on all their devices, that there is something new in their call. */
function announce(company: Company, { record, users }: StoredCall): void {
  for (const user of [users.caller, users.callee]) {
    company.tell(user, { type: "call.changed", callId: record.id });
  }
}

/**
 * Must run once per call, or the conversation gets a second note. Both act and watch therefore
 * turn back when the status is already "ended".
 */
function end(company: Company, call: StoredCall, reason: NonNullable<DirectCall["reason"]>): void {
  // Comes before the note, which works out the length from endedAt. Clearing recovery also drops a
  // restart that was still open.
  Object.assign(call.record, { status: "ended", reason, endedAt: Date.now(), recovery: undefined });
  noteInConversation(company, call);
  announce(company, call);
}

/** Leaves a line about a call that is over where both can read it. */
function noteInConversation(company: Company, { record, users }: StoredCall): void {
  const { connectedAt, endedAt = 0 } = record;
  // A call that was never connected took 0 seconds, and so did one that rounds down to 0. Both are
  // noted as missed.
  const took = connectedAt === undefined ? 0 : Math.round((endedAt - connectedAt) / 1000);
  const kind = record.mode === "video" ? "화상 통화" : "음성 통화";
  // 125 seconds give 2 minutes and 5 seconds.
  const length = took < 60 ? `${took}초` : `${Math.floor(took / 60)}분 ${took % 60}초`;
  // The note is written in the caller's name, whoever ended the call.
  const { conversation } = conversationFor(company, record.conversationId, users.caller);
  postMessage(company, conversation, toAuthor(company, users.caller.id), {
    systemEvent: "direct_call",
    text: took > 0 ? `${kind} · ${length}` : `부재중 ${kind}`,
  });
}

/**
 * The callee's device is null until one claims the call, so before that only the caller's device
 * is a party.
 */
const isParty = ({ record }: StoredCall, deviceId: string) =>
  deviceId === record.callerDeviceId || deviceId === record.calleeDeviceId;

/** The call in which a person is on any device, or that rings for them. */
function currentCallOf(company: Company, accountId: string): StoredCall | undefined {
  // Ended calls remain in the map, so they have to be passed over here.
  return [...callsIn(company).values()].find(
    ({ record, users }) =>
      record.status !== "ended" && [users.caller.accountId, users.callee.accountId].includes(accountId),
  );
}

/**
 * Checks the account, not the device: any device of either person may look at the call. What a
 * device may do is decided in act.
 */
function callOf(call: Call<"callId">): { stored: StoredCall; isCaller: boolean } {
  const stored = found(callsIn(call.company).get(call.param("callId")), "Call");
  const { accountId } = call.user;
  const isCaller = stored.users.caller.accountId === accountId;
  if (!isCaller && stored.users.callee.accountId !== accountId) throw forbidden("This is a call of others");
  return { stored, isCaller };
}

function place(company: Company, session: Session, request: z.infer<typeof Placement>): StoredCall {
  const caller = company.currentUser(session);
  const { conversation } = conversationFor(company, request.conversationId, caller);
  const others = [...conversation.seats.keys()].filter((userId) => userId !== caller.id);
  const [calleeId] = others;
  // A group that happens to have two members is refused too, as is a direct conversation with
  // nobody else in it.
  if (conversation.kind !== "direct" || others.length !== 1 || calleeId === undefined) {
    throw new Refusal(400, "CALL_NEEDS_TWO", "A call is between two people");
  }
  const callee = company.user(calleeId);
  const now = Date.now();
  // Both people are looked up, for a call of either one makes the line busy.
  const [callersCall, calleesCall] = [caller, callee].map((one) => currentCallOf(company, one.accountId));
  const isBusy = (callersCall ?? calleesCall) !== undefined;
  // A busy call gets a complete record that is over from the start, so the caller's device
  // receives the same shape as for any other call. The ice part exists only if the caller's device
  // can send addresses one by one.
  const record: DirectCall = {
    id: randomUUID(),
    conversationId: request.conversationId,
    organizationId: caller.teamId,
    caller: toParticipant(company, caller),
    callee: toParticipant(company, callee),
    callerDeviceId: request.deviceId,
    calleeDeviceId: null,
    mode: request.mode,
    status: isBusy ? "ended" : "ringing",
    reason: isBusy ? "busy" : null,
    offer: request.offer,
    answer: null,
    createdAt: now,
    expiresAt: now + ringsForMs,
    callerSeenAt: now,
    calleeSeenAt: now,
    recoveryEnabled: false,
    ...(request.trickleSupported && { ice: { callerReady: false, calleeReady: false } }),
  };
  const stored: StoredCall = {
    record,
    users: { caller, callee },
    sessions: { caller: session },
    round: 0,
    answeredAt: 0,
  };
  if (isBusy) {
    // Nothing rings for somebody who talks with others: this is how they learn who has tried.
    if (!callersCall) noteInConversation(company, stored);
    // Returned without being stored, watched or announced: the caller learns of it from the answer
    // alone.
    return stored;
  }
  // Stored before anyone is told, so a device that reacts to the notice at once can find the call.
  callsIn(company).set(record.id, stored);
  company.inBackground(() => watch(company, stored));
  announce(company, stored);
  return stored;
}

/** Ends a call that nobody answers, or whose devices have fallen silent or are signed out. */
async function watch(company: Company, call: StoredCall): Promise<void> {
  const { record } = call;
  for (;;) {
    await company.pause(checkEveryMs);
    // The call may have been ended by a device during the pause. This is also how the loop stops
    // after ending it itself.
    if (record.status === "ended") return;
    const now = Date.now();
    const isUnanswered = record.status === "ringing" && now >= record.expiresAt;
    // The quieter side counts. If the caller was last seen at second 0 and the callee at second
    // 50, the call ends soon after second 60.
    const lastSeen = Math.min(record.callerSeenAt, record.calleeSeenAt);
    const isSilent = record.status === "accepted" && now - lastSeen > silentForMs;
    // The callee's session is there only after a claim, so while the call rings unclaimed just the
    // caller's session matters.
    const isSignedOut = Object.values(call.sessions).some(({ token }) => !company.sessions.has(token));
    if (isSignedOut) end(company, call, "hangup");
    else if (isUnanswered || isSilent) end(company, call, "timeout");
    // A round that has done its work would only start another one.
    if (record.recovery?.answer && now - call.answeredAt > recoveryLastsMs) {
      // With the round gone, snapshots are compared with the original descriptions and round 0
      // again. The counter in call.round stays, so the next restart gets a new number.
      delete record.recovery;
      announce(company, call);
    }
  }
}

const overtaken = () => new Refusal(409, "CALL_RESTART_CHANGED", "Another round has begun");

/** Does what a device asks for; tells whether that changed the call. */
function act(company: Company, call: StoredCall, isCaller: boolean, action: Action): boolean {
  const { record } = call;
  const { deviceId } = action;
  // A late request is no error: the route still answers with the final record, from which the
  // device sees that the call is over.
  if (record.status === "ended") return false;
  const isRinging = record.status === "ringing";

  switch (action.action) {
    case "claim":
      // The first of the callee's devices wins. Nothing is awaited between this check and the
      // assignment, so two claims cannot both pass.
      if (isCaller || !isRinging || record.calleeDeviceId !== null) return false;
      record.calleeDeviceId = deviceId;
      return true;
    case "accept":
      // Only the device that claimed the call may accept it, and only while it rings.
      if (!isRinging || record.calleeDeviceId !== deviceId) {
        throw new Refusal(409, "CALL_NOT_CLAIMED", "Another device has taken this call");
      }
      record.status = "accepted";
      record.answer = action.answer;
      record.acceptedAt = Date.now();
      // Starts the callee's silence anew. The old value dates from the placing of the call, so
      // after 40 seconds of ringing only 20 would be left before the timeout.
      record.calleeSeenAt = record.acceptedAt;
      record.recoveryEnabled = action.recoverySupported;
      if (record.ice) record.ice.calleeTrickle = action.trickleSupported;
      return true;
    case "end": {
      // While nobody has claimed the call, any device of the callee may decline it. Afterwards
      // only the two devices in the call may end it.
      const mayEnd = isParty(call, deviceId) || (!isCaller && record.calleeDeviceId === null);
      // Each device ends by itself what nobody has answered in time.
      const isUnanswered = isRinging && Date.now() >= record.expiresAt;
      if (mayEnd) end(company, call, isUnanswered ? "timeout" : action.reason);
      // False although the call has changed, because end has already told both sides.
      return false;
    }
    case "heartbeat": {
      if (!isParty(call, deviceId)) return false;
      record[isCaller ? "callerSeenAt" : "calleeSeenAt"] = Date.now();
      // The first heartbeat that reports a connection, from either side, fixes the start of the
      // talk. Others return false, so regular heartbeats do not cause notices.
      if (!action.connected || record.connectedAt !== undefined) return false;
      record.connectedAt = Date.now();
      return true;
    }
  }

  // Only the three restart actions get this far, since every case above returns or throws.
  if (!isParty(call, deviceId) || record.status !== "accepted")
    throw forbidden("This device is not in the call");
  if (action.action === "restart") {
    // Whoever asks late learns of the round that others have opened.
    if ((record.recovery?.round ?? 0) > action.round) return false;
    // If both devices ask with round 0, the first opens round 1. The second then finds 1 greater
    // than 0, changes nothing and learns of round 1 from the answer.
    record.recovery = { round: ++call.round, startedAt: Date.now(), offer: null, answer: null };
    return true;
  }
  const { recovery } = record;
  // Without an open round the left side is undefined, so an offer or answer that comes after the
  // round was cleared is refused as well.
  if (recovery?.round !== action.round) throw overtaken();
  if (action.action === "restart-offer") {
    // The first offer stands. A repeated one is ignored without an error, and the same goes for
    // answers below.
    if (recovery.offer !== null) return false;
    recovery.offer = action.offer;
  } else {
    // An answer makes no sense before there is an offer to respond to.
    if (recovery.offer === null) throw overtaken();
    if (recovery.answer !== null) return false;
    recovery.answer = action.answer;
    // From here the round stays visible for 15 seconds more, until watch removes it.
    call.answeredAt = Date.now();
  }
  return true;
}

/** Keeps a newer copy of a side's description, if it is of the same generation as the known one. */
function keepSnapshot(
  { record }: StoredCall,
  isCaller: boolean,
  { round, sdp, ready }: z.infer<typeof Snapshot>,
): boolean {
  // During a restart the round's descriptions are the current ones, otherwise those of the call
  // itself.
  const descriptions = record.recovery ?? record;
  const side = isCaller ? "offer" : "answer";
  const known = descriptions[side];
  // The round must match too. A side that has not yet sent its description has no fragment, so a
  // snapshot that carries one is turned away until then.
  const isCurrent = (record.recovery?.round ?? 0) === round && fragmentOf(known) === fragmentOf(sdp);
  if (!isCurrent || !record.ice || record.status === "ended") return false;
  const flag = isCaller ? "callerReady" : "calleeReady";
  // An identical repeat returns false, which spares both sides a needless notice.
  if (known === sdp && record.ice[flag] === ready) return false;
  descriptions[side] = sdp;
  record.ice[flag] = ready;
  return true;
}

export const callRoutes: readonly Route[] = [
  route("GET", "/calls/config", (call) => {
    const { audioEnabled, videoEnabled, trickleSupported } = callSettingsOf(call.company);
    const enabled = audioEnabled || videoEnabled;
    // With an empty server list, WebRTC devices have only their own local addresses to offer each
    // other.
    return call.answer(CallConfig, { enabled, audioEnabled, videoEnabled, trickleSupported, iceServers: [] });
  }),
  route("GET", "/calls/current", (call) => {
    const current = currentCallOf(call.company, call.user.accountId);
    return call.answer(DirectCallResult, { call: current?.record ?? null });
  }),
  route("POST", "/calls", async (call) => {
    const { company, session, http } = call;
    const { record, users } = place(company, session, await call.body(Placement));
    letColleaguePickUp(company, new URL(http.req.url).origin, users.callee, record);
    return call.answer(DirectCallResult, { call: record });
  }),
  route("GET", "/calls/:callId", (call) =>
    call.answer(DirectCallResult, { call: callOf(call).stored.record }),
  ),
  route("POST", "/calls/:callId", async (call) => {
    const { stored, isCaller } = callOf(call);
    const action = await call.body(Action);
    const isChanged = act(call.company, stored, isCaller, action);
    // Binds the call to the session that claimed it, so that watch ends the call when that session
    // is signed out. A failed claim must not replace it.
    if (isChanged && action.action === "claim") stored.sessions.callee = call.session;
    if (isChanged) announce(call.company, stored);
    // Sent whether or not anything changed, so a device that was too late catches up from the same
    // answer.
    return call.answer(DirectCallResult, { call: stored.record });
  }),
  route("POST", "/calls/:callId/ice", async (call) => {
    const { stored, isCaller } = callOf(call);
    const snapshot = await call.body(Snapshot);
    // keepSnapshot does not look at the device, so it has to be checked here. Another device of
    // the same person could otherwise overwrite the description.
    if (!isParty(stored, snapshot.deviceId)) throw forbidden("This device is not in the call");
    if (keepSnapshot(stored, isCaller, snapshot)) announce(call.company, stored);
    return call.answer(DirectCallResult, { call: stored.record });
  }),
];
