import { createStore, type StoreApi } from "zustand/vanilla";
import { runApart } from "../lib/run-apart";
import type { Feature, FeaturePart } from "./feature";

/** What the features of an open team do and show, in their order. */
export class FeatureParts {
  /** An empty part keeps the place of each that comes later. */
  readonly store: StoreApi<readonly FeaturePart[]>;
  private readonly awaited: Set<Feature>;
  private missed: ((part: FeaturePart) => void)[] = [];

  constructor(features: readonly Feature[]) {
    this.awaited = new Set(features.filter(({ later }) => later !== undefined));
    this.store = createStore(() =>
      features.flatMap((feature) => (feature.later === undefined ? [feature] : [feature, {}])),
    );
  }

  /** Lets every part hear of something; one that is still to come does when it is there. */
  tell(hear: (part: FeaturePart) => void): void {
    for (const part of this.store.getState()) runApart(() => hear(part));
    if (this.awaited.size > 0) this.missed.push(hear);
  }

  /** Takes in the later part of a feature, which then hears of all that has happened. */
  add(feature: Feature, later: FeaturePart): void {
    const parts = this.store.getState();
    this.store.setState(parts.with(parts.indexOf(feature) + 1, later), true);
    for (const hear of this.missed) runApart(() => hear(later));
    this.giveUp(feature);
  }

  /** Keeps nothing any more for a part that will not come. */
  giveUp(feature: Feature): void {
    this.awaited.delete(feature);
    if (this.awaited.size === 0) this.missed = [];
  }
}
