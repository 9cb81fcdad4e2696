import type { Feature } from "../../core/feature";
import { getDesktopBridge } from "../../lib/desktop";
import { lazyScreen } from "../../lib/lazy";
import { askShell } from "../../lib/shell";

const DesktopClientChrome = lazyScreen(
  () => import("./title-bar/DesktopClientChrome"),
  (module) => module.DesktopClientChrome,
);

// The shell has put its bridge on the page before the client's first script; browsers fetch nothing of all this.

export const desktopApp: Feature = {
  ...(askShell("leavesTitleBar") && { places: { titleBar: DesktopClientChrome } }),
  ...(getDesktopBridge() && { later: () => import("./later") }),
};
