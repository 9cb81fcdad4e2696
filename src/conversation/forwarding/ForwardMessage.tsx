/*
 * Wraps the forwarding dialog for one message, taking the core, the team and the closing function
 * from hooks. The post targets are listed again only when the team slice changes, not on each
 * render.
 */
import { useMemo } from "react";
import type { Message } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { listPostTargets } from "../../core/team/rights";
import { ForwardMessageDialog } from "./ForwardMessageDialog";
import { forwardMessage } from "./forward-message";

export function ForwardMessage({ message }: { message: Message }) {
  const core = useCore();
  const team = useSlice((state) => state.team);
  const targets = useMemo(() => listPostTargets(team), [team]);
  const close = useDialogClose();
  return (
    <ForwardMessageDialog
      message={message}
      targets={targets}
      onClose={close}
      onForward={async (target) => {
        await forwardMessage(core, message, target);
        close();
      }}
    />
  );
}
