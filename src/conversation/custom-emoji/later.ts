import type { FeaturePart } from "../../core/feature";
import { loadCustomEmojis } from "./custom-emojis";

export const later: FeaturePart = {
  // Nobody tells of those that colleagues add and remove.
  on: { changesMissed: loadCustomEmojis },
};
