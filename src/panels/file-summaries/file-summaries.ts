import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

const storageKey = "pellora-file-list-summaries-visible";

/** Whether lists of files show their AI summaries, as chosen in this browser. */
export const fileSummaries = new FeatureState(() => ({
  areShown: readStorageItem("persistent", storageKey) === "true",
}));

export function showListedSummaries(core: Core, areShown: boolean): void {
  fileSummaries.patch(core, { areShown });
  writeStorageItem("persistent", storageKey, String(areShown));
}
