import type { Core } from "../../core/core";
import { readStorageItem, writeStorageItem } from "../../lib/storage";

const recentKey = ({ accountKey }: Core) => `pellora-recent-emojis:${accountKey}`;
const toneKey = ({ accountKey }: Core) => `pellora-emoji-tone:${accountKey}`;
/** Two rows. */
const limit = 16;

/** What the person chose last in this browser, the latest first. */
export function readRecentEmojis(core: Core): string[] {
  return (readStorageItem("persistent", recentKey(core)) ?? "").split(" ").filter(Boolean);
}

export function rememberEmoji(core: Core, value: string): void {
  const others = readRecentEmojis(core).filter((one) => one !== value);
  writeStorageItem("persistent", recentKey(core), [value, ...others].slice(0, limit).join(" "));
}

/** 0 for none, else from 1 for the lightest to 5 for the darkest. */
export function readSkinTone(core: Core): number {
  const tone = Number(readStorageItem("persistent", toneKey(core)));
  return Number.isInteger(tone) && tone >= 1 && tone <= 5 ? tone : 0;
}

export function rememberSkinTone(core: Core, tone: number): void {
  writeStorageItem("persistent", toneKey(core), String(tone));
}
