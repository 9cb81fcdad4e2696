/*
 * Draws the sidebar's sections and narrows them while a query is typed. Channels are ordered
 * first, then arranged together with the direct messages into sections, and that arrangement feeds
 * the counts, the dragging and the rows. Until the first conversation is on screen only the first
 * rows are drawn, while the counts already cover the whole. Two effects then keep the scroll
 * position in step with the open conversation. The query belongs to the parent, so clearing it
 * goes through onQueryChange.
 */
import "./SidebarLists.css";
import { memo, useDeferredValue, useEffect, useId, useMemo, useRef, useState } from "react";
import type { Channel, DirectConversation } from "../../contracts/conversations";
import { DraftsLink } from "../../conversation/drafts/DraftsLink";
import { useDraftsElsewhere } from "../../conversation/drafts/useDraftsElsewhere";
import { useCore, useSlice } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { getOpenConversation } from "../../core/navigation/view";
import { isOnboardingTeam } from "../../core/team/team";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";
import { buildNewDirectMessagePath } from "../../lib/routes";
import { IconButton } from "../../ui/IconButton";
import { LiveRegion } from "../../ui/LiveRegion";
import { deleteCategory } from "../categories/feature";
import { AddChannelButton } from "./AddChannelButton";
import { createArranger, findSection, takeFirstRows } from "./arrange";
import { CandidateRow } from "./CandidateRow";
import { ChannelGroup } from "./ChannelGroup";
import { ConversationRows } from "./ConversationRows";
import { FilterStatus } from "./FilterStatus";
import { orderChannels } from "./order-channels";
import { SidebarSection } from "./SidebarSection";
import { useCollapsedGroups } from "./useCollapsedGroups";
import { useMoving } from "./useMoving";
import { usePeopleSearch } from "./usePeopleSearch";

/** As many as most screens show. */
const firstRows = 50;

/** Whether the first conversation has been drawn, or does not come for now. */
function useFirstConversation(): boolean {
  // A first page that has failed no longer counts as awaited, otherwise the remaining rows would
  // be held back until it loaded.
  const isAwaited = useSlice(({ timeline }) => timeline.loadingFirstPage && !timeline.firstPageFailed);
  const [isFirst, setFirst] = useState(true);
  // Setting state while rendering makes React render again at once, before the children. It goes
  // one way only: opening another conversation later sets the loading flag again but does not
  // shorten the list.
  if (isFirst && !isAwaited) setFirst(false);
  // The second argument makes the very first render return false even if nothing is awaited; the
  // full list then follows in a deferred render that more urgent work can interrupt.
  return useDeferredValue(!isFirst, false);
}

/** Whoever goes through what is unread among hundreds of channels is not taken away from there by each one. */
function showOpenRow(list: HTMLElement | null, isNearOnly = false): void {
  // Finds nothing if no conversation is open or its row is not drawn, for instance because it lies
  // beyond the first rows.
  const row = list?.querySelector<HTMLElement>("[aria-current]");
  if (!list || !row) return;
  const distance = row.getBoundingClientRect().top - list.getBoundingClientRect().top;
  // With isNearOnly, a row two list heights or more from the top is left alone: in a list 600
  // pixels high, a row 1100 pixels down is brought into view and one 1300 down is not. "nearest"
  // moves nothing if the row is already fully visible.
  if (!isNearOnly || Math.abs(distance) < 2 * list.clientHeight) row.scrollIntoView({ block: "nearest" });
}

interface SidebarListsProps {
  query: string;
  onQueryChange: (query: string) => void;
}

