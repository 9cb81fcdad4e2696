/*
 * Draws the status dialog for the person's own profile, and nothing while that profile is
 * undefined or the team settings have custom statuses switched off.
 */
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { applyMe } from "../../core/team/load";
import { StatusDialog } from "./StatusDialog";

export function CustomStatus() {
  const core = useCore();
  const me = useSlice(({ account }) => account.me);
  const isEnabled = useSlice(({ team }) => team.bootstrap.teamUserSettings.customStatusesEnabled);
  const close = useDialogClose();
  // Comes after all hooks, so that their order stays the same when either condition changes.
  if (me === undefined || !isEnabled) return null;
  return (
    <StatusDialog
      profile={me}
      onClose={close}
      onSaved={(saved) => {
        applyMe(core, saved);
        close();
      }}
    />
  );
}
