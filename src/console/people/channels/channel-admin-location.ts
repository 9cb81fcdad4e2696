import type { AdminChannel } from "../../../contracts/console/channels";
import type { ChannelVisibility } from "../../../contracts/conversations";

/** What the page shows, as its address tells. */
export interface ChannelAdminLocation {
  /** Empty for all teams. */
  readonly teamId: string;
  readonly channelId: string | null;
  readonly query: string;
  readonly visibility: ChannelVisibility | "";
  readonly archiveFilter: "" | "active" | "archived";
}

export function parseChannelAdminLocation(search: string): ChannelAdminLocation {
  const parameters = new URLSearchParams(search);
  const visibility = parameters.get("visibility");
  const archived = parameters.get("archived");
  return {
    teamId: parameters.get("team") ?? "",
    channelId: parameters.get("channel"),
    query: parameters.get("q") ?? "",
    visibility: visibility === "public" || visibility === "private" ? visibility : "",
    archiveFilter: archived === "active" || archived === "archived" ? archived : "",
  };
}

/** Whether the list may go on showing a channel after a change to it. */
export function isWithinFilters(
  channel: Pick<AdminChannel, "visibility" | "archivedAt">,
  { visibility, archiveFilter }: ChannelAdminLocation,
): boolean {
  const state = channel.archivedAt === null ? "active" : "archived";
  return (
    (visibility === "" || visibility === channel.visibility) &&
    (archiveFilter === "" || archiveFilter === state)
  );
}

/** The search part of an address that shows the same; parameters of others stay. */
export function serializeChannelAdminLocation(location: ChannelAdminLocation, search = ""): string {
  const parameters = new URLSearchParams(search);
  const values = {
    team: location.teamId,
    channel: location.channelId ?? "",
    q: location.query,
    visibility: location.visibility,
    archived: location.archiveFilter,
  };
  for (const [name, value] of Object.entries(values)) {
    if (value) parameters.set(name, value);
    else parameters.delete(name);
  }
  return parameters.size > 0 ? `?${parameters}` : "";
}
