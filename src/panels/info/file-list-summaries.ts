import { readStorageItem, writeStorageItem } from "../../lib/storage";

const key = "pellora-file-list-summaries-visible";

/** Whether lists of files show their AI summaries on this browser. */
export function readFileListSummariesVisible(): boolean {
  return readStorageItem("persistent", key) === "true";
}

export function writeFileListSummariesVisible(visible: boolean): void {
  writeStorageItem("persistent", key, String(visible));
}
