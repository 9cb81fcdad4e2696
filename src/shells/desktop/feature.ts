import type { Feature } from "../../core/feature";
import { withEnglish } from "../../language/english-tables";
import { getDesktopBridge } from "../../lib/desktop";
import { lazyScreen } from "../../lib/lazy";
import { askShell } from "../../lib/shell";

const DesktopClientChrome = lazyScreen(
  () => withEnglish(import("./title-bar/DesktopClientChrome"), () => import("./english")),
  (module) => module.DesktopClientChrome,
);

// The shell has put its bridge on the page before the client's first script; browsers fetch nothing of all this.

export const desktopApp: Feature = {
  ...(askShell("leavesTitleBar") && { places: { titleBar: DesktopClientChrome } }),
  ...(getDesktopBridge() && { later: () => withEnglish(import("./later"), () => import("./english")) }),
};
