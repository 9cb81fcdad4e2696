/*
 * Gathers what the header needs from the workspace, the notifications, the message window and the
 * open conversation, and passes it to GlobalHeader as props. Values and actions are kept apart:
 * describe derives plain fields from the state on each change, while createCallbacks makes one set
 * of functions per core. Those functions read core.state when they are called, so they act on the
 * conversation shown at that moment and need not be made again when it changes.
 */
import { useMemo } from "react";
import { useShallow } from "zustand/react/shallow";
import type { WorkspaceRole } from "../../contracts/people";
import { MobileConversationMenu } from "../../conversation/header/MobileConversationMenu";
import { useMobileConversation } from "../../conversation/header/useMobileConversation";
import { useCore, useSlice } from "../../core/context";
import type { Core, WorkspaceState } from "../../core/core";
import { useFeatureState } from "../../core/feature-state";
import { openDialog } from "../../core/navigation/dialogs";
import { navigate, openPage, toggleAddressedPanel, toggleMenu } from "../../core/navigation/navigate";
import { getShownChannel, sidebarDrawer } from "../../core/navigation/view";
import {
  changeChannelSettings,
  closeDirectMessage,
  leaveChannel,
  toggleDirectMessageFavorite,
} from "../../core/team/conversations";
import { signOut } from "../../core/team/teams";
import type { ConsoleSection } from "../../lib/routes";
import {
  buildChannelSettingsPath,
  buildConsoleSectionPath,
  buildMentionsPath,
  buildSavedPath,
  buildSettingsPath,
} from "../../lib/routes";
import { openDesktopDownloads } from "../../shells/desktop/open-downloads";
import { openInfo, toggleInfo } from "../info/feature";
import type { InfoPanelView } from "../info/info-panel";
import { openKeyboardShortcuts } from "../keyboard-shortcuts/feature";
import { toggleMessagePip } from "../message-window/message-pip";
import { messageWindowState } from "../message-window/state";
import { notificationState } from "../notifications/notifications";
import { openProfilePopover, Profile } from "../profile/open-profile";
import { searchOpenConversation } from "../search/search";
import { GlobalHeader } from "./GlobalHeader";
/** The product's frame above everything else. */
export function Header() {
  const core = useCore();
  // describe returns a new object each time, so useShallow compares it field by field; without
  // that, every change of the workspace state would look like a change here. A field added to
  // describe should therefore be a plain value or an object already held in the state, not one
  // built on the spot.
  const shown = useSlice(useShallow((state) => describe(core, state)));
  const unreadCount = useFeatureState(notificationState, (state) => state.unreadCount);
  // This selector also builds a new object, so it needs the same shallow comparison.
  const messageWindow = useFeatureState(
    messageWindowState,
    useShallow(({ mode, enabled, opening }) => ({ mode, enabled, opening })),
  );
  const mobileConversation = useMobileConversation();
  // The callbacks depend on core alone, so they keep their identity from one render to the next.
  const callbacks = useMemo(() => createCallbacks(core), [core]);
  return (
    <GlobalHeader
      userId={core.userId}
      mobileConversation={mobileConversation}
      {...shown}
      unreadCount={unreadCount}
      messagePipMode={messageWindow.mode ?? null}
      messagePipEnabled={messageWindow.enabled}
      messagePipOpening={messageWindow.opening}
      {...callbacks}
    />
  );
}

/**
 * Derives the open flags from the view instead of storing them, so they cannot drift from what is
 * open. There is one view.panel, so at most one of the notification, mention, saved message and
 * info flags is true at a time. A dialog counts as open when view.dialogs holds the very component
 * it is compared with.
 */
