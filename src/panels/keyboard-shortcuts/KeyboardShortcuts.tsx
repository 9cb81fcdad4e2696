/*
 * Renders the shortcuts dialog, handing it the enter-to-send preference and the close handler that
 * hooks supply here.
 */
import { usePreferences } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { KeyboardShortcutsDialog } from "./KeyboardShortcutsDialog";

export function KeyboardShortcuts() {
  const { enterToSend } = usePreferences();
  return <KeyboardShortcutsDialog enterToSend={enterToSend} onClose={useDialogClose()} />;
}
