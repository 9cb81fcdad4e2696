/*
 * Draws the full-screen dialog frame from props alone and leaves the menu to its children. It
 * gives ModalDialog the same id and titleId as MobileConversationMenu, and ids must be unique in a
 * page, so only one may be mounted at a time.
 */
import "./MobileConversationMenuDialog.css";
import type { ReactNode } from "react";
import { Icon } from "../../ui/Icon";
import { ModalDialog } from "../../ui/ModalDialog";

interface MobileConversationMenuDialogProps {
  kind: "channel" | "direct";
  title: string;
  subtitle: string;
  onClose: () => void;
  /** The conversation's menu. */
  children: ReactNode;
}

/** On phones the open conversation's menu takes the whole page. */
export function MobileConversationMenuDialog({
  kind,
  title,
  subtitle,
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
      onClose={onClose}
    >
      {children}
    </ModalDialog>
  );
}
