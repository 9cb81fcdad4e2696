import type { CustomEmoji } from "../../contracts/reactions";
import type { Core } from "../../core/core";

/** Adds an emoji that the person has created, by its name. */
export function addCustomEmoji(core: Core, emoji: CustomEmoji): void {
  core.patch("team", ({ customEmojis }) => ({
    customEmojis: [...customEmojis.filter(({ id }) => id !== emoji.id), emoji].sort((one, other) =>
      one.name.localeCompare(other.name),
    ),
  }));
}

export function removeCustomEmoji(core: Core, emojiId: string): void {
  core.patch("team", ({ customEmojis }) => ({
    customEmojis: customEmojis.filter(({ id }) => id !== emojiId),
  }));
}
