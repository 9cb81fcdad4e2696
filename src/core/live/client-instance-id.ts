import { readStorageItem, writeStorageItem } from "../../lib/storage";
import { createUuidV4 } from "../../lib/uuid";

const instanceKey = "sarnic.realtime.client-instance.v1";
const uuidPattern = /^[0-9a-f]{8}-[0-9a-f]{4}-[1-8][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i;

/** Names this tab to the server for as long as the tab lives. */
export function getClientInstanceId(): string {
  const stored = readStorageItem("tab", instanceKey);
  return stored !== undefined && uuidPattern.test(stored) ? stored : renewClientInstanceId();
}

/** Gives this tab another name, which its next connection tells. */
export function renewClientInstanceId(): string {
  const id = createUuidV4();
  writeStorageItem("tab", instanceKey, id);
  return id;
}
