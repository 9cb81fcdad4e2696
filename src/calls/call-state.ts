import type { CallMode, DirectCall } from "../contracts/calls";
import type { Core } from "../core/core";
import { FeatureState } from "../core/feature-state";

/** Whether sound or picture really flows in one direction. */
export type MediaFlow = "flowing" | "waiting" | "stalled" | "off";

type Directions = Readonly<Record<"incoming" | "outgoing", MediaFlow>>;
export type MediaHealth = Readonly<Record<"audio" | "video", Directions>>;

/** All that screens show of the call that the person is in, places or gets. */
export interface CallState {
  call: DirectCall | null;
  /** Known before there is a call: its window shows at once. */
  mode: CallMode | null;
  enabled: boolean;
  audioEnabled: boolean;
  videoEnabled: boolean;
  /** A call is being placed or answered. */
  busy: boolean;
  // Both are Korean in either language.
  status: string;
  error: string;
  localStream: MediaStream | null;
  remoteStream: MediaStream | null;
  muted: boolean;
  cameraOff: boolean;
  mediaHealth: MediaHealth | null;
}

/** What belongs to one call and goes with its media. */
export const noMedia = {
  mode: null,
  busy: false,
  localStream: null,
  remoteStream: null,
  muted: false,
  cameraOff: false,
  mediaHealth: null,
} satisfies Partial<CallState>;

export const callState = new FeatureState<CallState>(() => ({
  ...noMedia,
  call: null,
  enabled: false,
  audioEnabled: false,
  videoEnabled: false,
  status: "",
  error: "",
}));

interface AccountHolder {
  id: string;
  accountId?: string | undefined;
}

/** The same person has this key in every team. */
export const getIdentityKey = ({ id, accountId }: AccountHolder): string => accountId ?? id;

/** Whether the call rings for this person. */
export function isIncoming(core: Core, call: DirectCall | null): boolean {
  return call?.status === "ringing" && getIdentityKey(call.callee) === core.accountKey;
}

/** The status of a call whose connection is being mended. */
export const recoveringStatus = "연결 복구 중…";

/** Whether there is anything for the call's window to show. */
export const hasCallWindow = ({ call, busy, status, error }: CallState): boolean =>
  call !== null || busy || status !== "" || error !== "";
