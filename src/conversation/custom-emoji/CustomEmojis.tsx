/*
 * Renders the emoji dialog with the team slice's emoji, the dialog layer's way to close, and
 * callbacks that pass additions and removals on with the core.
 */
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { CustomEmojiDialog } from "./CustomEmojiDialog";
import { addCustomEmoji, removeCustomEmoji } from "./custom-emojis";

export function CustomEmojis() {
  const core = useCore();
  const emojis = useSlice(({ team }) => team.customEmojis);
  return (
    <CustomEmojiDialog
      emojis={emojis}
      onClose={useDialogClose()}
      onCreated={(emoji) => addCustomEmoji(core, emoji)}
      onDeleted={(id) => removeCustomEmoji(core, id)}
    />
  );
}
