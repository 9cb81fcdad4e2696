/*
 * Registers the settings as a dialog whose code is loaded lazily, and a keyboard shortcut that
 * navigates to their profile section.
 */
import type { Feature } from "../../core/feature";
import { navigate } from "../../core/navigation/navigate";
import { lazyScreen } from "../../lib/lazy";
import { buildSettingsPath } from "../../lib/routes";

const MyPageDialog = lazyScreen(
  () => import("./MyPageDialog"),
  (module) => module.MyPageDialog,
);

export const settings: Feature = {
  screens: { "my-page": { place: "dialog", Screen: MyPageDialog } },
  shortcuts: { "primary+shift+a": (core) => navigate(core, buildSettingsPath("profile")) },
};
