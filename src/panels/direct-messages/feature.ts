/*
 * Connects the dialog for new direct messages to the app: the shortcut only navigates, and the
 * route's screen entry puts the dialog in place.
 */
import type { Feature } from "../../core/feature";
import { navigate } from "../../core/navigation/navigate";
import { lazyScreen } from "../../lib/lazy";
import { buildNewDirectMessagePath } from "../../lib/routes";

/**
 * One lazy component serves both `screens` and `prepare`, so what is prepared is what the route
 * shows.
 */
const NewDirectMessageDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.NewDirectMessageDialog,
);

export const directMessages: Feature = {
  shortcuts: { "primary+shift+k": (core) => navigate(core, buildNewDirectMessagePath()) },
  screens: { "direct-message-create": { place: "dialog", Screen: NewDirectMessageDialog } },
  prepare: [NewDirectMessageDialog],
};
