/*
 * Connects the dialog for a new direct message to the app: the dialog layer closes it, and
 * `createDirectMessage` carries out its request with the current core.
 */
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { createDirectMessage } from "../../core/team/conversations";
import { NewDirectMessageDialog } from "./NewDirectMessageDialog";

export function NewDirectMessage() {
  const core = useCore();
  return (
    <NewDirectMessageDialog
      onClose={useDialogClose()}
      onCreate={(request) => createDirectMessage(core, request)}
    />
  );
}
