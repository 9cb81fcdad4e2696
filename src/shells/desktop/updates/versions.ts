type Triple = readonly [major: number, minor: number, patch: number];

/** The numbers of a version such as "2.4.1-beta.2"; what follows them plays no part. */
function parseVersionTriple(text: string): Triple | undefined {
  if (text.length > 100) return undefined;
  const found = /^(\d{1,6})\.(\d{1,6})\.(\d{1,6})(?:[-+][a-z\d.-]{1,80})?$/i.exec(text.trim());
  return found ? [Number(found[1]), Number(found[2]), Number(found[3])] : undefined;
}

export type VersionState = "unknown" | "outdated" | "newer" | "current";

/** What the first version is beside the second. */
export function compareVersions(one: string | undefined, other: string | undefined): VersionState {
  const ours = parseVersionTriple(one ?? "");
  const theirs = parseVersionTriple(other ?? "");
  if (ours === undefined || theirs === undefined) return "unknown";
  const difference = ours.map((part, index) => part - (theirs[index] ?? 0)).find((part) => part !== 0) ?? 0;
  if (difference === 0) return "current";
  return difference < 0 ? "outdated" : "newer";
}
