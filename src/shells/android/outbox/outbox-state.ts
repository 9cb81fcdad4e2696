import type { Core } from "../../../core/core";
import { FeatureState } from "../../../core/feature-state";
import type { KnownText } from "../../../language/texts";
import type { NativeWebOutbox, OutboxState } from "./native-web-outbox";

interface WorkspaceOutboxState extends OutboxState {
  /** How many waited when that was known last. */
  waitingCount: number;
  /** Why the app could not be asked for the messages that it keeps. */
  error: KnownText | undefined;
  /** Only an update of the app mends the error. */
  needsNewerApp: boolean;
  /** Takes the messages of one sending session. */
  client: NativeWebOutbox | undefined;
  retryNow: () => void;
}

export const outboxState = new FeatureState<WorkspaceOutboxState>(() => ({
  pendingCount: null,
  waitingCount: 0,
  failed: [],
  error: undefined,
  needsNewerApp: false,
  client: undefined,
  retryNow: () => {},
}));

/** As long as nobody knows, there may be some. */
export function mayHoldMessages(core: Core): boolean {
  const { pendingCount, failed } = outboxState.get(core);
  return pendingCount !== 0 || failed.length > 0;
}
