/*
 * Turns flags of the shared state into the dialogs that belong to the product as a whole.
 * ProductDialogs mounts a dialog when its flag is set, and the dialog's onClose resets that flag
 * or leaves the route. The quick switcher and the directory have components of their own, because
 * one needs many more subscriptions and the other has work to do when it goes away.
 */
import { useCallback, useEffect, useRef } from "react";
import { useActions, useCore, useSlice } from "../../core/context";
import { lazyScreen } from "../../lib/lazy";
import { NewDirectMessageDialog } from "../../panels/new-direct-message/NewDirectMessageDialog";
import { QuickSwitcherDialog } from "../../panels/switcher/QuickSwitcherDialog";
import { DesktopDownloadsDialogLoader } from "../../shells/desktop/DesktopDownloadsDialogLoader";
import { focusComposer } from "../keyboard/shortcuts";

/**
 * May suspend at its first opening, as may the two below. The boundary that then waits is the one
 * that Dialogs puts around this whole group.
 */
const KeyboardShortcutsDialog = lazyScreen(
  () => import("../../panels/keyboard-shortcuts/KeyboardShortcutsDialog"),
  (module) => module.KeyboardShortcutsDialog,
);
const OrganizationDirectoryDialog = lazyScreen(
  () => import("../../panels/directory/OrganizationDirectoryDialog"),
  (module) => module.OrganizationDirectoryDialog,
);
const TeamInvitationDialog = lazyScreen(
  () => import("../../panels/teams/TeamInvitationDialog"),
  (module) => module.TeamInvitationDialog,
);

/** The dialogs that are about no conversation in particular. */
export function ProductDialogs() {
  const core = useCore();
  const isSwitching = useSlice(({ overlays }) => overlays.quickSwitcher);
  // Comes from the view, unlike the flags around it, so its dialog closes through
  // closeOverlayRoute and not by a patch.
  const isWriting = useSlice(({ view }) => view.newDirectMessage);
  const showsShortcuts = useSlice(({ overlays }) => overlays.keyboardShortcuts);
  const isInviting = useSlice(({ overlays }) => overlays.teamInvitations);
  const showsDirectory = useSlice(({ overlays }) => overlays.organizationDirectory);
  const showsDownloads = useSlice(({ overlays }) => overlays.desktopDownloads);
  // True while there is no account yet. A stored false stays false, since ?? replaces only null
  // and undefined.
  const enterToSend = useSlice(({ account }) => account.me?.preferences.enterToSend ?? true);
  const invitations = useSlice(({ team }) => team.invitations);
  const { closeOverlayRoute, createDirectMessage, takeAnsweredInvitation } = useActions();
  return (
    <>
      {isSwitching && <QuickSwitcher />}
      {isWriting && <NewDirectMessageDialog onClose={closeOverlayRoute} onCreate={createDirectMessage} />}
      {showsShortcuts && (
        <KeyboardShortcutsDialog
          enterToSend={enterToSend}
          onClose={() => core.patch("overlays", { keyboardShortcuts: false })}
        />
      )}
      {isInviting && (
        <TeamInvitationDialog
          serviceName={core.props.branding.serviceName}
          invitations={invitations}
          onClose={() => core.patch("overlays", { teamInvitations: false })}
          onDeclined={takeAnsweredInvitation}
        />
      )}
      {showsDirectory && <OrganizationDirectory />}
      {showsDownloads && (
        <DesktopDownloadsDialogLoader onClose={() => core.patch("overlays", { desktopDownloads: false })} />
      )}
    </>
  );
}

/**
 * A component of its own, so that it mounts and unmounts with the dialog: the cleanup below
 * depends on that to run at closing.
 */
function OrganizationDirectory() {
  const core = useCore();
  const { createDirectMessage } = useActions();
  // A ref and not state: the cleanup has to read the value as it is at the end, and setting it
  // needs no render.
  const isWriting = useRef(false);
  const close = useCallback(() => core.patch("overlays", { organizationDirectory: false }), [core]);
  const message = useCallback(
    async (userId: string) => {
      // The flag is set only after this call has succeeded. If it rejects, the error goes on to
      // the dialog, the flag stays false and closing leaves the focus where it is.
      await createDirectMessage({ participantUserIds: [userId] });
      isWriting.current = true;
    },
    [createDirectMessage],
  );
  // Does nothing on mounting; the returned function is what counts. It depends on core alone, so
  // that ordinary renders do not set it off while the directory is still open.
  useEffect(
    () => () => {
      // Behind the dialog the conversation could not take the focus.
      if (isWriting.current) focusComposer(core);
    },
    [core],
  );
  return <OrganizationDirectoryDialog accountId={core.accountKey} onClose={close} onDirect={message} />;
}

/** Follows the lists of conversations only while it is open. */
function QuickSwitcher() {
  // Going on to the keyboard shortcuts takes a single patch that drops one flag and sets the
  // other, so no state in between has both dialogs or neither.
  const core = useCore();
  const { openConversation, createDirectMessage } = useActions();
  // Taken from the whole bootstrap, so every new bootstrap object renders the switcher again.
  const { channels, directMessages, organization } = useSlice(({ team }) => team.bootstrap);
  const selectedChannelId = useSlice(({ view }) => view.selectedChannelId);
  const selectedDirectMessageId = useSlice(({ view }) => view.selectedDirectMessageId);
  const presence = useSlice(({ people }) => people.presence);
  return (
    <QuickSwitcherDialog
      channels={channels}
      directMessages={directMessages}
      currentUserId={core.userId}
      currentUserAccountId={core.accountKey}
      selectedChannelId={selectedChannelId}
      selectedDirectMessageId={selectedDirectMessageId}
      organizationName={organization.name}
      presence={presence}
      onClose={() => core.patch("overlays", { quickSwitcher: false })}
      onSelect={({ id, kind }) => {
        // A candidate is passed over, as openConversation is called just for the other kinds. A
        // new direct message starts through onCreateDirectMessage.
        if (kind !== "candidate") openConversation(id, kind);
      }}
      onCreateDirectMessage={createDirectMessage}
      onOpenKeyboardShortcuts={() =>
        core.patch("overlays", { quickSwitcher: false, keyboardShortcuts: true })
      }
    />
  );
}
