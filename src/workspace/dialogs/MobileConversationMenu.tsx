/*
 * Mounts the menu in two steps: a flag in the overlays decides whether OpenMenu exists, and
 * OpenMenu then reads the conversation and wraps its entries in the dialog.
 */
import { MobileConversationMenuDialog } from "../../conversation/header/MobileConversationMenuDialog";
import { OpenConversationMenu } from "../../conversation/header/OpenConversationMenu";
import { useMobileConversation } from "../../conversation/header/useMobileConversation";
import { useCore, useSlice } from "../../core/context";

/** The menu that phones open from the conversation's name. */
export function MobileConversationMenu() {
  const isOpen = useSlice(({ overlays }) => overlays.mobileConversationMenu);
  return isOpen && <OpenMenu />;
}

/**
 * Apart from its parent so that the conversation is followed only while the menu is open.
 */
function OpenMenu() {
  const core = useCore();
  const conversation = useMobileConversation();
  // Without a conversation nothing is drawn, though the flag stays set.
  if (conversation === null) return null;
  const close = () => core.patch("overlays", { mobileConversationMenu: false });
  return (
    <MobileConversationMenuDialog
      kind={conversation.kind}
      title={conversation.title}
      subtitle={conversation.subtitle}
      onClose={close}
    >
      <OpenConversationMenu isComplete onClose={close} />
    </MobileConversationMenuDialog>
  );
}
