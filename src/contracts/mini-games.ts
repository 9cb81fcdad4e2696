/*
 * Checks a request to play a mini-game and describes the result that comes back. One request shape
 * serves all games: defaults fill the counts, and refinements apply them only to the kinds they
 * concern. The result likewise has one shape, with lists that may be empty and parts that may be
 * null where a game has no use for them.
 */
import * as z from "zod/mini";
import { checked, DateTime, IdString, integer, list, oneOf, shownName, trimmedText } from "./fields";

/**
 * A kind added here falls under the rule of two participants by itself, but its winner count goes
 * unchecked until it is also in `kindsWithWinners`.
 */
export const MiniGameKind = oneOf([
  "ladder",
  "winner_picker",
  "wheel",
  "team_split",
  "order_picker",
  "fortune_cookie",
]);
export type MiniGameKind = z.infer<typeof MiniGameKind>;

/**
 * Requests name participants by identifier alone; the display name appears only in results.
 */
export const MiniGameParticipant = z.object({
  id: IdString,
  displayName: shownName(trimmedText(1, 80)),
});
export type MiniGameParticipant = z.infer<typeof MiniGameParticipant>;

export const MiniGameTeam = z.object({
  name: trimmedText(1, 40),
  members: list(MiniGameParticipant, 0, 39),
});
export type MiniGameTeam = z.infer<typeof MiniGameTeam>;

/**
 * All three texts are required and not empty, so a result carries a complete cookie or null.
 */
export const FortuneCookieResult = z.object({
  fortune: trimmedText(1, 240),
  todayTask: trimmedText(1, 120),
  food: trimmedText(1, 80),
});
export type FortuneCookieResult = z.infer<typeof FortuneCookieResult>;

/**
 * Lanes count from zero: 39 participants, the most a request takes, occupy lanes 0 to 38.
 */
const LadderLane = integer(0, 38);

/** A rung joins its lane to the next one; lane n belongs to the n-th participant. */
export const LadderResult = z.object({
  rowCount: integer(1, 20),
  rungs: list(z.object({ row: integer(0, 19), lane: LadderLane }), 0, 300),
  winningLane: LadderLane,
  winningLanes: z.optional(list(LadderLane, 1, 10)),
});
/**
 * `winningLane` is present even when `winningLanes` is, so code that supports several winners
 * should look at the list first and fall back to the single lane. The list's bound of 10 agrees
 * with `maxMiniGameCount`.
 */
export type LadderResult = z.infer<typeof LadderResult>;

/** In which games somebody says how many win. */
export const kindsWithWinners: readonly MiniGameKind[] = ["ladder", "winner_picker", "wheel"];

/** The most winners, and the most teams. */
export const maxMiniGameCount = 10;

/**
 * The refinements see the defaults, so leaving out the participants means an empty list, which
 * only `fortune_cookie` allows. Winners must be fewer than participants, but teams may equal them:
 * three people allow two winners or three teams. An `order_picker` ignores both counts. Each
 * `path` ties the message to the field at fault.
 */
export const MiniGameRequest = checked(
  z.object({
    kind: MiniGameKind,
    participantUserIds: z._default(list(IdString, 0, 39), []),
    winnerCount: z._default(integer(1, maxMiniGameCount), 1),
    teamCount: z._default(integer(2, maxMiniGameCount), 2),
  }),
  z.refine(({ kind, participantUserIds }) => kind === "fortune_cookie" || participantUserIds.length >= 2, {
    path: ["participantUserIds"],
    message: "At least two participants are required",
  }),
  z.refine(
    ({ kind, participantUserIds, winnerCount }) =>
      !kindsWithWinners.includes(kind) || winnerCount < participantUserIds.length,
    { path: ["winnerCount"], message: "Winner count must be smaller than participant count" },
  ),
  z.refine(
    ({ kind, participantUserIds, teamCount }) =>
      kind !== "team_split" || teamCount <= participantUserIds.length,
    { path: ["teamCount"], message: "Team count cannot exceed participant count" },
  ),
);
export type MiniGameRequest = z.infer<typeof MiniGameRequest>;

/**
 * `fortune` must be given, if only as null, while a missing `ladder` becomes null. The bounds of
 * 39 and 10 follow those of the request.
 */
export const MiniGameResult = z.object({
  id: z.uuid(),
  kind: MiniGameKind,
  participants: list(MiniGameParticipant, 0, 39),
  winners: list(MiniGameParticipant, 0, 10),
  order: list(MiniGameParticipant, 0, 39),
  teams: list(MiniGameTeam, 0, 10),
  fortune: z.nullable(FortuneCookieResult),
  ladder: z._default(z.nullable(LadderResult), null),
  createdAt: DateTime,
});
export type MiniGameResult = z.infer<typeof MiniGameResult>;
