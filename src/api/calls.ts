import { CallConfig, type CallMode, DirectCallResult } from "../contracts/calls";
import { get, post, type RequestExtras, send, url } from "./request";

type Signal = Pick<RequestExtras, "signal">;

/** A call goes on while the person works in another window, whichever team that shows. */
const inAnyTeam = { audience: "person" } as const;

/** What the devices send of themselves with everything that they do to a call. */
interface CallRequestBody {
  deviceId: string;
}

export const getCallConfig = (extras: Signal = {}) =>
  get(CallConfig, "/api/v1/calls/config", { ...extras, ...inAnyTeam, cache: "no-store" });

// Every answer holds the whole call as it is now, or none.

export const getCurrentCall = async (extras: Signal = {}) => {
  const options = { ...extras, ...inAnyTeam, query: { trickle: 1 }, cache: "no-store" } as const;
  return (await get(DirectCallResult, "/api/v1/calls/current", options)).call;
};

export const getCall = async (callId: string, extras: Signal = {}) =>
  (await get(DirectCallResult, url`/api/v1/calls/${callId}`, { ...extras, ...inAnyTeam, cache: "no-store" }))
    .call;

export interface CallPlacement extends CallRequestBody {
  conversationId: string;
  mode: CallMode;
  offer: string;
  recoverySupported: true;
  trickleSupported: boolean;
}

export const placeCall = async (placement: CallPlacement, extras: Signal = {}) =>
  (await post(DirectCallResult, "/api/v1/calls", placement, extras)).call;

interface CallEndAction {
  action: "end";
  reason: "hangup" | "declined" | "failed";
}

export type CallAction =
  | { action: "claim" }
  | { action: "accept"; answer: string; recoverySupported: true; trickleSupported: boolean }
  | CallEndAction
  | { action: "heartbeat"; connected: boolean }
  | { action: "restart"; round: number }
  | { action: "restart-offer"; round: number; offer: string }
  | { action: "restart-answer"; round: number; answer: string };

export const actOnCall = async (callId: string, action: CallAction & CallRequestBody, extras: Signal = {}) =>
  (await post(DirectCallResult, url`/api/v1/calls/${callId}`, action, { ...extras, ...inAnyTeam })).call;

/** Ends a call, also while its page goes away. */
export const endCall = (
  callId: string,
  reason: CallEndAction["reason"],
  deviceId: string,
  signal: AbortSignal,
) => {
  const body: CallAction & CallRequestBody = { action: "end", reason, deviceId };
  return send("POST", url`/api/v1/calls/${callId}`, body, { ...inAnyTeam, keepalive: true, signal });
};

/** A device's own description of its way into a call, with every candidate found so far. */
export interface CallSnapshot {
  round: number;
  sdp: string;
  /** Nothing more is to come that is worth waiting for. */
  ready: boolean;
}

/** Sends the device's description again. */
export const sendCandidates = (
  callId: string,
  snapshot: CallSnapshot & CallRequestBody,
  extras: Signal = {},
) => send("POST", url`/api/v1/calls/${callId}/ice`, snapshot, { ...extras, ...inAnyTeam });
