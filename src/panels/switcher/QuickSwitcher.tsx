/*
 * Connects the switcher dialog to the core. It reads the team's conversations, the open
 * conversation and everyone's presence from the state and hands them down as props, with callbacks
 * that turn a choice into navigation. At most one of the two selected ids is set, by the kind of
 * the open conversation.
 */
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { openConversation } from "../../core/navigation/navigate";
import { createDirectMessage } from "../../core/team/conversations";
import { openKeyboardShortcuts } from "../keyboard-shortcuts/feature";
import { QuickSwitcherDialog } from "./QuickSwitcherDialog";

/** Follows the lists of conversations only while it is open. */
export function QuickSwitcher() {
  const core = useCore();
  const close = useDialogClose();
  const { channels, directMessages, organization } = useSlice(({ team }) => team.bootstrap);
  const conversation = useSlice(({ view }) => view.conversation);
  const presence = useSlice(({ people }) => people.presence);
  return (
    <QuickSwitcherDialog
      channels={channels}
      directMessages={directMessages}
      currentUserId={core.userId}
      currentUserAccountId={core.accountKey}
      selectedChannelId={conversation?.kind === "channel" ? conversation.id : undefined}
      selectedDirectMessageId={conversation?.kind === "direct" ? conversation.id : undefined}
      organizationName={organization.name}
      presence={presence}
      onClose={close}
      onSelect={({ id, kind }) => {
        close();
        // The id of a candidate is a person's and not a conversation's, so there is nothing to
        // open for it here.
        if (kind !== "candidate") openConversation(core, id, kind);
      }}
      onCreateDirectMessage={(request) => createDirectMessage(core, request)}
      onOpenKeyboardShortcuts={() => {
        // The switcher is closed before the shortcuts open, so that the two do not stand open
        // together.
        close();
        openKeyboardShortcuts(core);
      }}
    />
  );
}
