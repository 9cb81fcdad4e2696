import { listAdminChannels } from "../../../api/console/channels";
import { listAdminTeams } from "../../../api/console/teams";
import type { AdminChannel } from "../../../contracts/console/channels";
import type { RetentionTarget } from "../../../contracts/console/retention";
import type { AdminTeam } from "../../../contracts/console/teams";
import type { Organization } from "../../../contracts/people";
import type { Translate } from "../../../language/translate";
import type { Page } from "../../../ui/ListLoader";
import { listAllPages } from "../../frame/list-all-pages";
import { listAllTeams } from "../../frame/list-all-teams";
import { nameTeam } from "../../frame/name-team";
import { getTargetKey } from "./retention-policies";

/** A team, or a channel with the team that it is in. */
export interface PlacedTarget {
  readonly target: RetentionTarget;
  readonly team: Organization;
}

function placeTargets(teams: readonly AdminTeam[], channels: readonly AdminChannel[]): PlacedTarget[] {
  return [
    ...teams.map(({ organization: team }) => ({
      target: { type: "team" as const, id: team.id, displayName: team.name },
      team,
    })),
    ...channels.map(({ id, displayName, organization: team }) => ({
      target: { type: "channel" as const, id, displayName },
      team,
    })),
  ];
}

/** What tells targets from others of the same name, by their keys. */
export type TargetPlaces = ReadonlyMap<string, string>;

/** Every team begins with the same channel, so channels go with their team; a team needs its address only beside a namesake. */
export function findPlaces(targets: readonly PlacedTarget[]): TargetPlaces {
  const teams = targets.flatMap(({ target, team }) => (target.type === "team" ? team : []));
  const places = new Map<string, string>();
  for (const { target, team } of targets) {
    const name = nameTeam(team, teams);
    if (target.type === "channel") places.set(getTargetKey(target), name);
    else if (name !== team.name) places.set(getTargetKey(target), team.slug);
  }
  return places;
}

export async function listTargetPlaces(): Promise<TargetPlaces> {
  const channels = listAllPages(async (cursor) => {
    const { channels: rows, nextCursor } = await listAdminChannels({ limit: 100, cursor });
    return { rows, nextCursor };
  });
  return findPlaces(placeTargets(...(await Promise.all([listAllTeams(), channels]))));
}

/** Searches both lists at once; the cursor holds that of each, an empty one for a list that has come to its end. */
export async function findTargets(query: string, cursor: string | undefined): Promise<Page<PlacedTarget>> {
  const [teamCursor, channelCursor] = cursor?.split("\n") ?? [];
  const options = { query, limit: 20 };
  const [{ teams, nextCursor: nextTeam }, { channels, nextCursor: nextChannel }] = await Promise.all([
    teamCursor === "" ? { teams: [], nextCursor: null } : listAdminTeams({ ...options, cursor: teamCursor }),
    channelCursor === ""
      ? { channels: [], nextCursor: null }
      : listAdminChannels({ ...options, cursor: channelCursor }),
  ]);
  return {
    rows: placeTargets(teams, channels),
    nextCursor: nextTeam || nextChannel ? `${nextTeam ?? ""}\n${nextChannel ?? ""}` : undefined,
  };
}

/** What a target is, and where. */
export function describeTarget(
  t: Translate,
  target: Pick<RetentionTarget, "type" | "id">,
  places: TargetPlaces | undefined,
): string {
  const kind = target.type === "team" ? t("팀", "Team") : t("채널", "Channel");
  const place = places?.get(getTargetKey(target));
  return place === undefined ? kind : `${kind} · ${place}`;
}
