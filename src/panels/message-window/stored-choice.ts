import { readStorageItem, writeStorageItem } from "../../lib/storage";

export const buildMessagePipKey = (userId: string) => `pellora-message-pip-auto-v2:${userId}`;

/** Whether the small window shows new messages: it does until the person switches it off. */
export function readMessagePipEnabled(userId: string): boolean {
  return readStorageItem("persistent", buildMessagePipKey(userId)) !== "false";
}

export function writeMessagePipEnabled(userId: string, enabled: boolean): void {
  writeStorageItem("persistent", buildMessagePipKey(userId), String(enabled));
}
