import type { Feature } from "../../core/feature";
import { navigate } from "../../core/navigation/navigate";
import { buildNewDirectMessagePath } from "../../lib/routes";
import { NewDirectMessageDialog } from "./NewDirectMessageDialog";

// A shortcut opens it to be typed into at once: the first letters must not land in the composer.
export const directMessages: Feature = {
  shortcuts: { "primary+shift+k": (core) => navigate(core, buildNewDirectMessagePath()) },
  screens: { "direct-message-create": { place: "dialog", Screen: NewDirectMessageDialog } },
};
