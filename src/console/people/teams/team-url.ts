export const longestTeamUrl = 80;

/** What a team's address could be, from its name; a name in Hangul gives none. */
export function slugifyTeamName(name: string): string {
  return name
    .normalize("NFKD")
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, "-")
    .replace(/^-+|-+$/g, "")
    .slice(0, longestTeamUrl);
}

/** What of a typed text can stand in an address. */
export function normalizeTeamUrl(text: string): string {
  return text.toLowerCase().replace(/[^a-z0-9-]/g, "");
}

export function isTeamUrl(url: string): boolean {
  return url.length <= longestTeamUrl && /^[a-z0-9][a-z0-9-]*[a-z0-9]$/.test(url);
}
