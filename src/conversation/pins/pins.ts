import { listChannelPins, setChannelPin } from "../../api/resources";
import type { Message } from "../../contracts/messages";
import type { PinnedMessage } from "../../contracts/resources";
import type { Core } from "../../core/core";
import { changeHeld } from "../../core/messages/message-changes";
import { renewHeld } from "../../core/messages/renew-held";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import { pinState } from "./pin-state";

function isPinned(pins: readonly PinnedMessage[], messageId: string): boolean {
  return pins.some(({ message }) => message.id === messageId);
}

/** Loads the pins of the open conversation; after a failure the known ones stay, and without any it tries again. */
export async function loadPins(core: Core, failures = 0): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const guard = core.guards.latest("pins", "opening");
  const before = pinState.get(core).list;
  const renew = core.messageChanges.watch();
  pinState.patch(core, ({ status }) => ({ status: status === "loaded" ? "loaded" : "loading" }));
  try {
    const list = renewHeld(await listChannelPins(conversation.id, guard.signal), renew);
    guard.apply(() => {
      // A pin that was set or taken off meanwhile may be missing in the answer.
      if (pinState.get(core).list !== before) void loadPins(core);
      else pinState.patch(core, { list, status: "loaded" });
    });
  } catch {
    guard.apply(() =>
      pinState.patch(core, ({ status }) => ({ status: status === "loaded" ? "loaded" : "failed" })),
    );
    guard.retry(() => {
      if (pinState.get(core).status === "failed") void loadPins(core, failures + 1);
    }, failures);
  }
}

/** Pins a message, or takes it off, and says whether that succeeded. */
export function setMessagePinned(
  core: Core,
  { id, channelId }: Pick<Message, "id" | "channelId">,
  pinned: boolean,
): Promise<boolean> {
  return core.attemptIn(channelId, "메시지 고정 상태를 변경하지 못했습니다.", async () => {
    const renew = core.messageChanges.watch();
    const pin = await setChannelPin(channelId, id, pinned);
    core.speak(core.t("변경사항을 저장했습니다."));
    if (!isOpenConversation(core.state.view, channelId)) return;
    forgetPin(core, id);
    if (pin !== null) pinState.patch(core, ({ list }) => ({ list: [...renewHeld([pin], renew), ...list] }));
  });
}

export function forgetPin(core: Core, messageId: string): void {
  pinState.patch(core, ({ list }) =>
    isPinned(list, messageId) ? { list: list.filter(({ message }) => message.id !== messageId) } : {},
  );
}

/** Shows a pinned message that was changed as it is now. */
export function updatePin(core: Core, messageId: string, change: (message: Message) => Message): void {
  pinState.patch(core, ({ list }) => ({ list: changeHeld(list, messageId, change) }));
}
