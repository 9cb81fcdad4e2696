import { applySkinTone, type Emoji } from "./emoji-table";

/** An emoji as it is chosen: in a skin tone, or a team's own picture. */
export function EmojiImage({ emoji, tone }: { emoji: Emoji; tone: number }) {
  if (emoji.imageUrl !== undefined) return <img src={emoji.imageUrl} alt="" loading="lazy" />;
  return applySkinTone(emoji, tone);
}
