import type { Feature } from "../../core/feature";
import { NewDirectMessage } from "./NewDirectMessage";

// A shortcut opens it to be typed into at once: the first letters must not land in the composer.
export const newDirectMessage: Feature = {
  screens: { "direct-message-create": { place: "dialog", Screen: NewDirectMessage } },
};
