/*
 * Sends votes and closings of polls to the server and puts the returned poll into the open
 * conversation. Both run through one helper, which marks the poll as busy during the request.
 */
import { closePoll, savePollVote } from "../../api/activities";
import type { Poll } from "../../contracts/activities";
import type { Core } from "../core/core";
import { isOpenConversation } from "../state/view";

/** Puts a poll in the place of its older copy. */
export function showPoll(core: Core, poll: Poll): void {
  // The answer may arrive after the person has moved to another conversation, whose polls must not
  // gain this one.
  if (!isOpenConversation(core.state.view, poll.conversationId)) return;
  core.patch("conversation", ({ polls }) => ({
    polls: [...polls.filter(({ id }) => id !== poll.id), poll].sort((a, b) =>
      a.createdAt < b.createdAt ? -1 : Number(a.createdAt > b.createdAt),
    ),
  }));
}

/** Changes a poll on the server. A failure shows above the composer and on the poll's own card. */
async function changePoll(
  core: Core,
  id: string,
  failure: string,
  request: () => Promise<Poll>,
): Promise<void> {
  core.patch("conversation", { busyPoll: id });
  core.clearError();
  try {
    showPoll(core, await request());
  } catch (error) {
    core.fail(failure);
    // Thrown on so that the caller learns of the failure as well.
    throw error;
  } finally {
    // If poll B became busy while A was waiting, the end of A leaves B's mark alone.
    core.patch("conversation", ({ busyPoll }) => (busyPoll === id ? { busyPoll: undefined } : {}));
  }
}

export function voteInPoll(
  core: Core,
  { id, conversationId }: Poll,
  optionIds: readonly string[],
): Promise<void> {
  return changePoll(core, id, "설문 응답을 저장하지 못했습니다.", () =>
    savePollVote(conversationId, id, optionIds),
  );
}

export function closeConversationPoll(core: Core, { id, conversationId }: Poll): Promise<void> {
  return changePoll(core, id, "설문조사를 마감하지 못했습니다.", () => closePoll(conversationId, id));
}
