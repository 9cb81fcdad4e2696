import { listAdminChannels } from "../../../api/console/channels";
import type { AdminChannel } from "../../../contracts/console/channels";
import type { RetentionTarget } from "../../../contracts/console/retention";
import type { AdminTeam } from "../../../contracts/console/teams";
import type { Translate } from "../../../language/translate";
import { listAllPages } from "../../frame/list-all-pages";
import { listAllTeams } from "../../frame/list-all-teams";
import { nameTeam } from "../../frame/name-team";
import { getTargetKey } from "./retention-policies";

/** What tells a policy's targets from others of the same name, by their keys. */
export type TargetPlaces = ReadonlyMap<string, string>;

/** Every team begins with the same channel, so channels go with their team; a team needs its address only beside a namesake. */
export function findPlaces(teams: readonly AdminTeam[], channels: readonly AdminChannel[]): TargetPlaces {
  const all = teams.map(({ organization }) => organization);
  const namesakes = all.filter((team) => nameTeam(team, all) !== team.name);
  return new Map([
    ...namesakes.map(({ id, slug }) => [getTargetKey({ type: "team", id }), slug] as const),
    ...channels.map(
      ({ id, organization }) => [getTargetKey({ type: "channel", id }), nameTeam(organization, all)] as const,
    ),
  ]);
}

export async function listTargetPlaces(): Promise<TargetPlaces> {
  const channels = listAllPages(async (cursor) => {
    const { channels: rows, nextCursor } = await listAdminChannels({ limit: 100, cursor });
    return { rows, nextCursor };
  });
  return findPlaces(...(await Promise.all([listAllTeams(), channels])));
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
