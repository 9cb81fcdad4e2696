import * as z from "zod";
import { areDistinct, DateTime, IdString } from "./fields";
import { Message } from "./messages";

export const PollKind = z.enum(["single", "multiple"]);
export type PollKind = z.infer<typeof PollKind>;

/** When voters may see the counts. */
export const PollResultsVisibility = z.enum(["always", "after_vote", "after_close"]);
export type PollResultsVisibility = z.infer<typeof PollResultsVisibility>;

const PollPerson = z.object({ id: IdString, displayName: z.string().trim().min(1).max(120) });

const PollQuestion = z.string().trim().min(1).max(300);

const PollOptionLabel = z.string().trim().min(1).max(120);

const SelectionCount = z.int().min(1).max(50);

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
