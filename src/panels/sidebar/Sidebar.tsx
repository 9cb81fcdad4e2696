/*
 * Connects the stores to the sidebar's view: it selects what the view needs, orders the channels
 * and passes everything on as props. Data flows down from the slices, while actions flow back
 * through one set of callbacks bound to the core. The values that are derived here are memoized,
 * so that the view receives the same objects until their sources change.
 */
import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import { useDraftsElsewhere } from "../../conversation/drafts/useDraftsElsewhere";
import { useCore, useSlice } from "../../core/context";
import type { Core } from "../../core/core";
import { closeMenu, navigate, openConversation } from "../../core/navigation/navigate";
import { getOpenConversation, sidebarDrawer } from "../../core/navigation/view";
import { createDirectMessage } from "../../core/team/conversations";
import { isOnboardingTeam } from "../../core/team/team";
import { saveDirectMessageOrder } from "../../core/team/teams";
import { useLanguage } from "../../language/useTranslate";
import { buildDraftsPath, buildNewDirectMessagePath } from "../../lib/routes";
import { browseChannels } from "../channels/feature";
import { openTeamInvitations } from "../teams/feature";
import { ConversationSidebar } from "./ConversationSidebar";
import { deleteCategory, saveCategoryOrder, saveChannelOrder } from "./categories";
import { createCategory } from "./feature";
import { orderChannels } from "./order";

/** The team's conversations, beside whatever is open. */
export function Sidebar() {
  const language = useLanguage();
  const core = useCore();
  const bootstrap = useSlice(({ team }) => team.bootstrap);
  const savingOrder = useSlice(({ team }) => team.savingDirectMessageOrder);
  const presence = useSlice(({ people }) => people.presence);
  // Compared field by field, so that an equal result in a new object does not cause another
  // render.
  const open = useSlice(useShallow(({ view }) => getOpenConversation(view)));
  const draftsOpen = useSlice(({ view }) => view.route.kind === "drafts");
  const mobileOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  // Falls back to "default" while there is no account to read the preference from.
  const sort = useSlice(({ account }) => account.me?.preferences.sidebarSort ?? "default");
  // The selector returns a number. Returning the filtered array would give a new reference on each
  // run and count as a change each time.
  const pendingInvitations = useSlice(
    ({ team }) => team.invitations.filter(({ status }) => status === "pending").length,
  );
  const draftedIds = useDraftsElsewhere();

  const { channels } = bootstrap;
  // The language is a dependency because the ordering receives it: the same channels are ordered
  // again after the language changes.
  const ordered = useMemo(() => orderChannels(channels, sort, language), [channels, sort, language]);
  // A set lets each row be looked up without searching the list. It is rebuilt only when the list
  // of ids is another one.
  const draftConversationIds = useMemo(() => new Set(draftedIds), [draftedIds]);
  // The functions keep their identity as long as the core is the same, so they do not by
  // themselves make the view's props differ.
  const callbacks = useMemo(() => createCallbacks(core), [core]);

  return (
    <ConversationSidebar
      organizationId={core.organizationId}
      organizationName={bootstrap.organization.name}
      userName={bootstrap.user.displayName}
      currentUserId={core.userId}
      currentUserAccountId={core.accountKey}
      presence={presence}
      channels={ordered}
      selectedChannelId={open?.kind === "channel" ? open.id : undefined}
      directMessages={bootstrap.directMessages}
      selectedDirectMessageId={open?.kind === "direct" ? open.id : undefined}
      directMessageOrderSaving={savingOrder}
      draftConversationIds={draftConversationIds}
      draftCount={draftedIds.length}
      draftsOpen={draftsOpen}
      channelDiscoveryEnabled={!isOnboardingTeam(bootstrap)}
      pendingTeamInvitationCount={pendingInvitations}
      categories={bootstrap.sidebarCategories}
      uncategorizedChannelIds={bootstrap.uncategorizedChannelIds}
      mobileOpen={mobileOpen}
      {...callbacks}
    />
  );
}

/**
 * Binds the view's events to the core. None of these functions closes over rendered state: ids and
 * orders come in as arguments, so one set can serve many renders without going stale.
 */
function createCallbacks(core: Core) {
  return {
    onSelect: (id: string) => openConversation(core, id, "channel"),
    onSelectDirectMessage: (id: string) => openConversation(core, id, "direct"),
    onCreate: () => navigate(core, "/channels/new"),
    onCreateDirectMessage: () => navigate(core, buildNewDirectMessagePath()),
    // The view knows one person, while the call takes a list, so the id is wrapped. The result is
    // returned, unlike that of the calls marked void, so the view can follow how the start goes.
    onStartDirectMessage: (userId: string) => createDirectMessage(core, { participantUserIds: [userId] }),
    onBrowseChannels: () => browseChannels(core),
    onCreateCategory: () => createCategory(core),
    onOpenTeamInvitations: () => openTeamInvitations(core),
    // Here and in the reordering callbacks below, void drops the result: the view gets nothing to
    // wait for.
    onDeleteCategory: (id: string) => void deleteCategory(core, id),
    onReorderChannels: (categoryId: string | null, ids: string[]) =>
      void saveChannelOrder(core, categoryId, ids),
    onReorderCategories: (ids: string[]) => void saveCategoryOrder(core, ids),
    onReorderDirectMessages: (ids: string[]) => void saveDirectMessageOrder(core, ids),
    onOpenDrafts: () => navigate(core, buildDraftsPath()),
    onCloseMobile: () => closeMenu(core),
  };
}
