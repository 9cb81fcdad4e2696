/** Where a server takes realtime connections: on its own host, as safely as its pages. */
export function buildRealtimeUrl(
  { protocol, host }: Pick<Location, "protocol" | "host">,
  clientInstanceId: string,
): string {
  const query = new URLSearchParams({ client_instance_id: clientInstanceId });
  return `${protocol === "https:" ? "wss:" : "ws:"}//${host}/api/v1/realtime?${query}`;
}
