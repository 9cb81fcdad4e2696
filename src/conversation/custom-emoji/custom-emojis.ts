import { listCustomEmojis } from "../../api/reactions";
import type { CustomEmoji } from "../../contracts/reactions";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

/** The team's own emoji, by their names. */
export const customEmojis = new FeatureState<{ list: CustomEmoji[] }>(() => ({ list: [] }));

export async function loadCustomEmojis(core: Core): Promise<void> {
  const guard = core.guards.workspace();
  try {
    const list = await listCustomEmojis();
    guard.apply(() => customEmojis.patch(core, { list }));
  } catch {
    guard.apply(() => core.fail("커스텀 이모지를 불러오지 못했습니다."));
  }
}

/** Adds an emoji that the person has created. */
export function addCustomEmoji(core: Core, emoji: CustomEmoji): void {
  customEmojis.patch(core, ({ list }) => ({
    list: [...list.filter(({ id }) => id !== emoji.id), emoji].sort((one, other) =>
      one.name.localeCompare(other.name),
    ),
  }));
}

export function removeCustomEmoji(core: Core, emojiId: string): void {
  customEmojis.patch(core, ({ list }) => ({ list: list.filter(({ id }) => id !== emojiId) }));
}
