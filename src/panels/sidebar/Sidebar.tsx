import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import { listDraftsElsewhere } from "../../conversation/drafts/draft-list";
import type { Actions } from "../../core/actions";
import { useActions, useCore, useSlice } from "../../core/context";
import type { Core } from "../../core/core";
import { getOpenConversation } from "../../core/navigation/view";
import { isOnboardingTeam } from "../../core/team/team";
import { useLanguage } from "../../language/useTranslate";
import { buildDraftsPath, buildNewDirectMessagePath } from "../../lib/routes";
import { ConversationSidebar } from "./ConversationSidebar";
import { orderChannels } from "./order";

/** The team's conversations, beside whatever is open. */
export function Sidebar() {
  const language = useLanguage();
  const core = useCore();
  const actions = useActions();
  const bootstrap = useSlice(({ team }) => team.bootstrap);
  const savingOrder = useSlice(({ team }) => team.savingDirectMessageOrder);
  const presence = useSlice(({ people }) => people.presence);
  const open = useSlice(useShallow(({ view }) => getOpenConversation(view)));
  const draftsOpen = useSlice(({ view }) => view.drafts);
  const mobileOpen = useSlice(({ overlays }) => overlays.mobileSidebar);
  const sort = useSlice(({ account }) => account.me?.preferences.sidebarSort ?? "default");
  const pendingInvitations = useSlice(
    ({ team }) => team.invitations.filter(({ status }) => status === "pending").length,
  );
  // Every pause in typing changes a draft, but seldom which conversations have one.
  const draftedIds = useSlice(
    useShallow(({ drafts, team, view }) =>
      listDraftsElsewhere(drafts.list, team.bootstrap, view).map(({ conversationId }) => conversationId),
    ),
  );

  const { channels } = bootstrap;
  const ordered = useMemo(() => orderChannels(channels, sort, language), [channels, sort, language]);
  const draftConversationIds = useMemo(() => new Set(draftedIds), [draftedIds]);
  const callbacks = useMemo(() => createCallbacks(core, actions), [core, actions]);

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

function createCallbacks(core: Core, actions: Actions) {
  return {
    onSelect: (id: string) => actions.openConversation(id, "channel"),
    onSelectDirectMessage: (id: string) => actions.openConversation(id, "direct"),
    onCreate: () => actions.navigate("/channels/new"),
    onCreateDirectMessage: () => actions.navigate(buildNewDirectMessagePath()),
    async onStartDirectMessage(userId: string) {
      await actions.createDirectMessage({ participantUserIds: [userId] });
      core.patch("overlays", { mobileSidebar: false });
    },
    onBrowseChannels: () => core.patch("overlays", { browseChannels: true }),
    onCreateCategory: () => core.patch("overlays", { createCategory: true }),
    onOpenTeamInvitations: () => core.patch("overlays", { teamInvitations: true }),
    onDeleteCategory: (id: string) => void actions.deleteCategory(id),
    onReorderChannels: (categoryId: string | null, ids: string[]) =>
      void actions.saveChannelOrder(categoryId, ids),
    onReorderCategories: (ids: string[]) => void actions.saveCategoryOrder(ids),
    onReorderDirectMessages: (ids: string[]) => void actions.saveDirectMessageOrder(ids),
    onOpenDrafts() {
      actions.navigate(buildDraftsPath());
      core.patch("overlays", { mobileSidebar: false });
    },
    onCloseMobile: () => core.patch("overlays", { mobileSidebar: false }),
  };
}
