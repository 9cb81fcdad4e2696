/*
 * Defines what clients and server exchange for polls, drawing quizzes and mini games. In each
 * group a request schema checks what a person submits, and a separate schema describes the state
 * or result that comes back. Rules between fields sit on the requests as refinements that name the
 * field to blame, while the results mostly check shape and size. Limits are repeated across the
 * groups on purpose of matching, so a change to the number of options, participants or strokes has
 * to be carried to the related schemas.
 */
import * as z from "zod";
import { areDistinct, DateTime, IdString } from "./fields";
import { Message } from "./messages";
import { UserIdentity } from "./people";

export const PollKind = z.enum(["single", "multiple"]);
export type PollKind = z.infer<typeof PollKind>;

/** When voters may see the counts. */
export const PollResultsVisibility = z.enum(["always", "after_vote", "after_close"]);
export type PollResultsVisibility = z.infer<typeof PollResultsVisibility>;

const PollPerson = z.object({ id: IdString, displayName: z.string().trim().min(1).max(120) });
const PollQuestion = z.string().trim().min(1).max(300);
const PollOptionLabel = z.string().trim().min(1).max(120);
/**
 * Only the outer bounds, matching the 50 options a poll may have. PollCreateRequest narrows it to
 * the options actually given.
 */
const SelectionCount = z.int().min(1).max(50);

/**
 * Positions count from 0, so 49 is the last place among 50 options. An omitted voters list differs
 * from an empty one: it says nothing about who voted.
 */
export const PollOption = z.object({
  id: IdString,
  label: PollOptionLabel,
  position: z.int().min(0).max(49),
  voteCount: z.int().min(0),
  selectedByMe: z.boolean(),
  voters: z.array(PollPerson).max(10_000).optional(),
});
export type PollOption = z.infer<typeof PollOption>;

/** A poll as one person sees it; a message of the conversation carries it. */
export const Poll = z.object({
  id: IdString,
  conversationId: IdString,
  messageId: IdString,
  question: PollQuestion,
  kind: PollKind,
  maxSelections: SelectionCount,
  anonymous: z.boolean(),
  allowVoteChange: z.boolean(),
  resultsVisibility: PollResultsVisibility,
  options: z.array(PollOption).min(2).max(50),
  totalVoters: z.int().min(0),
  totalVotes: z.int().min(0),
  resultsVisible: z.boolean(),
  canVote: z.boolean(),
  canClose: z.boolean(),
  closedAt: DateTime.nullable(),
  closesAt: DateTime.nullable(),
  createdAt: DateTime,
  creator: PollPerson,
});
export type Poll = z.infer<typeof Poll>;

export const PollList = z.object({ polls: z.array(Poll).max(1000) });
export type PollList = z.infer<typeof PollList>;

export const PollCreated = z.object({ poll: Poll, message: Message });
export type PollCreated = z.infer<typeof PollCreated>;

/**
 * Labels are trimmed before the refinements see them and compared in lower case, so "Yes" and "
 * yes " count as duplicates. A single choice poll must keep maxSelections at 1, which is also the
 * default. A multiple choice poll with 3 options accepts up to 3 selections and refuses 4,
 * although SelectionCount alone would allow it.
 */
export const PollCreateRequest = z
  .object({
    question: PollQuestion,
    kind: PollKind.default("single"),
    options: z.array(PollOptionLabel).min(2).max(50),
    maxSelections: SelectionCount.default(1),
    anonymous: z.boolean().default(false),
    allowVoteChange: z.boolean().default(true),
    resultsVisibility: PollResultsVisibility.default("always"),
    closesAt: DateTime.nullable().default(null),
  })
  .refine(({ options }) => areDistinct(options.map((label) => label.toLocaleLowerCase())), {
    path: ["options"],
    message: "Options must be unique",
  })
  .refine(({ kind, maxSelections }) => kind !== "single" || maxSelections === 1, {
    path: ["maxSelections"],
    message: "Single choice polls allow one selection",
  })
  .refine(({ kind, maxSelections, options }) => kind !== "multiple" || maxSelections <= options.length, {
    path: ["maxSelections"],
    message: "Maximum selections cannot exceed option count",
  });
export type PollCreateRequest = z.infer<typeof PollCreateRequest>;

/** The person's whole choice: it replaces an earlier vote. */
export const PollVoteRequest = z.object({ optionIds: z.array(IdString).min(1).max(50) });
export type PollVoteRequest = z.infer<typeof PollVoteRequest>;

/** A place on the canvas, relative to its width and height. */
export const DrawingPoint = z.object({ x: z.number().min(0).max(1), y: z.number().min(0).max(1) });
export type DrawingPoint = z.infer<typeof DrawingPoint>;

/**
 * One point is enough, so a dot is a valid stroke. The colour needs six hex digits in either case:
 * "#FFaa00" passes and "#fff" fails. 300 strokes of 400 points would make 120,000 points, which is
 * why DrawingQuizCanvas also limits the total to 10,000, or 25 full strokes.
 */
