import type { CallMode, DirectCall } from "../contracts/calls";
import { FeatureState } from "../core/feature-state";
import type { KnownText } from "../language/texts";

/** Whether sound or picture really flows in one direction. */
export type MediaFlow = "flowing" | "waiting" | "stalled" | "off";

type Directions = Readonly<Record<"incoming" | "outgoing", MediaFlow>>;
export type MediaHealth = Readonly<Record<"audio" | "video", Directions>>;

/** Where this device stands with a call. */
export type CallPhase =
  /** There is none; how the last one ended may still be there to read. */
  | "none"
  /** It is on its way to the server. */
  | "placing"
  /** It rings at the other side. */
  | "calling"
  /** It rings here. */
  | "ringing"
  /** It is being taken here. */
  | "answering"
  /** Both are in it, and their devices look for a way to each other. */
  | "connecting"
  | "talking"
  /** Its connection is being mended. */
  | "recovering";

/** All that screens show of the call that the person is in, places or gets. */
export interface CallState {
  phase: CallPhase;
  /** Known before the server has made the call. */
  mode: CallMode | undefined;
  call: DirectCall | null;
  /** What the way into the call is waiting for. */
  step: KnownText | undefined;
  localStream: MediaStream | null;
  remoteStream: MediaStream | null;
  muted: boolean;
  cameraOff: boolean;
  mediaHealth: MediaHealth | null;
  /** How the last call ended and why, where that needs words. */
  outcome: string;
  error: string;
  /** Who has called in vain, a line for each, until the person has closed the window or talked with them. */
  missed: string;
  /** What administrators allow. */
  hasAudio: boolean;
  hasVideo: boolean;
}

export const noCall = {
  phase: "none",
  mode: undefined,
  call: null,
  step: undefined,
  localStream: null,
  remoteStream: null,
  muted: false,
  cameraOff: false,
  mediaHealth: null,
} satisfies Partial<CallState>;

export const callState = new FeatureState<CallState>(() => ({
  ...noCall,
  outcome: "",
  error: "",
  missed: "",
  hasAudio: false,
  hasVideo: false,
}));

/** Whether there is anything for the call's window to show. */
export const hasCallWindow = ({ phase, outcome, error, missed }: CallState): boolean =>
  phase !== "none" || outcome !== "" || error !== "" || missed !== "";

/** Whether this device has a part in a call; one that only rings here goes on elsewhere. */
export const isInCall = ({ phase }: CallState): boolean => phase !== "none" && phase !== "ringing";
