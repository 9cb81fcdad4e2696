import "./ConversationRow.css";
import type { ComponentProps } from "react";
import { useTranslate } from "../../language/useTranslate";
import { CountBadge } from "../../ui/CountBadge";
import { Icon } from "../../ui/Icon";
import { SidebarRow } from "../../ui/SidebarRow";
import type { DropTarget } from "./reorder";

/** What rows of both kinds are told by the list that holds them. */
export interface ConversationRowState {
  /** The same wherever the conversation stands: the focus follows it from one section to the other. */
  id: string;
  isCurrent: boolean;
  hasDraft: boolean;
  isDragged?: boolean;
  /** The edge at which the dragged row would land. */
  dropEdge?: DropTarget["edge"] | undefined;
}

type ConversationRowProps = ConversationRowState &
  ComponentProps<typeof SidebarRow> & { unreadCount: number };

/** A channel or a direct message with what waits in it. */
export function ConversationRow({
  unreadCount,
  hasDraft,
  isDragged = false,
  dropEdge,
  className,
  children,
  ...row
}: ConversationRowProps) {
  const t = useTranslate();
  const classes = [
    "conversation-row",
    className,
    unreadCount > 0 && !row.isCurrent && "unread",
    isDragged && "dragged",
    dropEdge && `drop-${dropEdge}`,
  ];
  return (
    <SidebarRow {...row} className={classes.filter(Boolean).join(" ")}>
      {children}
      {hasDraft && (
        <span className="sidebar-row-draft" title={t("초안 있음")}>
          <Icon name="pencil" size={14} />
          <span className="visually-hidden">{t("초안 있음")}</span>
        </span>
      )}
      <CountBadge count={unreadCount} />
    </SidebarRow>
  );
}
