import { readStorageItem, writeStorageItem } from "../../lib/storage";

const storageKey = "sarnic.attachmentAiSummary.visible.v2";

/** Folds the summaries of all files on the page to one line each, or unfolds them; so they stay in this browser. */
export function unfoldFileSummaries(areShown: boolean): void {
  document.documentElement.dataset.attachmentAiSummaries = areShown ? "visible" : "hidden";
  writeStorageItem("persistent", storageKey, String(areShown));
}

// They come as the person left them.
if (typeof document !== "undefined") {
  unfoldFileSummaries(readStorageItem("persistent", storageKey) !== "false");
}
