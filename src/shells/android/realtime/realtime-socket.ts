import { RealtimeTicket } from "../../../contracts/mobile";
import { buildRealtimeUrl } from "../../../core/live/realtime-url";
import { getNativePlugin, type RegisteredServer } from "../../../lib/native-plugins";

export const realtimeProtocol = "pellora.realtime.v1";
const oldestTicketMs = 5000;
const longestTicketMs = 60_000;

/** Where a server, which must speak https, takes realtime connections. */
export function buildRealtimeSocketUrl(serverOrigin: string, clientInstanceId: string): string {
  const origin = serverOrigin.replace(/\/$/, "");
  const address = URL.parse(origin);
  if (address?.protocol !== "https:" || address.origin !== origin) {
    throw new Error("MOBILE_REALTIME_ORIGIN_INVALID");
  }
  return buildRealtimeUrl(address, clientInstanceId);
}

async function requestTicket(serverId: string): Promise<string> {
  const { status, body } = await getNativePlugin("MobileAuth").requestJson({
    serverId,
    path: "/api/v1/mobile/realtime-ticket",
    method: "POST",
    body: {},
  });
  if (status !== 200) throw new Error("MOBILE_REALTIME_TICKET_FAILED");
  const { data } = RealtimeTicket.safeParse(body);
  const left = Date.parse(data?.expiresAt ?? "") - Date.now();
  // The clocks of a phone and of a server differ a little.
  if (data && left > -oldestTicketMs && left <= longestTicketMs) return data.ticket;
  throw new Error("MOBILE_REALTIME_TICKET_INVALID");
}

/** Opens a socket for the person who is signed in to the app: the server knows them by a ticket, not by a cookie. */
export async function openRealtimeSocket(
  { serverId, serverOrigin }: RegisteredServer,
  clientInstanceId: string,
): Promise<WebSocket> {
  const ticket = await requestTicket(serverId);
  const url = buildRealtimeSocketUrl(serverOrigin, clientInstanceId);
  return new WebSocket(url, [realtimeProtocol, `pellora.ticket.${ticket}`]);
}
