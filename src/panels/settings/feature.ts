import type { Feature } from "../../core/feature";
import { navigate } from "../../core/navigation/navigate";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { buildSettingsPath } from "../../lib/routes";

const MyPageDialog = lazyScreen(
  () => withEnglish(import("./MyPageDialog"), () => import("./english")),
  (module) => module.MyPageDialog,
);

export const settings: Feature = {
  screens: { "my-page": { place: "dialog", Screen: MyPageDialog } },
  shortcuts: { "primary+shift+a": (core) => navigate(core, buildSettingsPath("profile")) },
};
