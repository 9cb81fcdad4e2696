import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import type { MessagePlace } from "../../core/sending/send-message";
import type { Composer } from "./composer";

/** The composers on the screen, by the conversation or the thread that they write to. */
const mounted = new FeatureState<Readonly<Record<string, Composer | undefined>>>(() => ({}));

/** A conversation, or the thread that one of its messages began: each has a composer of its own. */
export type ComposerPlace = Omit<MessagePlace, "kind">;

/** Names the place that a composer writes to, also before there is one. */
export const getPlaceKey = ({ id, replyToMessageId }: ComposerPlace): string => replyToMessageId ?? id;

export function findMountedComposer(core: Core, place: ComposerPlace): Composer | undefined {
  return mounted.get(core)[getPlaceKey(place)];
}

export function listMountedComposers(core: Core): Composer[] {
  return Object.values(mounted.get(core)).filter((composer) => composer !== undefined);
}

export function mountComposer(composer: Composer): () => void {
  const { core, place } = composer;
  const key = getPlaceKey(place);
  mounted.patch(core, { [key]: composer });
  return () => {
    if (findMountedComposer(core, place) === composer) mounted.patch(core, { [key]: undefined });
  };
}
