import type { Core } from "../../../core/core";
import { FeatureState } from "../../../core/feature-state";
import type { MessagePlace } from "../../../core/sending/send-message";
import type { Composer } from "../composer";
import { getUnsent, type PickedFile } from "../content";
import { findMountedComposer, getPlaceKey } from "../mounted-composers";

type Place = Omit<MessagePlace, "kind">;

/** The files that wait where no composer is on the screen: a draft cannot hold them. */
const keptFiles = new FeatureState<Readonly<Record<string, readonly PickedFile[]>>>(() => ({}));

export function getKeptFiles(core: Core, place: Place): readonly PickedFile[] {
  return keptFiles.get(core)[getPlaceKey(place)] ?? [];
}

export function keepFiles(core: Core, place: Place, files: readonly PickedFile[]): void {
  keptFiles.patch(core, { [getPlaceKey(place)]: files });
}

export function hasKeptFiles(core: Core): boolean {
  return Object.values(keptFiles.get(core)).some((files) => files.length > 0);
}

/** Keeps the files of a composer for its place. Returns what to call when the composer goes. */
export function keepComposerFiles(composer: Composer): () => void {
  const { core, place } = composer;
  const keep = () => keepFiles(core, place, getUnsent(composer.state).files);
  keepFiles(core, place, []);
  composer.store.subscribe((state, before) => {
    const { files } = getUnsent(state);
    const previous = getUnsent(before).files;
    if (composer.box !== undefined || files === previous) return;
    // They were sent after the person had left.
    const successor = findMountedComposer(core, place);
    if (successor === undefined) keep();
    else {
      const isLeft = (file: PickedFile) => files.includes(file) || !previous.includes(file);
      successor.change({ files: successor.state.content.files.filter(isLeft) });
    }
  });
  return keep;
}
