import "./MobileConversationMenuDialog.css";
import type { ReactNode } from "react";
import type { Language } from "../../language/translate";
import { Icon } from "../../ui/Icon";
import { ModalDialog } from "../../ui/ModalDialog";

interface MobileConversationMenuDialogProps {
  kind: "channel" | "direct";
  title: string;
  subtitle: string;
  language: Language;
  onClose: () => void;
  /** The conversation's menu. */
  children: ReactNode;
}

/** On phones the open conversation's menu takes the whole page. */
export function MobileConversationMenuDialog({
  kind,
  title,
  subtitle,
  language,
  onClose,
  children,
}: MobileConversationMenuDialogProps) {
  return (
    <ModalDialog
      id="mobile-conversation-menu"
      titleId="mobile-conversation-menu-title"
      size="screen"
      mark={kind === "channel" ? "#" : <Icon name="message" />}
      title={title}
      description={subtitle}
      language={language}
      onClose={onClose}
    >
      {children}
    </ModalDialog>
  );
}
