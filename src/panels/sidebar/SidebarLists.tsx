import "./SidebarLists.css";
import { memo, useDeferredValue, useId, useMemo } from "react";
import type { Channel, DirectConversation } from "../../contracts/conversations";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";
import { CountBadge } from "../../ui/CountBadge";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { LiveRegion } from "../../ui/LiveRegion";
import { CandidateRow } from "../new-direct-message/CandidateRow";
import { usePeopleSearch } from "../new-direct-message/usePeopleSearch";
import { AddChannelButton } from "./AddChannelButton";
import { arrangeSidebar } from "./arrange";
import { ChannelGroup } from "./ChannelGroup";
import { ChannelRow } from "./ChannelRow";
import { DirectMessageRow } from "./DirectMessageRow";
import { FilterStatus } from "./FilterStatus";
import { createIdentityLookup } from "./identities";
import type { ConversationSidebarProps } from "./props";
import { SidebarRow } from "./SidebarRow";
import { SidebarSection } from "./SidebarSection";
import { useCollapsedGroups } from "./useCollapsedGroups";
import { useMoving } from "./useMoving";

/** More than any screen shows. */
const firstRows = 100;

interface SidebarListsProps extends ConversationSidebarProps {
  query: string;
  onQueryChange: (query: string) => void;
}

/** Every conversation in its section, and while a query is typed the people it finds. */
export const SidebarLists = memo(function SidebarLists(props: SidebarListsProps) {
  const t = useTranslate();
  const language = useLanguage();
  const { query, channels, directMessages, categories, uncategorizedChannelIds, presence } = props;
  const { currentUserId, currentUserAccountId, selectedDirectMessageId, draftConversationIds } = props;
  const locale = localeOf(language);
  const isFiltering = query.trim() !== "";

  const arrangement = useMemo(
    () => arrangeSidebar({ channels, directMessages, categories, uncategorizedChannelIds, query, locale }),
    [channels, directMessages, categories, uncategorizedChannelIds, query, locale],
  );
  const { unread, favorites, groups } = arrangement;
  const people = usePeopleSearch(props, query, () => props.onQueryChange(""));
  const [collapsedIds, toggleGroup] = useCollapsedGroups(currentUserAccountId, props.organizationId);
  const isCollapsed = (groupId: string) => !isFiltering && collapsedIds.includes(groupId);
  const { dragged, target, announcement, handlers } = useMoving(arrangement, props);
  const movingHelpId = useId();
  const canDragDirects = !isFiltering && !props.directMessageOrderSaving && directMessages.length > 1;
  const identify = useMemo(
    () => createIdentityLookup(currentUserId, currentUserAccountId),
    [currentUserId, currentUserAccountId],
  );

  const drawChannel = (channel: Channel, groupId?: string) => (
    <ChannelRow
      key={channel.id}
      channel={channel}
      groupId={groupId}
      isCurrent={!selectedDirectMessageId && channel.id === props.selectedChannelId}
      hasDraft={draftConversationIds.has(channel.id)}
      isDragged={groupId !== undefined && channel.id === dragged?.id}
      dropEdge={target?.rowId === channel.id && target.groupId === groupId ? target.edge : undefined}
      onSelect={props.onSelect}
    />
  );
  const drawDirect = (conversation: DirectConversation, isOrdered: boolean) => {
    const identity = identify(conversation);
    return (
      <DirectMessageRow
        key={conversation.id}
        conversation={conversation}
        identity={identity}
        presence={identity.face ? presence[identity.face.id] : undefined}
        isOrdered={isOrdered && !isFiltering}
        movingHelpId={isOrdered && canDragDirects ? movingHelpId : undefined}
        isCurrent={conversation.id === selectedDirectMessageId}
        hasDraft={draftConversationIds.has(conversation.id)}
        isDragged={conversation.id === dragged?.id}
        dropEdge={target?.rowId === conversation.id ? target.edge : undefined}
        onSelect={props.onSelectDirectMessage}
      />
    );
  };

  const unreadCount = unread.channels.length + unread.directMessages.length;
  const favoriteCount = favorites.channels.length + favorites.directMessages.length;
  const isEmpty =
    unreadCount + favoriteCount + arrangement.directMessages.length + people.found.length === 0 &&
    groups.every((group) => group.channels.length === 0);

  // The pane shows at once; a thousand rows below its edge follow.
  const isShown = useDeferredValue(true, false);
  const shownDirects = isShown ? arrangement.directMessages : arrangement.directMessages.slice(0, firstRows);
  const areChannelsFolded = groups.some(({ id, category }) => category === null && isCollapsed(id));

  return (
    <nav className="sidebar-lists" aria-label={t("채널")} {...handlers}>
      <p id={movingHelpId} className="visually-hidden">
        {t("다이렉트 메시지를 드래그하거나 Alt+위/아래 방향키로 순서를 변경하세요.")}
      </p>
      <LiveRegion text={announcement} />

      {unreadCount > 0 && (
        <SidebarSection icon="unread" title={t("읽지 않음")} count={unreadCount}>
          {unread.channels.map((channel) => drawChannel(channel))}
          {unread.directMessages.map((conversation) => drawDirect(conversation, false))}
        </SidebarSection>
      )}
      {!isFiltering && (props.draftCount > 0 || props.draftsOpen) && (
        <SidebarRow
          mark={<Icon name="pencil" size={15} />}
          name={t("초안")}
          isCurrent={props.draftsOpen}
          onClick={props.onOpenDrafts}
        >
          <CountBadge count={props.draftCount} />
        </SidebarRow>
      )}
      <FilterStatus
        isPending={people.isPending}
        hasFailed={people.hasFailed}
        isEmpty={isEmpty}
        startError={people.startError}
      />
      {favoriteCount > 0 && (
        <SidebarSection icon="star" filled title={t("즐겨찾기")} count={favoriteCount}>
          {favorites.channels.map((channel) => drawChannel(channel))}
          {favorites.directMessages.map((conversation) => drawDirect(conversation, true))}
        </SidebarSection>
      )}
      {groups.map((group) => (
        <ChannelGroup
          key={group.id}
          group={group}
          isCollapsed={isCollapsed(group.id)}
          isFiltering={isFiltering}
          isDragged={group.id === dragged?.id}
          isDropZone={dragged?.kind === "channel"}
          dropEdge={target?.groupId === group.id && !target.rowId ? target.edge : undefined}
          onToggle={toggleGroup}
          onDelete={props.onDeleteCategory}
        >
          {group.channels.map((channel) => drawChannel(channel, group.id))}
        </ChannelGroup>
      ))}
      {props.channelDiscoveryEnabled && !isFiltering && !areChannelsFolded && (
        <AddChannelButton onCreate={props.onCreate} onBrowseChannels={props.onBrowseChannels} />
      )}
      {people.found.length > 0 && (
        <SidebarSection icon="person-plus" title={t("새 다이렉트 메시지")} count={people.found.length}>
          {people.found.map(({ face }) => (
            <CandidateRow
              key={face.id}
              person={face}
              presence={presence[face.id]}
              isBusy={face.id === people.startingId}
              disabled={people.startingId !== undefined}
              onStart={people.start}
            />
          ))}
        </SidebarSection>
      )}
      {(!isFiltering || arrangement.directMessages.length > 0) && (
        <SidebarSection
          icon="message"
          title={t("다이렉트 메시지")}
          action={
            <IconButton icon="plus" label={t("새 다이렉트 메시지")} onClick={props.onCreateDirectMessage} />
          }
        >
          {shownDirects.map((conversation) => drawDirect(conversation, true))}
        </SidebarSection>
      )}
    </nav>
  );
});
