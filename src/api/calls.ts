import { CallConfig, type CallMode, DirectCallResult } from "../contracts/calls";
import { get, post, type RequestExtras, send, url } from "./request";

type Signal = Pick<RequestExtras, "signal">;

/** What the devices send of themselves with everything that they do to a call. */
interface CallRequestBody {
  deviceId: string;
}

export const getCallConfig = (extras: Signal = {}) =>
  get(CallConfig, "/api/v1/calls/config", { ...extras, cache: "no-store" });

// Every answer holds the whole call as it is now, or none.

export const getCurrentCall = async (extras: Signal = {}) => {
  const query = { trickle: 1 };
  return (await get(DirectCallResult, "/api/v1/calls/current", { ...extras, query, cache: "no-store" })).call;
};

export const getCall = async (callId: string, extras: Signal = {}) =>
  (await get(DirectCallResult, url`/api/v1/calls/${callId}`, { ...extras, cache: "no-store" })).call;

export interface CallPlacement extends CallRequestBody {
  conversationId: string;
  mode: CallMode;
  offer: string;
  recoverySupported: true;
  trickleSupported: boolean;
}

export const placeCall = async (placement: CallPlacement, extras: Signal = {}) =>
  (await post(DirectCallResult, "/api/v1/calls", placement, extras)).call;

export type CallAction =
  | { action: "claim" }
  | { action: "accept"; answer: string; recoverySupported: true; trickleSupported: boolean }
  | { action: "end"; reason: "hangup" | "declined" | "failed" }
  | { action: "heartbeat"; connected: boolean }
  | { action: "restart"; round: number }
  | { action: "restart-offer"; round: number; offer: string }
  | { action: "restart-answer"; round: number; answer: string };

export const actOnCall = async (callId: string, action: CallAction & CallRequestBody, extras: Signal = {}) =>
  (await post(DirectCallResult, url`/api/v1/calls/${callId}`, action, extras)).call;

/** Ends a call while its page goes away: nobody waits for the answer. */
export const endCallOnLeaving = (callId: string, deviceId: string) => {
  const body = { action: "end", reason: "hangup", deviceId };
  return send("POST", url`/api/v1/calls/${callId}`, body, { keepalive: true });
};

/** Sends the device's description again, with every candidate found so far. */
export const sendCandidates = (
  callId: string,
  snapshot: { round: number; sdp: string; ready: boolean } & CallRequestBody,
  extras: Signal = {},
) => send("POST", url`/api/v1/calls/${callId}/ice`, snapshot, extras);
