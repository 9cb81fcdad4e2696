import { DesktopDownloads } from "../contracts/downloads";
import { get } from "./request";

export const getDesktopDownloads = (signal?: AbortSignal) =>
  get(DesktopDownloads, "/api/v1/desktop/downloads", { cache: "no-store", signal });

/** Tells whether the server offers the Android app; a refusal is an answer here, not a failure. */
export async function checkAndroidDownloadAvailable(signal?: AbortSignal): Promise<boolean> {
  const response = await fetch("/api/v1/mobile/android/updates/latest.json", {
    cache: "no-store",
    credentials: "same-origin",
    signal,
  });
  return response.ok;
}
