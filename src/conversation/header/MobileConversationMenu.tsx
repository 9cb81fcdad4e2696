/*
 * Wraps the shared conversation menu in a full-screen dialog, titled from the phone summary of the
 * open conversation. Both the dialog and the menu's entries get the same close function.
 */
import "./MobileConversationMenu.css";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { Icon } from "../../ui/Icon";
import { ModalDialog } from "../../ui/ModalDialog";
import { ConversationMenu } from "./ConversationMenu";
import { useMobileConversation } from "./useMobileConversation";

/** On phones the open conversation's menu takes the whole page. */
export function MobileConversationMenu() {
  const conversation = useMobileConversation();
  const close = useDialogClose();
  // Without a conversation, or while mail is open, there is nothing to name, so no dialog is
  // drawn.
  if (conversation === null) return null;
  const { kind, title, subtitle } = conversation;
  return (
    <ModalDialog
      id="mobile-conversation-menu"
      titleId="mobile-conversation-menu-title"
      size="screen"
      mark={kind === "channel" ? "#" : <Icon name="message" />}
      title={title}
      description={subtitle}
      onClose={close}
    >
      <ConversationMenu isComplete onClose={close} />
    </ModalDialog>
  );
}
