import type { DirectCall } from "../contracts/calls";
import { createUuidV4 } from "../lib/uuid";
import type { HealthProbe } from "./health-probe";
import type { NativeCallSession } from "./native-call";
import type { RecoveryNegotiation } from "./recovery";
import type { IceTrickle } from "./trickle";

/**
 * What a device holds of its call besides what screens show. Times are in milliseconds; 0 means never. Whoever waits
 * for something compares `generation` afterwards: each start, answer and clean-up begins another one.
 */
export interface CallRuntime {
  readonly deviceId: string;
  call: DirectCall | null;
  peer: RTCPeerConnection | null;
  stream: MediaStream | null;
  generation: number;
  /** The team is open. */
  live: boolean;
  syncing: boolean;
  syncPending: boolean;
  /** When the call was last heard of. */
  seenAt: number;
  /** Since when an accepted call has been connecting. */
  connectingAt: number;
  lastSync: number;
  disconnectedAt: number;
  lastHeartbeat: number;
  configPending: boolean;
  lastConfig: number;
  readonly requests: Set<AbortController>;
  initialAnswerApplied: boolean;
  /** Since when the connection is being mended. */
  recoveryAt: number;
  recoveryRequested: boolean;
  lastRecoveryRequest: number;
  negotiation: RecoveryNegotiation;
  native: NativeCallSession | null;
  /** The request that ends the last call. */
  ending: Promise<unknown> | null;
  /** Ends all that belongs to the media of the call. */
  mediaAbort: AbortController | null;
  endedCallId: string;
  health: HealthProbe | null;
  ice: IceTrickle | null;
}

/** The state of a device whose media have just been let go. */
export const noConnection = {
  peer: null,
  stream: null,
  native: null,
  mediaAbort: null,
  health: null,
  ice: null,
  disconnectedAt: 0,
  connectingAt: 0,
  recoveryAt: 0,
  lastRecoveryRequest: 0,
  initialAnswerApplied: false,
  recoveryRequested: false,
} satisfies Partial<CallRuntime>;

export function createRuntime(): CallRuntime {
  return {
    ...noConnection,
    deviceId: createUuidV4(),
    call: null,
    generation: 0,
    live: false,
    syncing: false,
    syncPending: false,
    seenAt: 0,
    lastSync: 0,
    lastHeartbeat: 0,
    configPending: false,
    lastConfig: 0,
    requests: new Set(),
    negotiation: { local: null, remoteRound: 0 },
    ending: null,
    endedCallId: "",
  };
}
