import type { Core } from "../../core/core";
import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { loadCustomEmojis } from "./custom-emojis";

const CustomEmojiDialog = lazyScreen(
  () => withEnglish(import("./CustomEmojiDialog"), () => import("./english")),
  (module) => module.CustomEmojiDialog,
);

export function openCustomEmojis(core: Core): void {
  openDialog(core, CustomEmojiDialog, {});
}

export const customEmoji: Feature = {
  start(core) {
    void loadCustomEmojis(core);
    return () => {};
  },
};
