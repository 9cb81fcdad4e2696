import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { getDesktopBridge, isDesktopShellBridge } from "../../lib/desktop";
import { lazyScreen } from "../../lib/lazy";

const DesktopClientChrome = lazyScreen(
  () => withEnglish(import("./title-bar/DesktopClientChrome"), () => import("./english")),
  (module) => module.DesktopClientChrome,
);

// The shell has put its bridge on the page before the client's first script; browsers fetch nothing of all this.
const bridge = getDesktopBridge();

export const desktopApp: Feature = {
  ...(isDesktopShellBridge(bridge) && { places: { titleBar: DesktopClientChrome } }),
  ...(bridge && { later: () => withEnglish(import("./later"), () => import("./english")) }),
};
