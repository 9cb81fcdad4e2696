import type { Core } from "../../../core/core";
import type { Composer } from "../composer";
import { getUnsent } from "../composer-state";
import type { PickedFile } from "../content";
import { type ComposerPlace, getPlaceKey } from "../mounted-composers";

/**
 * The files that wait to be sent, in whichever team: a draft cannot hold them, and the person may go elsewhere and come
 * back.
 */
const keptFiles = new Map<string, readonly PickedFile[]>();

/** Names a composer's place among those of all people and teams. */
export const buildKey = ({ userId, organizationId }: Core, place: ComposerPlace) =>
  JSON.stringify([userId, organizationId, getPlaceKey(place)]);

export function getKeptFiles(core: Core, place: ComposerPlace): readonly PickedFile[] {
  return keptFiles.get(buildKey(core, place)) ?? [];
}

export function keepFiles(core: Core, place: ComposerPlace, files: readonly PickedFile[]): void {
  if (files.length > 0) keptFiles.set(buildKey(core, place), files);
  else keptFiles.delete(buildKey(core, place));
}

export function hasKeptFiles(): boolean {
  return keptFiles.size > 0;
}

export function forgetKeptFiles(): void {
  keptFiles.clear();
}

/** Keeps the files of a composer for its place while it is on the screen; returns the end. */
export function keepComposerFiles({ core, place, store }: Composer): () => void {
  return store.subscribe((state, before) => {
    const { files } = getUnsent(state);
    if (files !== getUnsent(before).files) keepFiles(core, place, files);
  });
}
