import type { Notification } from "../../contracts/notifications";
import { FeatureState } from "../../core/feature-state";
import { SharedRun } from "../../core/shared-run";

interface NotificationState {
  /** The newest ones. */
  list: Notification[];
  unreadCount: number;
  mentions: Notification[];
  mentionsLoading: boolean;
  mentionsFailed: boolean;
  /** In a busy team every message asks for the list: all who do so within a moment share one request. */
  readonly refresh: SharedRun<Notification[]>;
}

export const notificationState = new FeatureState<NotificationState>(() => ({
  list: [],
  unreadCount: 0,
  mentions: [],
  mentionsLoading: false,
  mentionsFailed: false,
  refresh: new SharedRun(),
}));
