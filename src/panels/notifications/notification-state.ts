import type { Message } from "../../contracts/messages";
import type { Notification } from "../../contracts/notifications";
import { FeatureState } from "../../core/feature-state";
import { SharedRun } from "../../core/shared-run";

/** What was loaded once stays, whatever happens to later loads. */
type LoadStatus = "loading" | "loaded" | "failed";

interface NotificationState {
  /** The newest ones. */
  list: Notification[];
  listStatus: LoadStatus;
  unreadCount: number;
  mentions: Notification[];
  mentionsStatus: LoadStatus;
  /** The latest message that only a mention of somebody else's group could have made worth an alert. */
  otherGroupsMessage?: Message | undefined;
  /** In a busy team every message asks for the list: all who do so within a moment share one request. */
  readonly refresh: SharedRun<Notification[]>;
  /** By conversation, the oldest of the list when a reading there last had the server count what is older still. */
  readonly recounts: Map<string, string>;
}

export const notificationState = new FeatureState<NotificationState>(() => ({
  list: [],
  listStatus: "loading",
  unreadCount: 0,
  mentions: [],
  mentionsStatus: "loading",
  refresh: new SharedRun(),
  recounts: new Map(),
}));
