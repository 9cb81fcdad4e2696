/*
 * Renders the invitation dialog with values taken from the shared state. The invitations and the
 * service name are selected separately, and the close handler comes from the dialog layer.
 */
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { showAnsweredInvitation } from "../../core/team/teams";
import { TeamInvitationDialog } from "./TeamInvitationDialog";

export function TeamInvitations() {
  const core = useCore();
  const invitations = useSlice(({ team }) => team.invitations);
  const serviceName = useSlice(({ site }) => site.branding.serviceName);
  return (
    <TeamInvitationDialog
      serviceName={serviceName}
      invitations={invitations}
      onClose={useDialogClose()}
      onDeclined={(invitation) => showAnsweredInvitation(core, invitation)}
    />
  );
}
