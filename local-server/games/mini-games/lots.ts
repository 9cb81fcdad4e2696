/*
 * Decides by chance what a mini-game comes to, without posting or storing anything. drawLots
 * starts from a result whose outcome fields are all empty and fills in those that belong to the
 * kind. Shuffling underlies the winners, teams and order, while the ladder also gets rungs that
 * fit the winners already drawn.
 */
import { randomInt, randomUUID } from "node:crypto";
import type {
  LadderResult,
  MiniGameParticipant,
  MiniGameRequest,
  MiniGameResult,
  MiniGameTeam,
} from "../../../src/contracts/mini-games";
import { fortuneCookies } from "./fortune-cookies";

function shuffle<T>(items: readonly T[]): T[] {
  // Each item gets its key once, before sorting, since a comparison that rolled anew each time
  // would contradict itself. The mapping also leaves the given array as it was.
  const keyed = items.map((item) => ({ item, key: Math.random() }));
  return keyed.sort((one, other) => one.key - other.key).map(({ item }) => item);
}

function splitIntoTeams(participants: readonly MiniGameParticipant[], count: number): MiniGameTeam[] {
  // Deals people out in turn: 7 people and 3 teams give sizes of 3, 2 and 2. With more teams than
  // people, the last teams stay empty. Chance comes only from the caller, who shuffles first.
  return Array.from({ length: count }, (_, team) => ({
    name: `${team + 1}팀`,
    members: participants.filter((_person, index) => index % count === team),
  }));
}

const ladderRows = 12;

/** A ladder, and the lane to which each of its lanes leads. */
function buildLadder(laneCount: number): { rungs: LadderResult["rungs"]; ends: number[] } {
  const rungs: LadderResult["rungs"] = [];
  // Holds, for each lane, the starting lane of whoever has come to it so far; every rung swaps two
  // neighbours.
  const starts = Array.from({ length: laneCount }, (_, lane) => lane);
  for (let row = 0; row < ladderRows; row++) {
    for (let lane = 0; lane < laneCount - 1; lane++) {
      const [left, right] = [starts[lane], starts[lane + 1]];
      // The draw gives 0 to 4 and only 0 and 1 pass, so a rung appears in two of five tries.
      if (left === undefined || right === undefined || randomInt(5) > 1) continue;
      rungs.push({ row, lane });
      starts.splice(lane, 2, right, left);
      // Two rungs never meet.
      lane++;
    }
  }
  // Turns the list around, from who arrived at a lane to where a start leads: [2, 0, 1] becomes
  // [1, 2, 0].
  return { rungs, ends: starts.map((_, lane) => starts.indexOf(lane)) };
}

/** Climbs down a ladder whose prizes wait at random lanes. */
function climbLadder(
  participants: MiniGameParticipant[],
  winnerCount: number,
): Pick<MiniGameResult, "ladder" | "winners"> {
  const { rungs, ends } = buildLadder(participants.length);
  const winners = shuffle(participants).slice(0, winnerCount);
  // The winners are drawn first and the prizes placed where their lanes end, so the rungs never
  // change who wins. Looking up a winner works because shuffling keeps the same objects.
  const winningLanes = winners.map((winner) => ends[participants.indexOf(winner)] ?? 0);
  const [winningLane = 0] = winningLanes;
  return { winners, ladder: { rowCount: ladderRows, rungs, winningLane, winningLanes } };
}

/** Lets chance decide. */
export function drawLots(
  { kind, winnerCount, teamCount }: MiniGameRequest,
  participants: MiniGameParticipant[],
  createdAt: string,
): MiniGameResult {
  const nothing = { winners: [], order: [], teams: [], fortune: null, ladder: null };
  const result: MiniGameResult = { id: randomUUID(), kind, participants, createdAt, ...nothing };
  switch (kind) {
    case "ladder":
      return { ...result, ...climbLadder(participants, winnerCount) };
    case "winner_picker":
    case "wheel":
      // Asking for more winners than there are participants makes everybody a winner, in random
      // order.
      return { ...result, winners: shuffle(participants).slice(0, winnerCount) };
    case "team_split":
      return { ...result, teams: splitIntoTeams(shuffle(participants), teamCount) };
    case "order_picker":
      return { ...result, order: shuffle(participants) };
    case "fortune_cookie":
      return { ...result, fortune: fortuneCookies[randomInt(fortuneCookies.length)] ?? null };
  }
}
