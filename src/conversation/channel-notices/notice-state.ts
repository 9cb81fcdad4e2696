import type { ChannelAnnouncement } from "../../contracts/resources";
import { FeatureState } from "../../core/feature-state";

interface NoticeState {
  /** Those of the open channel, the latest first. */
  list: readonly ChannelAnnouncement[];
  /** The one that shows while they take turns. */
  shownIndex: number;
}

export const noticeState = new FeatureState<NoticeState>(() => ({ list: [], shownIndex: 0 }));
