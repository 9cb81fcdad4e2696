import { PresenceMap, type PresenceStatus } from "../contracts/presence";
import { shellReportsPresence } from "./desktop-presence";
import { get, send } from "./request";

export async function getPresence(userIds: readonly string[]): Promise<Record<string, PresenceStatus>> {
  if (userIds.length === 0) return {};
  return (await get(PresenceMap, "/api/v1/presence", { query: { userIds: userIds.join(",") } })).presence;
}

/** Keeps the person shown as present, unless the desktop shell does so itself. */
export async function sendPresenceHeartbeat(): Promise<void> {
  if (!shellReportsPresence())
    await send("POST", "/api/v1/presence/heartbeat", undefined, { audience: "person" });
}
