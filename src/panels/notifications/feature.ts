/*
 * Registers two panels and the header buttons, while the code of the panels and of ./later comes
 * through dynamic imports once their loaders are called.
 */
import type { Feature } from "../../core/feature";
import { lazyScreen } from "../../lib/lazy";
import { NotificationButtons } from "./NotificationButtons";

const NotificationsPanel = lazyScreen(
  () => import("./NotificationsPanel"),
  (module) => module.NotificationsPanel,
);
const MentionsPanel = lazyScreen(
  () => import("./MentionsPanel"),
  (module) => module.MentionsPanel,
);

export const notifications: Feature = {
  panels: { notifications: NotificationsPanel, mentions: MentionsPanel },
  places: { header: NotificationButtons },
  later: () => import("./later"),
};
