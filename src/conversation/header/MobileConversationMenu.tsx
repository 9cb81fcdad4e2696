import { useDialogClose } from "../../core/navigation/DialogLayer";
import { MobileConversationMenuDialog } from "./MobileConversationMenuDialog";
import { OpenConversationMenu } from "./OpenConversationMenu";
import { useMobileConversation } from "./useMobileConversation";

/** The menu that phones open from the conversation's name. */
export function MobileConversationMenu() {
  const conversation = useMobileConversation();
  const close = useDialogClose();
  if (conversation === null) return null;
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
