import { reclaimRealtimeConnection } from "../../api/session";
import type { Core } from "../core";

/** Moves the account's realtime connection to this tab, after the server had no more room for it. */
export async function reclaimConnection(core: Core): Promise<void> {
  if (core.state.connection.reclaiming) return;
  core.patch("connection", { reclaiming: true });
  try {
    await reclaimRealtimeConnection(core.services.clientInstanceId);
    core.services.retryConnection();
  } catch {
    core.fail("실시간 연결을 전환하지 못했습니다.");
  }
  core.patch("connection", { reclaiming: false });
}
