import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { NotificationButtons } from "./NotificationButtons";

const loadEnglish = () => import("./english");
const NotificationsPanel = lazyScreen(
  () => withEnglish(import("./NotificationsPanel"), loadEnglish),
  (module) => module.NotificationsPanel,
);
const MentionsPanel = lazyScreen(
  () => withEnglish(import("./MentionsPanel"), loadEnglish),
  (module) => module.MentionsPanel,
);

export const notifications: Feature = {
  panels: { notifications: NotificationsPanel, mentions: MentionsPanel },
  places: { header: NotificationButtons },
  later: () => withEnglish(import("./later"), loadEnglish),
};
