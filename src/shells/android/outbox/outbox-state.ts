import type { Core } from "../../../core/core";
import { FeatureState } from "../../../core/feature-state";
import type { KnownText } from "../../../language/texts";
import type { NativeWebOutbox, OutboxState } from "./native-web-outbox";

/** What the person can do about an error: ask again, update the app, or go to its own screens. */
export type Remedy = "retry" | "update" | "reopen" | "sign-in";

interface WorkspaceOutboxState extends OutboxState {
  /** How many waited when that was known last. */
  waitingCount: number;
  /** Why the app could not be asked for the messages that it keeps. */
  error: KnownText | undefined;
  remedy: Remedy;
  /** Takes the messages of one sending session. */
  client: NativeWebOutbox | undefined;
  retryNow: () => void;
}

export const outboxState = new FeatureState<WorkspaceOutboxState>(() => ({
  pendingCount: null,
  waitingCount: 0,
  failed: [],
  error: undefined,
  remedy: "retry",
  client: undefined,
  retryNow: () => {},
}));

/** As long as nobody knows, there may be some. */
export function mayHoldMessages(core: Core): boolean {
  const { pendingCount, failed } = outboxState.get(core);
  return pendingCount !== 0 || failed.length > 0;
}
