import * as z from "zod";
import { DateTime, IdString } from "./fields";

export const MiniGameKind = z.enum([
  "ladder",
  "winner_picker",
  "wheel",
  "team_split",
  "order_picker",
  "fortune_cookie",
]);
export type MiniGameKind = z.infer<typeof MiniGameKind>;

export const MiniGameParticipant = z.object({
  id: IdString,
  displayName: z.string().trim().min(1).max(80),
});
export type MiniGameParticipant = z.infer<typeof MiniGameParticipant>;

export const MiniGameTeam = z.object({
  name: z.string().trim().min(1).max(40),
  members: z.array(MiniGameParticipant).max(39),
});
export type MiniGameTeam = z.infer<typeof MiniGameTeam>;

export const FortuneCookieResult = z.object({
  fortune: z.string().trim().min(1).max(240),
  todayTask: z.string().trim().min(1).max(120),
  food: z.string().trim().min(1).max(80),
});
export type FortuneCookieResult = z.infer<typeof FortuneCookieResult>;

const LadderLane = z.int().min(0).max(38);

/** A rung joins its lane to the next one; lane n belongs to the n-th participant. */
export const LadderResult = z.object({
  rowCount: z.int().min(1).max(20),
  rungs: z.array(z.object({ row: z.int().min(0).max(19), lane: LadderLane })).max(300),
  winningLane: LadderLane,
  winningLanes: z.array(LadderLane).min(1).max(10).optional(),
});
export type LadderResult = z.infer<typeof LadderResult>;

const kindsWithWinners: readonly MiniGameKind[] = ["ladder", "winner_picker", "wheel"];

export const MiniGameRequest = z
  .object({
    kind: MiniGameKind,
    participantUserIds: z.array(IdString).max(39).default([]),
    winnerCount: z.int().min(1).max(10).default(1),
    teamCount: z.int().min(2).max(10).default(2),
  })
  .refine(({ kind, participantUserIds }) => kind === "fortune_cookie" || participantUserIds.length >= 2, {
    path: ["participantUserIds"],
    message: "At least two participants are required",
  })
  .refine(
    ({ kind, participantUserIds, winnerCount }) =>
      !kindsWithWinners.includes(kind) || winnerCount < participantUserIds.length,
    { path: ["winnerCount"], message: "Winner count must be smaller than participant count" },
  )
  .refine(
    ({ kind, participantUserIds, teamCount }) =>
      kind !== "team_split" || teamCount <= participantUserIds.length,
    { path: ["teamCount"], message: "Team count cannot exceed participant count" },
  );
export type MiniGameRequest = z.infer<typeof MiniGameRequest>;

export const MiniGameResult = z.object({
  id: z.uuid(),
  kind: MiniGameKind,
  participants: z.array(MiniGameParticipant).max(39),
  winners: z.array(MiniGameParticipant).max(10),
  order: z.array(MiniGameParticipant).max(39),
  teams: z.array(MiniGameTeam).max(10),
  fortune: FortuneCookieResult.nullable(),
  ladder: LadderResult.nullable().default(null),
  createdAt: DateTime,
});
export type MiniGameResult = z.infer<typeof MiniGameResult>;
