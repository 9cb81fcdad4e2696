import type { DirectCall } from "../contracts/calls";
import type { CallPhase } from "./call-state";

const seconds = 1000;

/** Why a call ends by itself. */
export type Overdue = "unanswered" | "unconnected" | "unrecovered" | "disconnected";

interface Standing {
  phase: CallPhase;
  /** For how long it has been in this phase. */
  lastedMs: number;
  /** For how long it may still ring. */
  ringsForMs: number;
  /** Whether both sides can make a new connection in place of a broken one. */
  canRecover: boolean;
}

/** What a call has waited for too long, if anything. */
export function findOverdue({ phase, lastedMs, ringsForMs, canRecover }: Standing): Overdue | undefined {
  switch (phase) {
    case "calling":
    case "ringing":
      return ringsForMs <= 0 ? "unanswered" : undefined;
    case "connecting":
      return lastedMs > 30 * seconds ? "unconnected" : undefined;
    case "recovering":
      if (canRecover) return lastedMs > 45 * seconds ? "unrecovered" : undefined;
      return lastedMs > 20 * seconds ? "disconnected" : undefined;
    default:
      return undefined;
  }
}

/** How often a device looks after its call when nobody tells it to. */
export const stepEveryMs = (phase: CallPhase): number => (phase === "recovering" ? 2 : 5) * seconds;

/** Whether a call that the server has not told of for so long is lost. */
export const isLost = (silentMs: number): boolean => silentMs > 60 * seconds;

interface Step {
  phase: CallPhase;
  /** This device is the one of its side that has the call. */
  isParty: boolean;
  isConnected: boolean;
  /** The server knows that the devices have reached each other. */
  isKnownConnected: boolean;
  sinceHeartbeatMs: number;
  /** This device wants a new connection, and the server has not heard of it yet. */
  wantsRestart: boolean;
  sinceRestartMs: number;
  /** How old the last round of a restart is. */
  roundMs: number;
}

/** What a device has to say to the server next, or that it only has to look. */
export function chooseStep(step: Step): "restart" | "heartbeat" | "look" {
  const pause = 12 * seconds;
  const mayRestart = step.phase === "recovering" && step.sinceRestartMs >= pause;
  if (mayRestart && (step.wantsRestart || step.roundMs >= pause)) return "restart";
  const isNews = step.isConnected && !step.isKnownConnected;
  return step.isParty && (isNews || step.sinceHeartbeatMs >= 20 * seconds) ? "heartbeat" : "look";
}

interface Facts {
  /** The phase so far. */
  phase: CallPhase;
  status: DirectCall["status"];
  isCaller: boolean;
  isConnected: boolean;
  /** No round of a restart is under way. */
  isWhole: boolean;
}

/** Where a call stands after news of it. */
export function findPhase({ phase, status, isCaller, isConnected, isWhole }: Facts): CallPhase {
  if (status === "ringing") {
    if (isCaller) return "calling";
    return phase === "answering" ? phase : "ringing";
  }
  if (isConnected && isWhole) return "talking";
  return phase === "recovering" || phase === "talking" || !isWhole ? "recovering" : "connecting";
}
