import type { TankBattleState, TankPlayer } from "../../../contracts/tank-battle";

interface TankHit {
  accountId: string;
  damage: number;
  beforeHp: number;
  killed: boolean;
}

/** Whom an impact hurt, and how it looks, feels and sounds. */
export interface ImpactFeedback {
  hits: readonly TankHit[];
  /** Up to 1.8. */
  strength: number;
  kind: "teleport" | "hit" | "impact";
  radius: number;
  /** For how many milliseconds the field stands still after the impact. */
  hold: number;
  /** Where the shell was heading: to the left or to the right. */
  direction: number;
}

type Field = Pick<TankBattleState, "terrain" | "players" | "hazards">;

/** The field before a path's impact. */
export function findFieldBefore({ shot }: TankBattleState, index: number): Field | undefined {
  if (!shot) return undefined;
  const before = { terrain: shot.terrainBefore, players: shot.playersBefore, hazards: shot.hazardsBefore };
  return shot.frames?.[index - 1] ?? before;
}

/** The field that a path's impact leaves; none when the impact changes nothing. */
export function findFieldAfter(game: TankBattleState, index: number): Field | undefined {
  const isLast = index + 1 === game.shot?.paths.length;
  return game.shot?.frames?.[index] ?? (isLast ? game : undefined);
}

function listHits(before: readonly TankPlayer[], after: readonly TankPlayer[]): TankHit[] {
  return after.flatMap(({ accountId, hp }) => {
    const beforeHp = before.find((player) => player.accountId === accountId)?.hp ?? hp;
    return beforeHp > hp ? [{ accountId, damage: beforeHp - hp, beforeHp, killed: hp <= 0 }] : [];
  });
}

export function impactFeedback(game: TankBattleState, pathIndex: number): ImpactFeedback {
  const { shot } = game;
  const path = shot?.paths[pathIndex];
  const [beforeLast, last] = path?.points.slice(-2) ?? [];
  const heading = beforeLast && last ? Math.sign(last.x - beforeLast.x) : shot?.direction;
  const direction = heading || 1;
  const radius = path?.radius ?? 0;
  if (shot?.teleport) {
    return { hits: [], strength: 0, kind: "teleport", radius: sizeOf(radius, 0), hold: 0, direction };
  }
  const before = findFieldBefore(game, pathIndex)?.players ?? [];
  const hits = listHits(before, findFieldAfter(game, pathIndex)?.players ?? before);
  const maxDamage = Math.max(0, ...hits.map(({ damage }) => damage));
  return {
    hits,
    strength: Math.min(1.8, 0.65 + radius / 100 + maxDamage / 90),
    kind: hits.length > 0 ? "hit" : "impact",
    radius: sizeOf(radius, maxDamage),
    hold: hits.length > 0 ? 85 : 45,
    direction,
  };
}

function sizeOf(radius: number, maxDamage: number): number {
  return Math.min(88, Math.max(38, radius * 0.9 + maxDamage * 0.4));
}
