import { Count } from "../../contracts/fields";
import { parseJson } from "../../lib/parse-json";
import { readStorageItem, removeStorageItem, writeStorageItem } from "../../lib/storage";

const dismissedKey = (userId: string) => `pellora:announcement-dismissed:${userId}`;
const Revision = Count;

/** The announcements that the person has closed, each with its revision at that time. */
export function readDismissedAnnouncements(userId: string): Record<string, number> {
  const stored = parseJson(readStorageItem("persistent", dismissedKey(userId)));
  return Object.fromEntries(
    Object.entries({ ...Object(stored) }).flatMap(([id, value]) => {
      const { data: revision } = Revision.safeParse(value);
      return revision === undefined ? [] : [[id, revision]];
    }),
  );
}

/** Remembers one more, beside those that another tab may have closed meanwhile; returns them all. */
export function addDismissedAnnouncement(
  userId: string,
  id: string,
  revision: number,
): Record<string, number> {
  const dismissed = { ...readDismissedAnnouncements(userId), [id]: revision };
  writeStorageItem("persistent", dismissedKey(userId), JSON.stringify(dismissed));
  return dismissed;
}

export function forgetDismissedAnnouncements(userId: string): void {
  removeStorageItem("persistent", dismissedKey(userId));
}
