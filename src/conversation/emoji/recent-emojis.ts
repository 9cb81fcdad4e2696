import { readStorageItem, writeStorageItem } from "../../lib/storage";

const recentKey = "pellora-recent-emojis";
const toneKey = "pellora-emoji-tone";
/** Two rows. */
const limit = 16;

/** What this browser's person chose last, the latest first. */
export function readRecentEmojis(): string[] {
  return (readStorageItem("persistent", recentKey) ?? "").split(" ").filter(Boolean);
}

export function rememberEmoji(value: string): void {
  const others = readRecentEmojis().filter((one) => one !== value);
  writeStorageItem("persistent", recentKey, [value, ...others].slice(0, limit).join(" "));
}

/** 0 for none, else from 1 for the lightest to 5 for the darkest. */
export function readSkinTone(): number {
  const tone = Number(readStorageItem("persistent", toneKey));
  return Number.isInteger(tone) && tone >= 1 && tone <= 5 ? tone : 0;
}

export function rememberSkinTone(tone: number): void {
  writeStorageItem("persistent", toneKey, String(tone));
}
