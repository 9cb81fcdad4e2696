/** For how long after sending something is allowed, as a person chooses it. */
export interface TimeLimitState {
  readonly mode: "unlimited" | "limited" | "disabled";
  readonly minutes: number;
}

/** Reads a limit in seconds: -1 stands for any time, 0 for never. */
export function toTimeLimitState(seconds: number): TimeLimitState {
  if (seconds === -1) return { mode: "unlimited", minutes: 5 };
  if (seconds === 0) return { mode: "disabled", minutes: 5 };
  return { mode: "limited", minutes: Math.max(1, Math.round(seconds / 60)) };
}

export function toTimeLimitSeconds({ mode, minutes }: TimeLimitState): number {
  return { unlimited: -1, disabled: 0, limited: minutes * 60 }[mode];
}
