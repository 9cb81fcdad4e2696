/*
 * Tests the calculations behind the reveals: where the wheel stops, how ladder ways run, how names
 * are shortened and how long people wait.
 */
import { expect, it, test } from "vitest";
import { shortenName } from "../../short-name";
import { getRevealDuration } from "./durations";
import { LadderPlan, traceWinners } from "./ladder";
import { getWheelRotation } from "./wheel";

const people = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: `user-${index}`, displayName: `${index}` }));

// The wheel makes seven full turns less the angle to the middle of the winner's slice: 3.5 slices
// of 360 / 7 are 180 degrees. Index 9 is not among seven people, so the turns stay whole.
it.each([
  ["the fourth of seven", 7, 3, 7 * 360 - 180],
  ["the first of two", 2, 0, 7 * 360 - 90],
  ["nobody", 7, 9, 7 * 360],
])("stops the wheel at %s", (_who, count, index, degrees) => {
  const winners = people(10).slice(index, index + 1);
  expect(getWheelRotation({ participants: people(count), winners })).toBeCloseTo(degrees);
});

const ladder = {
  rowCount: 3,
  rungs: [
    { row: 0, lane: 0 },
    { row: 1, lane: 1 },
    { row: 2, lane: 0 },
  ],
  winningLane: 2,
};

test("leads each winner over every rung to the prize", () => {
  const participants = people(3);
  const plan = new LadderPlan(3, 3);
  const trace = (winningLanes?: number[]) =>
    traceWinners(plan, { ...ladder, winningLanes }, { participants, winners: participants.slice(0, 2) });
  // The first winner crosses the rungs of rows 0 and 1 to lane 2. The second goes left in row 0,
  // passes row 1 and returns in row 2 to lane 1, which is the goal for want of a second winning
  // lane.
  expect(trace()).toEqual([
    { outline: "M54 46V89.5H260V133H466V220", goal: 2 },
    { outline: "M260 46V89.5H54V176.5H260V220", goal: 1 },
  ]);
  expect(trace([2, 1]).map(({ goal }) => goal)).toEqual([2, 1]);
});

it.each([
  ["김서연(제품 기획)", "김서연", 5],
  ["남궁하늘별 매니저", "남궁하늘별", 5],
  ["Emily Watanabe", "Emily", 13],
  ["Alexandra Park", "Alexan", 6],
])("writes %s as %s where there is little room", (name, short, length) => {
  expect(shortenName(name, length)).toBe(short);
});

test("keeps nobody waiting whom motion disturbs", () => {
  expect([getRevealDuration("wheel", false), getRevealDuration("wheel", true)]).toEqual([3400, 0]);
});
