import { RealtimeReclaim, RevokedSessions, SessionList, SessionState } from "../contracts/session";
import { del, get, post, send, url } from "./request";

/** Tells whether the browser is signed in. */
export const checkCurrentSession = async () =>
  (await get(SessionState, "/api/v1/session", { audience: "anybody" })).authenticated;

/** Reaches the server even if the page is closed right afterwards. */
export const deleteCurrentSession = () =>
  send("DELETE", "/api/v1/session", undefined, { audience: "anybody", keepalive: true });

export const listSessions = async () => (await get(SessionList, "/api/v1/sessions")).sessions;

export const revokeSession = (sessionId: string) => send("DELETE", url`/api/v1/sessions/${sessionId}`);

/** Ends every session but this one and answers with their number. */
export const revokeOtherSessions = async () =>
  (await del(RevokedSessions, "/api/v1/sessions/others")).revoked;

/** Asks for this tab's realtime place back when the server is full; false when there is none. */
export const reclaimRealtimeConnection = async (clientInstanceId: string) =>
  (await post(RealtimeReclaim, "/api/v1/realtime/reclaim", { clientInstanceId })).reclaimed;
