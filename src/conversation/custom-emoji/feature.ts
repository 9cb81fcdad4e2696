/*
 * Opens the custom emoji dialog for a team; the dialog and the feature's `later` part are imported
 * dynamically, so neither loads with this module.
 */
import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const CustomEmojiDialog = lazyScreen(
  () => import("./CustomEmojiDialog"),
  (module) => module.CustomEmojiDialog,
);

export function openCustomEmojis(core: Core): void {
  openTeamDialog(core, CustomEmojiDialog, {});
}

export const customEmoji: Feature = { later: () => import("./later") };
