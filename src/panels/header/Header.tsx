import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import { isAssistantAvailable, isAssistantShown } from "../../ai/panel-state";
import { CallButtons } from "../../calls/DirectCalls";
import type { WorkspaceRole } from "../../contracts/people";
import { useMobileConversation } from "../../conversation/header/useMobileConversation";
import type { Actions } from "../../core/actions";
import { useActions, useCore, useSlice } from "../../core/context";
import type { Core, WorkspaceState } from "../../core/core";
import type { OverlayState } from "../../core/navigation/overlays";
import { getOpenConversation, getShownChannel } from "../../core/navigation/view";
import { neighbours } from "../../core/neighbours";
import {
  buildChannelSettingsPath,
  buildConsoleSectionPath,
  buildSettingsPath,
  type ConsoleSection,
} from "../../lib/routes";
import { useWorkspaceSearch } from "../search/useWorkspaceSearch";
import { GlobalHeader } from "./GlobalHeader";

/** The product's frame above everything else. */
export function Header() {
  const core = useCore();
  const actions = useActions();
  const isSearchOpen = useWorkspaceSearch(core.search, ({ open }) => open);
  const shown = useSlice(useShallow((state) => describe(core, state, isSearchOpen)));
  const mobileConversation = useMobileConversation();
  const callbacks = useMemo(() => createCallbacks(core, actions), [core, actions]);
  return (
    <GlobalHeader
      search={core.search}
      userId={core.userId}
      mobileConversation={mobileConversation}
      callActions={<CallButtons />}
      hasUserGuide={neighbours.hasUserGuide === true}
      {...shown}
      {...callbacks}
    />
  );
}

function describe(core: Core, state: WorkspaceState, isSearchOpen: boolean) {
  const { site, team, account, view, overlays, people, notices, messagePip } = state;
  const { user, organization, filePolicy, managedUserGroupIds } = team.bootstrap;
  const profile = account.me?.profile;
  return {
    branding: site.branding,
    organizationName: organization.name,
    userName: user.displayName,
    avatarUrl: profile?.avatarUrl,
    presence: people.presence[core.userId] ?? profile?.availability ?? "active",
    profileMenuOpen: isOwnProfileOpen(core, overlays),
    unreadCount: notices.unreadCount,
    messagePipMode: messagePip.mode ?? null,
    messagePipEnabled: messagePip.enabled,
    messagePipOpening: messagePip.opening,
    notificationPanelOpen: view.activityPanel === "notifications",
    mentionPanelOpen: view.activityPanel === "mentions",
    savedMessagesOpen: view.activityPanel === "saved-messages",
    aiAssistantEnabled: isAssistantAvailable(state),
    aiAssistantOpen: isAssistantShown(state, isSearchOpen),
    canOpenSystemConsole:
      neighbours.SystemConsole !== undefined && (filePolicy.canManage || managedUserGroupIds.length > 0),
    mobileSidebarOpen: overlays.mobileSidebar,
    mobileConversationMenuOpen: overlays.mobileConversationMenu,
    mobileInfoOpen: overlays.info.open,
  };
}

function isOwnProfileOpen({ userId }: Core, { profilePopover }: OverlayState): boolean {
  if (profilePopover?.status === "ready") return profilePopover.profile.user.id === userId;
  return profilePopover?.status === "loading" && profilePopover.userId === userId;
}

/** The first section that a role may open. */
const consoleEntrances: Record<WorkspaceRole, ConsoleSection> = {
  system_admin: "overview",
  workspace_admin: "file-sharing-downloads",
  member: "groups",
};

function createCallbacks(core: Core, actions: Actions) {
  /** A page over an open panel takes that panel's place in the history. */
  const openPage = (path: string) => actions.navigate(path, core.state.view.activityPanel !== undefined);
  const getChannel = () => getShownChannel(core.state.team.bootstrap, core.state.view);
  const open = (overlay: Partial<OverlayState>) => () => core.patch("overlays", overlay);

  return {
    onOpenProfile: (anchor: HTMLElement) => void actions.openProfilePopover(core.userId, anchor),
    onOpenSettings: () => openPage(buildSettingsPath("appearance")),
    onLogout: () => void actions.signOut(),
    onToggleNotifications: () => actions.toggleActivityPanel("notifications"),
    onToggleMentions: () => actions.toggleActivityPanel("mentions"),
    onToggleSavedMessages: () => actions.toggleActivityPanel("saved-messages"),
    onToggleAiAssistant: neighbours.AiAssistantPanel && actions.toggleAssistant,
    onToggleMessagePip: () => void actions.toggleMessagePip(),
    onOpenSystemConsole: () =>
      openPage(buildConsoleSectionPath(consoleEntrances[core.state.team.bootstrap.filePolicy.adminRole])),
    onOpenDesktopDownloads: open({ desktopDownloads: true }),
    onOpenKeyboardShortcuts: open({ keyboardShortcuts: true }),

    onToggleMobileSidebar: () =>
      core.patch("overlays", ({ mobileSidebar }) => ({ mobileSidebar: !mobileSidebar })),
    onToggleMobileConversationMenu: () =>
      core.patch("overlays", ({ mobileConversationMenu }) => ({
        mobileSidebar: false,
        mobileConversationMenu: !mobileConversationMenu,
      })),
    onToggleMobileInfo: () =>
      core.state.overlays.info.open ? actions.closeInfoPanel() : actions.openInfoPanelView("info"),
    onSearchMobileConversation: () =>
      core.search.setConversationId(getOpenConversation(core.state.view)?.id ?? ""),
    onOpenMobileConversationView: actions.openInfoPanelView,
    onToggleMobileFavorite() {
      const channel = getChannel();
      if (channel === undefined) void actions.toggleDirectMessageFavorite();
      else void actions.changeChannelSettings({ favorite: !channel.favorite });
    },
    onToggleMobileMute() {
      const channel = getChannel();
      if (channel !== undefined) void actions.changeChannelSettings({ muted: !channel.muted });
    },
    onManageMobileChannel: () => actions.navigate(buildChannelSettingsPath(getChannel()?.id)),
    onLeaveMobileConversation: () =>
      void (getChannel() === undefined ? actions.closeDirectMessage() : actions.leaveChannel()),
  };
}
