import { type Browser, chromium } from "playwright-core";
import { findChromium } from "./chromium";

const unwantedFeatures = [
  // Suggestions below the address bar that nobody sees: two pages of their own for each context, which cost as much
  // as the client.
  "WebUIOmniboxPopup",
  "WebUIOmniboxAimPopup",
  // Two pages that call each other on this machine would not find each other.
  "WebRtcHideLocalIpsWithMdns",
  // What Playwright switches off by itself. Chromium heeds only the last list.
  "AimEnabled",
  "AvoidCorsURLLoaderRestartOnRedirect",
  "AvoidUnnecessaryBeforeUnloadCheckSync",
  "DestroyProfileOnBrowserClose",
  "HttpsFirstBalancedModeAutoEnable",
  "HttpsUpgrades",
  "LensOverlay",
  "MediaRouter",
  "NetworkTimeServiceQuerying",
  "OptimizationHints",
  "PaintHolding",
  "PreconnectToSearch",
  "SuppressFullscreenFromUnfocusedView",
  "ThirdPartyStoragePartitioning",
];

/** Starts the browser without what only people at a window would miss. */
export async function launchBrowser(): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error("No Chromium on the PATH: install one or name it in CHROMIUM");
  return chromium.launch({
    executablePath,
    args: [
      `--disable-features=${unwantedFeatures}`,
      // Calls stay on this machine, with pictures and tones that the browser makes.
      "--use-fake-device-for-media-stream",
      "--allow-loopback-in-peer-connection",
      "--autoplay-policy=no-user-gesture-required",
    ],
  });
}
