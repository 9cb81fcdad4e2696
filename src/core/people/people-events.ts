import type { RealtimeEventOf } from "../../contracts/realtime";
import type { Core } from "../core";
import { getOpenConversation } from "../navigation/view";
import { watch } from "../watch";
import { addTypingUser, removeTypingUser } from "./people";
import { receivePresence, refreshPresence } from "./presence";

const typingLastsMs = 6000;

/** Notes who is writing in the open conversation. */
export function receiveTyping(core: Core, { user, active }: RealtimeEventOf<"typing.changed">): void {
  if (core.isMe(user)) return;
  core.patch("people", ({ typing }) => ({
    typing: active
      ? addTypingUser(typing, { ...user, until: Date.now() + typingLastsMs })
      : removeTypingUser(typing, user),
  }));
}

/** Forgets those who have not been heard of for a while, as the word that they stopped may have been lost. */
export function startTypingExpiry(core: Core): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const forgetAll = () => core.patch("people", { typing: [] });
  const stopWithConversation = watch(core, ({ view }) => getOpenConversation(view)?.id, forgetAll);
  const stopWatching = watch(
    core,
    ({ people }) => people.typing,
    ([first]) => {
      clearTimeout(timer);
      if (first === undefined) return;
      const forget = () =>
        core.patch("people", ({ typing }) => ({ typing: typing.filter(({ until }) => until > Date.now()) }));
      timer = setTimeout(forget, first.until - Date.now());
    },
  );
  return () => {
    stopWithConversation();
    stopWatching();
    clearTimeout(timer);
    forgetAll();
  };
}

/** Shows a person's new presence, or asks for it where the event doesn't tell. */
export function receivePresenceChange(
  core: Core,
  { userId, accountId, presence }: RealtimeEventOf<"presence.changed">,
): void {
  if (presence !== undefined) receivePresence(core, { id: userId, accountId }, presence);
  else {
    refreshPresence(core, userId).catch(() => {
      // The next round of the poll brings it.
    });
  }
}
