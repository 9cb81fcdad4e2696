/*
 * Flips the person's own reaction with one emoji on a message. The wanted state is read from the
 * message as the caller holds it and sent to the server; once that succeeds, the answer is applied
 * to the shown copies and the change is spoken. A failed attempt goes on to a check that compares
 * the shown message with the wanted state.
 */
import { setMessageReaction } from "../../api/reactions";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { forgetFailureOnce } from "../../core/forget-failure";
import { changeOwnReaction } from "../../core/messages/message-changes";
import { changeMessageEverywhere } from "../../core/messages/on-screen";
import { findMessage } from "../../core/messages/timeline";

const hasReacted = ({ reactions = [] }: Message, emoji: string) =>
  reactions.some((reaction) => reaction.emoji === emoji && reaction.reactedByMe);

/** Adds the person's reaction, or takes it back. */
export async function toggleReaction(core: Core, message: Message, emoji: string): Promise<void> {
  const { id, channelId } = message;
  const active = !hasReacted(message, emoji);
  // Its event shows a reaction before the answer comes, which would bring back what has been taken back by then.
  const guard = core.guards.latest(`reaction ${id} ${emoji}`);
  const isDone = await core.attemptIn(channelId, "메시지 반응을 변경하지 못했습니다.", async () => {
    const answer = await setMessageReaction(channelId, id, emoji, active);
    guard.apply(() => {
      changeMessageEverywhere(core, channelId, id, (shown) =>
        changeOwnReaction(shown, emoji, active, answer),
      );
      core.speak(core.t(active ? "반응을 추가했습니다." : "반응을 삭제했습니다."));
    });
  });
  if (isDone) return;
  // The message is looked up afresh, as `message` is still the copy from before the request. One
  // that is no longer found does not count as having the wanted state.
  forgetFailureOnce(core, () => {
    const shown = findMessage(core.state, id);
    return shown !== undefined && hasReacted(shown, emoji) === active;
  });
}
