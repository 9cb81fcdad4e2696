/*
 * Renders one foldable group of channel rows. The parent decides whether it is folded, filtered or
 * dragged and passes the rows as children; clicks go back to it with the group's id or its
 * category. The heading and the end zone carry the group's id in `data-group`. Only the heading of
 * a category can be dragged, and the end zone exists only while the group is unfolded.
 */
import "./ChannelGroup.css";
import type { ReactNode } from "react";
import type { SidebarCategory } from "../../contracts/sidebar";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import type { ChannelGroup as Group } from "./arrange";
import type { DropTarget } from "./reorder";

interface ChannelGroupProps {
  group: Group;
  isCollapsed: boolean;
  /**
   * Disables the heading's button and explains that in its title, but doesn't unfold the group:
   * the rows follow `isCollapsed` alone, so the parent must pass false there for matches to show.
   */
  isFiltering: boolean;
  isDragged: boolean;
  /** A channel is being dragged and can land at the group's end. */
  isDropZone: boolean;
  /** The edge at which what is dragged would land. */
  dropEdge: DropTarget["edge"] | undefined;
  onToggle: (groupId: string) => void;
  /**
   * Called from a button that is rendered only with a category, so the channels outside of all
   * offer no deletion.
   */
  onDelete: (category: SidebarCategory) => void;
  children: ReactNode;
}

/** A category of the person's own, or the channels outside of all, under a heading that folds them away. */
export function ChannelGroup({
  group: { id, category },
  isCollapsed,
  isFiltering,
  isDragged,
  isDropZone,
  dropEdge,
  onToggle,
  onDelete,
  children,
}: ChannelGroupProps) {
  const t = useTranslate();
  const name = category?.name ?? t("채널");
  const classes = [
    "sidebar-section",
    "channel-group",
    isDragged && "dragged",
    dropEdge && `drop-${dropEdge}`,
  ];
  return (
    <section className={classes.filter(Boolean).join(" ")} aria-label={name}>
      <div className="sidebar-section-heading" data-group={id} draggable={category !== null}>
        <h3 className="channel-group-title">
          <button
            type="button"
            className="channel-group-toggle"
            aria-expanded={!isCollapsed}
            aria-label={`${name} ${t(isCollapsed ? "펼치기" : "접기")}`}
            title={isFiltering ? t("검색 중에는 일치하는 채널을 모두 표시합니다.") : undefined}
            disabled={isFiltering}
            onClick={() => onToggle(id)}
          >
            <Icon name={isCollapsed ? "chevron-right" : "chevron-down"} size={14} />
            <span className="sidebar-section-title">{name}</span>
          </button>
        </h3>
        {category && (
          <IconButton
            className="channel-group-delete"
            icon="close"
            label={t("카테고리 삭제")}
            onClick={() => onDelete(category)}
          />
        )}
      </div>
      {!isCollapsed && (
        <div className="channel-group-rows">
          {children}
          {isDropZone && <div className="channel-group-end" data-group={id} />}
        </div>
      )}
    </section>
  );
}
