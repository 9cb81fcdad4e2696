import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { getDesktopBridge, isDesktopShellBridge } from "../../lib/desktop";
import { lazyScreen } from "../../lib/lazy";

const DesktopClientChrome = lazyScreen(
  () => withEnglish(import("./title-bar/DesktopClientChrome"), () => import("./english")),
  (module) => module.DesktopClientChrome,
);
const DesktopUpdateNotice = lazyScreen(
  () => withEnglish(import("./updates/DesktopUpdateNotice"), () => import("./english")),
  (module) => module.DesktopUpdateNotice,
);
const DesktopUpdates = lazyScreen(
  () => withEnglish(import("./updates/DesktopUpdates"), () => import("./english")),
  (module) => module.DesktopUpdates,
);

// The shell has put its bridge on the page before the client's first script; browsers fetch nothing of all this.
const bridge = getDesktopBridge();

export const desktopApp: Feature = {
  places: {
    ...(isDesktopShellBridge(bridge) && { titleBar: DesktopClientChrome }),
    ...(bridge && { overlay: DesktopUpdateNotice, productMenu: DesktopUpdates }),
  },
};