export const DrawingStroke = z.object({
  id: IdString,
  color: z.string().regex(/^#[0-9a-f]{6}$/i),
  width: z.number().min(1).max(24),
  points: z.array(DrawingPoint).min(1).max(400),
});
export type DrawingStroke = z.infer<typeof DrawingStroke>;

/**
 * The schema does not tie the status to winner, solvedAt or cancelReason. Those are nullable on
 * their own, so code must check them even after looking at the status.
 */
export const DrawingQuizStatus = z.enum(["countdown", "active", "solved", "expired", "cancelled"]);
export type DrawingQuizStatus = z.infer<typeof DrawingQuizStatus>;

/**
 * The same schema object under a second name, so a change to UserIdentity reaches the presenter,
 * the winner and the leaderboard.
 */
export const QuizPlayer = UserIdentity;
export type QuizPlayer = UserIdentity;

/**
 * The average must be a whole number of milliseconds, so a fractional mean has to be rounded
 * before it is sent.
 */
export const QuizLeaderboardEntry = z.object({
  user: QuizPlayer,
  wins: z.int().min(0),
  averageSolveMs: z.int().min(0),
});
export type QuizLeaderboardEntry = z.infer<typeof QuizLeaderboardEntry>;

/** `answer` is null while the server keeps the word from this person. */
export const DrawingQuiz = z.object({
  id: IdString,
  channelId: IdString,
  presenter: QuizPlayer,
  hint: z.string().max(120),
  status: DrawingQuizStatus,
  answer: z.string().min(1).max(80).nullable(),
  startsAt: DateTime,
  endsAt: DateTime,
  participantJoinedAt: DateTime.nullable(),
  cancelReason: z.enum(["presenter", "no_participant"]).nullable(),
  winner: QuizPlayer.nullable(),
  solvedAt: DateTime.nullable(),
  finishedAt: DateTime.nullable(),
  strokes: z.array(DrawingStroke).max(300),
  createdAt: DateTime,
});
export type DrawingQuiz = z.infer<typeof DrawingQuiz>;

/**
 * The game may be null while the leaderboard is still required, if only as an empty list.
 * DrawingQuizGuessResult extends this shape, so a guess also brings back the current state.
 */
export const DrawingQuizState = z.object({
  game: DrawingQuiz.nullable(),
  leaderboard: z.array(QuizLeaderboardEntry).max(10),
});
export type DrawingQuizState = z.infer<typeof DrawingQuizState>;

/** The quiz after a guess, and whether the guess was right; an answer that does not say so means no. */
export const DrawingQuizGuessResult = DrawingQuizState.extend({
  correct: z.unknown().optional().transform(Boolean),
});
export type DrawingQuizGuessResult = z.infer<typeof DrawingQuizGuessResult>;

/**
 * Shared by starting and guessing, so both sides are trimmed and limited alike. Trimming comes
 * first: " cat " becomes "cat", and a word of spaces alone fails the minimum. Letter case is left
 * as typed.
 */
const SecretWord = z.string().trim().min(1).max(80);

/**
 * A missing hint and a hint of spaces both end up as an empty string, so readers need to handle
 * only one form of no hint.
 */
export const DrawingQuizStart = z.object({
  answer: SecretWord,
  hint: z.string().trim().max(120).default(""),
});
export type DrawingQuizStart = z.infer<typeof DrawingQuizStart>;

export const DrawingQuizGuess = z.object({ answer: SecretWord });
export type DrawingQuizGuess = z.infer<typeof DrawingQuizGuess>;

/** Replaces the whole canvas. */
export const DrawingQuizCanvas = z
  .object({ strokes: z.array(DrawingStroke).max(300) })
  .refine(
    ({ strokes }) => strokes.reduce((total, stroke) => total + stroke.points.length, 0) <= 10_000,
    "Drawing canvas is too large",
  );
export type DrawingQuizCanvas = z.infer<typeof DrawingQuizCanvas>;

/**
 * The kind decides which counts of MiniGameRequest matter. A new kind that draws winners must also
 * be added to kindsWithWinners, or its winner count goes unchecked against the participants.
 */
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

/**
 * The limit of 39 members equals the participant limit of a request, and an empty team passes.
 */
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

/**
 * Lanes count from 0, so 38 is the lane of the last of 39 participants. A rung at lane 0 joins
 * lanes 0 and 1. Raising the participant limit means raising this one too.
 */
const LadderLane = z.int().min(0).max(38);

/** A rung joins its lane to the next one; lane n belongs to the n-th participant. */
export const LadderResult = z.object({
  rowCount: z.int().min(1).max(20),
  rungs: z.array(z.object({ row: z.int().min(0).max(19), lane: LadderLane })).max(300),
  winningLane: LadderLane,
  winningLanes: z.array(LadderLane).min(1).max(10).optional(),
});
export type LadderResult = z.infer<typeof LadderResult>;

/**
 * Typed as a list of MiniGameKind so that includes accepts any kind. A narrower literal type would
 * reject the other kinds at compile time.
 */
const kindsWithWinners: readonly MiniGameKind[] = ["ladder", "winner_picker", "wheel"];

/**
 * A fortune cookie needs no participants, and the other kinds need two. Where winners are drawn,
 * someone must be left over: 3 participants allow 2 winners but not 3. Teams may be as many as the
 * participants, so 2 people can form 2 teams but not 3. Counts that the kind does not use are
 * checked only against their fixed bounds.
 */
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

/**
 * One shape serves all kinds: the lists are required but may be empty, and fortune may be null. A
 * result without a ladder key is read as having a null ladder.
 */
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
