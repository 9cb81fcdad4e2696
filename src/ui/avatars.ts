/** Colours that stand behind a person's initial. */
export const avatarPalette = [
  "#3f7d68",
  "#2f6ea8",
  "#8a5a2b",
  "#7a4b8f",
  "#a04553",
  "#2e7c8c",
  "#5a6f2f",
  "#b06a2c",
] as const;

export type AvatarSize = "small" | "medium" | "original";

/** Avatar addresses that loaded in this page: a picture seen once shows at once elsewhere. */
export const loadedAvatarUrls = new Set<string>();

const failureLastsMs = 60_000;
const failures = new Map<string, number>();

/** Notes a picture that could not be had: most often its person has none. */
export function noteMissingAvatar(url: string): void {
  failures.set(url, Date.now());
}

/** Whether a picture was missing a moment ago. Else every new message of its person would ask for it again. */
export function isAvatarMissing(url: string): boolean {
  return Date.now() - (failures.get(url) ?? 0) < failureLastsMs;
}

export function appendAvatarSize(url: string, size: AvatarSize): string {
  return `${url}${url.includes("?") ? "&" : "?"}size=${size}`;
}

/** The address of a person's picture; null for bots and webhooks that bring none, and for an empty user id. */
export function buildAvatarUrl(
  userId: string,
  avatarUrl: string | null | undefined,
  size: AvatarSize,
): string | null {
  const base =
    avatarUrl ??
    (userId && !/^(bot|hook)-/.test(userId)
      ? `/api/v1/users/${encodeURIComponent(userId)}/avatar?revision=2`
      : "");
  return base ? appendAvatarSize(base, size) : null;
}

/**
 * The colour behind a person's initial. It follows from the name, the one thing that every record of a person holds
 * and that is the same in every team.
 */
export function pickAvatarColor(displayName: string): (typeof avatarPalette)[number] {
  let hash = 0;
  for (const character of displayName) hash = (hash * 31 + character.charCodeAt(0)) % 100_000;
  return avatarPalette[hash % avatarPalette.length] ?? avatarPalette[0];
}
