import { listChannelPins, setChannelPin } from "../../api/resources";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";

interface PinState {
  /** The pinned messages of the open conversation. */
  messageIds: ReadonlySet<string>;
}

export const pinState = new FeatureState<PinState>(() => ({ messageIds: new Set() }));

/** Loads which messages of the open conversation are pinned; after a failure the known ones stay. */
export async function loadPins(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const guard = core.guards.latest("pins", "opening");
  const before = pinState.get(core).messageIds;
  try {
    const pins = await listChannelPins(conversation.id, guard.signal);
    guard.apply(() => {
      // A pin that was set or taken off meanwhile may be missing in the answer.
      if (pinState.get(core).messageIds !== before) void loadPins(core);
      else pinState.patch(core, { messageIds: new Set(pins.map(({ message }) => message.id)) });
    });
  } catch {
    // The next opening loads them again.
  }
}

/** Pins a message, or takes it off, and says whether that succeeded. */
export function setMessagePinned(
  core: Core,
  { id, channelId }: Pick<Message, "id" | "channelId">,
  pinned: boolean,
): Promise<boolean> {
  return core.attempt("메시지 고정 상태를 변경하지 못했습니다.", async () => {
    await setChannelPin(channelId, id, pinned);
    if (!isOpenConversation(core.state.view, channelId)) return;
    forgetPin(core, id);
    if (pinned) pinState.patch(core, ({ messageIds }) => ({ messageIds: new Set(messageIds).add(id) }));
  });
}

export function forgetPin(core: Core, messageId: string): void {
  pinState.patch(core, ({ messageIds }) =>
    messageIds.has(messageId)
      ? { messageIds: new Set([...messageIds].filter((id) => id !== messageId)) }
      : {},
  );
}
