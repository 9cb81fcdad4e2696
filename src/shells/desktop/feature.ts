import type { Feature } from "../../core/feature";
import { getDesktopBridge, isDesktopShellBridge } from "../../lib/desktop";
import { lazyScreen } from "../../lib/lazy";

const DesktopClientChrome = lazyScreen(
  () => import("./DesktopClientChrome"),
  (module) => module.DesktopClientChrome,
);

// The shell has put its bridge on the page before the client's first script; browsers fetch nothing of all this.
const bridge = getDesktopBridge();

export const desktopApp: Feature = {
  places: {
    ...(isDesktopShellBridge(bridge) && { titleBar: DesktopClientChrome }),
  },
};