function describe(core: Core, { site, team, account, view, people }: WorkspaceState) {
  const { user, organization, filePolicy, managedUserGroupIds } = team.bootstrap;
  // The profile may be missing, so presence falls back step by step: the entry for this user in
  // people.presence, then the availability in the profile, then "active".
  const profile = account.me?.profile;
  // The console is offered only if some feature brings its screen and the person has something to
  // do there. With canManage false and no managed groups the answer is false, while a single
  // managed group is enough.
  const hasConsole = core.features.some(({ screens }) => screens?.["system-console"]);
  return {
    branding: site.branding,
    organizationName: organization.name,
    userName: user.displayName,
    avatarUrl: profile?.avatarUrl,
    presence: people.presence[core.userId] ?? profile?.availability ?? "active",
    profileMenuOpen: view.dialogs.some(({ Dialog }) => Dialog === Profile),
    notificationPanelOpen: view.panel?.name === "notifications",
    mentionPanelOpen: view.panel?.name === "mentions",
    savedMessagesOpen: view.panel?.name === "saved-messages",
    canOpenSystemConsole: hasConsole && (filePolicy.canManage || managedUserGroupIds.length > 0),
    mobileSidebarOpen: view.menu === sidebarDrawer,
    mobileConversationMenuOpen: view.dialogs.some(({ Dialog }) => Dialog === MobileConversationMenu),
    mobileInfoOpen: view.panel?.name === "info",
  };
}

/** The first section that a role may open. */
const consoleEntrances: Record<WorkspaceRole, ConsoleSection> = {
  system_admin: "overview",
  workspace_admin: "file-sharing-downloads",
  member: "groups",
};

/**
 * Wraps promises in void where nobody waits for the outcome, so the header gets plain event
 * handlers.
 */
function createCallbacks(core: Core) {
  // An undefined result is taken by the callbacks below to mean a direct message rather than a
  // channel.
  const getChannel = () => getShownChannel(core.state.team.bootstrap, core.state.view);
  return {
    onOpenProfile: (anchor: HTMLElement) => void openProfilePopover(core, core.userId, anchor),
    onOpenSettings: () => openPage(core, buildSettingsPath("appearance")),
    onLogout: () => void signOut(core),
    onToggleNotifications: () => toggleAddressedPanel(core, "/notifications"),
    onToggleMentions: () => toggleAddressedPanel(core, buildMentionsPath()),
    onToggleSavedMessages: () => toggleAddressedPanel(core, buildSavedPath()),
    onToggleMessagePip: () => void toggleMessagePip(core),
    // The role picks the entrance: a member who manages a group lands on "groups", a
    // workspace_admin on "file-sharing-downloads".
    onOpenSystemConsole: () =>
      openPage(
        core,
        buildConsoleSectionPath(consoleEntrances[core.state.team.bootstrap.filePolicy.adminRole]),
      ),
    onOpenDesktopDownloads: () => openDesktopDownloads(core),
    onOpenKeyboardShortcuts: () => openKeyboardShortcuts(core),

    onToggleMobileSidebar: () => toggleMenu(core, sidebarDrawer),
    onToggleMobileConversationMenu: () => openDialog(core, MobileConversationMenu, {}),
    onToggleMobileInfo: () => toggleInfo(core),
    onSearchMobileConversation: () => searchOpenConversation(core),
    onOpenMobileConversationView: (view: InfoPanelView) => openInfo(core, view),
    // For a channel it sends the opposite of the flag as it stands at the press, so a favorite
    // channel sends false. A direct message has its own toggle.
    onToggleMobileFavorite() {
      const channel = getChannel();
      if (channel === undefined) void toggleDirectMessageFavorite(core);
      else void changeChannelSettings(core, { favorite: !channel.favorite });
    },
    // Muting applies to channels only; without one the press does nothing.
    onToggleMobileMute() {
      const channel = getChannel();
      if (channel !== undefined) void changeChannelSettings(core, { muted: !channel.muted });
    },
    onManageMobileChannel: () => navigate(core, buildChannelSettingsPath(getChannel()?.id)),
    // A direct message is closed, whereas a channel is really left.
    onLeaveMobileConversation: () =>
      void (getChannel() === undefined ? closeDirectMessage(core) : leaveChannel(core)),
  };
}
