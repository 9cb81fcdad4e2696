import { listCustomEmojis } from "../../api/reactions";
import type { CustomEmoji } from "../../contracts/reactions";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

interface CustomEmojis {
  /** By their names. */
  list: CustomEmoji[];
  status: "loading" | "loaded" | "failed";
}

/** The team's own emoji. */
export const customEmojis = new FeatureState<CustomEmojis>(() => ({ list: [], status: "loading" }));

const guardName = "custom emojis";

/** Loads them as they are now; after a failure the known ones stay. */
export async function loadCustomEmojis(core: Core): Promise<void> {
  const guard = core.guards.latest(guardName);
  if (customEmojis.get(core).status === "failed") customEmojis.patch(core, { status: "loading" });
  try {
    const list = await listCustomEmojis();
    guard.apply(() => customEmojis.patch(core, { list, status: "loaded" }));
  } catch {
    guard.apply(() => {
      if (customEmojis.get(core).status === "loaded") return;
      customEmojis.patch(core, { status: "failed" });
      core.fail("커스텀 이모지를 불러오지 못했습니다.");
    });
  }
}

/** Adds an emoji that the person has created. */
export function addCustomEmoji(core: Core, emoji: CustomEmoji): void {
  // A list that is on its way may be older than this change.
  core.guards.bump(guardName);
  customEmojis.patch(core, ({ list }) => ({
    list: [...list.filter(({ id }) => id !== emoji.id), emoji].sort((one, other) =>
      one.name.localeCompare(other.name),
    ),
  }));
  if (customEmojis.get(core).status === "loading") void loadCustomEmojis(core);
}

export function removeCustomEmoji(core: Core, emojiId: string): void {
  core.guards.bump(guardName);
  customEmojis.patch(core, ({ list }) => ({ list: list.filter(({ id }) => id !== emojiId) }));
}