/** Every conversation in its section, and while a query is typed the people it finds. */
export const SidebarLists = memo(function SidebarLists({ query, onQueryChange }: SidebarListsProps) {
  const t = useTranslate();
  const core = useCore();
  const language = useLanguage();
  const bootstrap = useSlice(({ team }) => team.bootstrap);
  const sort = useSlice(({ account }) => account.me?.preferences.sidebarSort ?? "default");
  const openId = useSlice(({ view }) => getOpenConversation(view)?.id);
  const drafts = useDraftsElsewhere();
  const draftedIds = useMemo(() => new Set(drafts), [drafts]);
  // A query of spaces alone counts as none, which matches the trimming that the arranging does
  // itself.
  const isFiltering = query.trim() !== "";

  const { channels, directMessages, sidebarCategories, uncategorizedChannelIds } = bootstrap;
  const ordered = useMemo(() => orderChannels(channels, sort, language), [channels, sort, language]);
  // One arranger for as long as the component is mounted. It remembers its last result to hand
  // unchanged lists back as the same arrays; a new one for each render would lose that.
  const arrange = useMemo(createArranger, []);
  const arrangement = useMemo(
    () =>
      arrange({
        channels: ordered,
        directMessages,
        categories: sidebarCategories,
        uncategorizedChannelIds,
        query,
        locale: localeOf(language),
      }),
    [arrange, ordered, directMessages, sidebarCategories, uncategorizedChannelIds, query, language],
  );
  const { unread, favorites, groups } = arrangement;
  const people = usePeopleSearch(query, () => onQueryChange(""));
  const [collapsedIds, toggleGroup] = useCollapsedGroups();
  // While filtering, groups count as open so that what is found in them shows. The stored folding
  // is not touched and applies again afterwards.
  const isCollapsed = (groupId: string) => !isFiltering && collapsedIds.includes(groupId);
  // Receives the whole arrangement and not the shortened one, so moving does not depend on how
  // many rows have been drawn.
  const { dragged, target, announcement, canMoveDirectMessages, handlers } = useMoving(arrangement);
  const movingHelpId = useId();

  // The open id goes only to the list that holds it. The others get undefined before and after, so
  // opening a conversation elsewhere does not change that prop for them.
  const listRows = (conversations: readonly (Channel | DirectConversation)[]) => ({
    conversations,
    openId: conversations.some(({ id }) => id === openId) ? openId : undefined,
    draftedIds,
    dragged,
    target,
  });
  // Spread into the favourite and the regular direct messages only, as the unread ones have no
  // order of their own. While filtering it is empty: a drop among a few results would say nothing
  // about the rows that are hidden.
  const order = isFiltering
    ? {}
    : { isOrdered: true, movingHelpId: canMoveDirectMessages ? movingHelpId : undefined };

  const unreadCount = unread.channels.length + unread.directMessages.length;
  const favoriteCount = favorites.channels.length + favorites.directMessages.length;
  // Nothing from the arrangement is counted twice, as a conversation stands in one section. With 1
  // unread, 2 favourites, 3 channels in groups, 1 direct message and 2 people the sum is 9; at 0
  // the status can say that nothing was found.
  const foundCount = groups.reduce(
    (count, group) => count + group.channels.length,
    unreadCount + favoriteCount + arrangement.directMessages.length + people.found.length,
  );

  // The pane shows at once, and then the first messages; a thousand rows below its edge follow.
  const isComplete = useFirstConversation();
  // The 50 rows are used up from the top down: 10 unread and 5 favourites leave 35 for the groups,
  // and the direct messages get what remains. The section counts come from the full arrangement
  // and so do not jump when the rest arrives.
  const shown = isComplete ? arrangement : takeFirstRows(arrangement, firstRows);
  const lists = useRef<HTMLElement>(null);
  // Looked up in the full arrangement, so completing the rows does not change it. It is undefined
  // for a regular direct message as well as when nothing is open.
  const openSection = findSection(arrangement, openId);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each conversation that is opened comes into sight, and what is found
  useEffect(() => {
    // Results are read from the top, so each change of the query goes back there. Once the query
    // is cleared, the open row is sought again, and once more when the list is complete, since it
    // may not have been drawn before.
    if (isFiltering) lists.current?.scrollTo(0, 0);
    else showOpenRow(lists.current);
  }, [openId, query, isComplete]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what has been read goes to its own place
  useEffect(() => {
    // Reading a conversation can move its row from the unread section to, say, its category. The
    // list follows only if the new place is near, so that somebody working through the unread ones
    // keeps their position.
    if (!isFiltering) showOpenRow(lists.current, true);
  }, [openSection]);

  // The group without a category holds the channels above the add button, so folding it hides the
  // button too. If that group is empty the arrangement leaves it out, this is false and the button
  // stays.
  const areChannelsFolded = groups.some(({ id, category }) => category === null && isCollapsed(id));

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: it hears of the presses of its rows, by whichever key
    <nav
      ref={lists}
      className="sidebar-lists fading-rows"
      aria-label={t("채널")}
      data-found={isFiltering && !people.isPending ? foundCount : undefined}
      onClick={({ target }) => {
        // Whoever has found what they looked for has the whole list again.
        if (isFiltering && target instanceof Element && target.closest(".conversation-row"))
          onQueryChange("");
      }}
      {...handlers}
    >
      <p id={movingHelpId} className="visually-hidden">
        {t("다이렉트 메시지를 드래그하거나 Alt+위/아래 방향키로 순서를 변경하세요.")}
      </p>
      <LiveRegion text={announcement} />

      {unreadCount > 0 && (
        <SidebarSection icon="unread" title={t("읽지 않음")} count={unreadCount}>
          <ConversationRows {...listRows(shown.unread.channels)} />
          <ConversationRows {...listRows(shown.unread.directMessages)} />
        </SidebarSection>
      )}
      {!isFiltering && <DraftsLink count={draftedIds.size} />}
      <FilterStatus
        isPending={people.isPending}
        hasFailed={people.hasFailed}
        onRetry={people.retry}
        isEmpty={foundCount === 0}
        startError={people.startError}
      />
      {favoriteCount > 0 && (
        <SidebarSection icon="star" filled title={t("즐겨찾기")} count={favoriteCount}>
          <ConversationRows {...listRows(shown.favorites.channels)} />
          <ConversationRows {...listRows(shown.favorites.directMessages)} {...order} />
        </SidebarSection>
      )}
      {shown.groups.map((group) => (
        <ChannelGroup
          key={group.id}
          group={group}
          isCollapsed={isCollapsed(group.id)}
          isFiltering={isFiltering}
          isDragged={group.id === dragged?.id}
          isDropZone={dragged?.kind === "channel"}
          dropEdge={target?.groupId === group.id && !target.rowId ? target.edge : undefined}
          onToggle={toggleGroup}
          onDelete={(category) => deleteCategory(core, category)}
        >
          <ConversationRows {...listRows(group.channels)} groupId={group.id} />
        </ChannelGroup>
      ))}
      {!isOnboardingTeam(bootstrap) && !isFiltering && !areChannelsFolded && <AddChannelButton />}
      {people.found.length > 0 && (
        <SidebarSection icon="person-plus" title={t("새 다이렉트 메시지")} count={people.found.length}>
          {people.found.map(({ face }) => (
            <CandidateRow
              key={face.id}
              person={face}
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
            <IconButton
              icon="plus"
              label={t("새 다이렉트 메시지")}
              onClick={() => navigate(core, buildNewDirectMessagePath())}
            />
          }
        >
          <ConversationRows {...listRows(shown.directMessages)} {...order} />
        </SidebarSection>
      )}
    </nav>
  );
});
