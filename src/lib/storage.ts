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

/** The keys that begin so. */
export function listStorageKeys(kind: StorageKind, prefix: string): string[] {
  try {
    const storage = open(kind);
    const keys = Array.from({ length: storage.length }, (_, index) => storage.key(index) ?? "");
    return keys.filter((key) => key.startsWith(prefix));
  } catch {
    return [];
  }
}

let isClosed = false;

/** Stores the text where the browser allows it; a refusal changes nothing and raises nothing. */
export function writeStorageItem(kind: StorageKind, key: string, text: string): void {
  if (isClosed) return;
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

/**
 * Removes everything that is stored. Nothing more can be until the returned function is called: a page on its way
 * out would write its drafts back.
 */
export function emptyStorage(): () => void {
  isClosed = true;
  for (const kind of ["persistent", "tab"] as const) {
    try {
      open(kind).clear();
    } catch {
      // Nothing readable was stored either.
    }
  }
  return () => {
    isClosed = false;
  };
}

/** Where the drafts of an account stand, those of all its teams together. */
export const buildDraftsKey = (kind: "conversations" | "replies", accountKey: string): string =>
  `pellora:${kind === "replies" ? "reply" : "conversation"}-drafts:${accountKey}`;
