/*
 * Defines polls from creation through voting to the view that each person gets. The create request
 * fills in defaults and then checks the rules that link kind, options and selection count. The
 * `Poll` record repeats these settings and adds counts, permissions and the person's own
 * selections, so it differs between viewers. Question, label and selection limits are shared by
 * request and record.
 */
import * as z from "zod/mini";
import {
  areDistinct,
  Count,
  checked,
  DateTime,
  IdString,
  integer,
  list,
  oneOf,
  shownName,
  trimmedText,
} from "./fields";
import { Message } from "./messages";

export const PollKind = oneOf(["single", "multiple"]);
export type PollKind = z.infer<typeof PollKind>;

/** When voters may see the counts. */
export const PollResultsVisibility = oneOf(["always", "after_vote", "after_close"]);
export type PollResultsVisibility = z.infer<typeof PollResultsVisibility>;

const PollPerson = z.object({ id: IdString, displayName: shownName(trimmedText(1, 120)) });
export const maxPollQuestionLength = 300;
export const maxPollOptionLength = 120;

const PollQuestion = trimmedText(1, maxPollQuestionLength);
const PollOptionLabel = trimmedText(1, maxPollOptionLength);
/**
 * The ceiling equals the largest number of options, 50; the limit for a particular poll is checked
 * against its own options in `PollCreateRequest`.
 */
const SelectionCount = integer(1, 50);

/**
 * `position` counts from zero, so 49 is the last place in a poll of 50 options. `voters` can be
 * absent, so readers must not take a missing list for an option without votes; `voteCount` carries
 * the number.
 */
export const PollOption = z.object({
  id: IdString,
  label: PollOptionLabel,
  position: integer(0, 49),
  voteCount: Count,
  selectedByMe: z.boolean(),
  voters: z.optional(list(PollPerson, 0, 10_000)),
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
  options: list(PollOption, 2, 50),
  totalVoters: Count,
  totalVotes: Count,
  resultsVisible: z.boolean(),
  canVote: z.boolean(),
  canClose: z.boolean(),
  closedAt: z.nullable(DateTime),
  closesAt: z.nullable(DateTime),
  createdAt: DateTime,
  creator: PollPerson,
});
export type Poll = z.infer<typeof Poll>;

export const PollList = z.object({ polls: list(Poll, 0, 1000) });
export type PollList = z.infer<typeof PollList>;

/**
 * Creating a poll returns the message along with it, so both can be shown from one answer.
 */
export const PollCreated = z.object({ poll: Poll, message: Message });
export type PollCreated = z.infer<typeof PollCreated>;

/**
 * The refinements see trimmed labels and filled-in defaults. "Soup" and " soup " both compare as
 * "soup" and are refused, but the lower-cased text serves the comparison alone and the labels keep
 * their case. A single choice poll must have exactly one selection, which is also the default. A
 * multiple choice poll with three options may allow three selections but not four. Each issue
 * carries a path, so a form can show it at the right field.
 */
export const PollCreateRequest = checked(
  z.object({
    question: PollQuestion,
    kind: z._default(PollKind, "single"),
    options: list(PollOptionLabel, 2, 50),
    maxSelections: z._default(SelectionCount, 1),
    anonymous: z._default(z.boolean(), false),
    allowVoteChange: z._default(z.boolean(), true),
    resultsVisibility: z._default(PollResultsVisibility, "always"),
    closesAt: z._default(z.nullable(DateTime), null),
  }),
  z.refine(({ options }) => areDistinct(options.map((label) => label.toLocaleLowerCase())), {
    path: ["options"],
    message: "Options must be unique",
  }),
  z.refine(({ kind, maxSelections }) => kind !== "single" || maxSelections === 1, {
    path: ["maxSelections"],
    message: "Single choice polls allow one selection",
  }),
  z.refine(({ kind, maxSelections, options }) => kind !== "multiple" || maxSelections <= options.length, {
    path: ["maxSelections"],
    message: "Maximum selections cannot exceed option count",
  }),
);
export type PollCreateRequest = z.infer<typeof PollCreateRequest>;

/** The person's whole choice: it replaces an earlier vote. */
export const PollVoteRequest = z.object({ optionIds: list(IdString, 1, 50) });
export type PollVoteRequest = z.infer<typeof PollVoteRequest>;
