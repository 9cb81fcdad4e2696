/*
 * Opens forwarding, poll writing and emoji management, each in a small component of its own.
 * PostingDialogs follows just the three overlay entries, and a component subscribes to what its
 * dialog needs once it is mounted. Closing resets the entry, which ends those subscriptions too.
 */
import { useMemo } from "react";
import type { Message } from "../../contracts/messages";
import { CustomEmojiDialog } from "../../conversation/custom-emoji/CustomEmojiDialog";
import { ForwardMessageDialog } from "../../conversation/forwarding/ForwardMessageDialog";
import { PollComposerDialog } from "../../conversation/polls/PollComposerDialog";
import { useActions, useCore, useSlice } from "../../core/context";
import { listPostTargets } from "../../core/team/rights";
import { findConversation } from "../../core/team/team";

/** The dialogs that bring something into a conversation other than what is written in its composer. */
export function PostingDialogs() {
  const forwarded = useSlice(({ overlays }) => overlays.forwardingMessage);
  // Holds the id of the conversation that the poll is for, so the same value opens the dialog and
  // tells it where it belongs.
  const polledId = useSlice(({ overlays }) => overlays.pollComposer);
  const hasEmojis = useSlice(({ overlays }) => overlays.customEmoji);
  return (
    <>
      {forwarded && <Forwarding key={forwarded.id} message={forwarded} />}
      {polledId && <PollWriting conversationId={polledId} />}
      {hasEmojis && <EmojiManagement />}
    </>
  );
}

/**
 * Its key is the id of the message, so forwarding another one starts with a fresh dialog.
 */
function Forwarding({ message }: { message: Message }) {
  const core = useCore();
  const actions = useActions();
  const team = useSlice((state) => state.team);
  // Worked out again only when the team slice is another object; other renders hand the dialog the
  // same list.
  const targets = useMemo(() => listPostTargets(team), [team]);
  return (
    <ForwardMessageDialog
      message={message}
      targets={targets}
      onClose={() => core.patch("overlays", { forwardingMessage: undefined })}
      onForward={(target) => actions.forwardMessage(message, target)}
    />
  );
}

function PollWriting({ conversationId }: { conversationId: string }) {
  const core = useCore();
  const actions = useActions();
  // Looked up in the state and not stored at opening, so a new name shows while the poll is being
  // written. The lookup may find nothing, hence the fallback below.
  const name = useSlice(({ team }) => findConversation(team.bootstrap, conversationId)?.displayName);
  // Only "create" concerns this dialog; any other value of busyPoll leaves it ready for input.
  const isBusy = useSlice(({ conversation }) => conversation.busyPoll === "create");
  return (
    <PollComposerDialog
      conversationName={name ?? ""}
      busy={isBusy}
      onClose={() => core.patch("overlays", { pollComposer: undefined })}
      onSubmit={actions.submitPoll}
    />
  );
}

/**
 * The list comes from the team's state, and the dialog reports what it created or deleted to the
 * actions instead of keeping a list here.
 */
function EmojiManagement() {
  const core = useCore();
  const actions = useActions();
  const emojis = useSlice(({ team }) => team.customEmojis);
  return (
    <CustomEmojiDialog
      emojis={emojis}
      onClose={() => core.patch("overlays", { customEmoji: false })}
      onCreated={actions.takeCustomEmoji}
      onDeleted={actions.dropCustomEmoji}
    />
  );
}
