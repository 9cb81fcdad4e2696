import type {
  AssistantQuestionRequest,
  AssistantStreamEvent,
  AssistantTurn,
} from "../../contracts/ai/assistant";
import { FeatureState } from "../../core/feature-state";
import type { AssistantPeriod } from "../dates/period";

/** What an answer may rest on besides the conversations. */
export type AssistantEvidence = Pick<
  AssistantQuestionRequest,
  "documentMode" | "attachmentIds" | "externalSources" | "personalSources" | "timeZone"
>;

export interface Question {
  readonly id: string;
  readonly text: string;
  readonly period: AssistantPeriod;
  readonly evidence: AssistantEvidence;
  /** Comes on top of that, where it was not known yet what is connected. */
  readonly sources?: Promise<Partial<AssistantEvidence>> | undefined;
  /** Whether it reads attached files that other questions leave out. */
  readonly isAboutDocuments: boolean;
  /** When it was asked before. */
  readonly askedAt?: number;
}

export interface FailedQuestion {
  readonly question: Question;
  readonly error: string;
  readonly failedAt: number;
  /** Whether the next question has been begun since: that one takes its place. */
  readonly isLeft: boolean;
}

type Progress = Extract<AssistantStreamEvent, { type: "progress" }>;

/** The questions about one conversation. */
export interface QuestionState {
  /** None until the panel has shown one. */
  conversationId: string | undefined;
  /** The latest is last. */
  turns: readonly AssistantTurn[];
  loading: boolean;
  /** The one that is being answered, and since when. */
  pending: Question | undefined;
  askedAt: number | undefined;
  progress: Progress | undefined;
  /** Asked meanwhile: each has its turn as soon as the assistant is free. */
  waiting: readonly Question[];
  /** Kept to be asked again. */
  failed: readonly FailedQuestion[];
  /** What has gone wrong with the history. */
  error: string | undefined;
}

export const nothingPending = { pending: undefined, askedAt: undefined, progress: undefined };

const nothingAsked = {
  turns: [],
  loading: false,
  ...nothingPending,
  waiting: [],
  failed: [],
  error: undefined,
} satisfies Partial<QuestionState>;

export const questions = new FeatureState<QuestionState>(() => ({
  conversationId: undefined,
  ...nothingAsked,
}));

/** Whether there is nothing to read until the history has come. */
export const isHistoryAwaited = ({ loading, turns }: QuestionState): boolean => loading && turns.length === 0;
