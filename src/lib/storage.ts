/** Kept when the browser closes, or for the life of this tab. */
export type StorageKind = "persistent" | "tab";

function open(kind: StorageKind): Storage {
  return kind === "persistent" ? localStorage : sessionStorage;
}

/** The stored text; a missing key and a browser that refuses storage both read as undefined. */
export function readStorageItem(kind: StorageKind, key: string): string | undefined {
  try {
    return open(kind).getItem(key) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Stores the text where the browser allows it; a refusal changes nothing and raises nothing. */
export function writeStorageItem(kind: StorageKind, key: string, text: string): void {
  try {
    open(kind).setItem(key, text);
  } catch {
    // What the client stores is a convenience: it works without.
  }
}

/** Removes the text where the browser allows it. */
export function removeStorageItem(kind: StorageKind, key: string): void {
  try {
    open(kind).removeItem(key);
  } catch {
    // Nothing readable was stored either.
  }
}
