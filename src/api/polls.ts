import { Poll, PollCreated, type PollCreateRequest, PollList } from "../contracts/polls";
import { get, post, put, url } from "./request";

export const listPolls = async (conversationId: string, signal?: AbortSignal) =>
  (await get(PollList, url`/api/v1/conversations/${conversationId}/polls`, { signal })).polls;

/** Answers with the poll and the message that carries it. */
export const createPoll = (conversationId: string, poll: PollCreateRequest) =>
  post(PollCreated, url`/api/v1/conversations/${conversationId}/polls`, poll);

/** Replaces the person's earlier vote, if there is one. */
export const savePollVote = (conversationId: string, pollId: string, optionIds: readonly string[]) =>
  put(Poll, url`/api/v1/conversations/${conversationId}/polls/${pollId}/vote`, { optionIds });

export const closePoll = (conversationId: string, pollId: string) =>
  post(Poll, url`/api/v1/conversations/${conversationId}/polls/${pollId}/close`);
