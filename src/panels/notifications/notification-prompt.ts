import { readStorageItem, writeStorageItem } from "../../lib/storage";

const promptKey = (userId: string) => `pellora-notify-prompt:${userId}`;

/** Whether the browser still waits for a first answer that the person has not declined to give. */
export function canAskForNotifications(userId: string): boolean {
  const isOpen = "Notification" in globalThis && Notification.permission === "default";
  return isOpen && readStorageItem("persistent", promptKey(userId)) !== "dismissed";
}

/** Keeps this browser from offering it to the person again. */
export function forgoNotifications(userId: string): void {
  writeStorageItem("persistent", promptKey(userId), "dismissed");
}
