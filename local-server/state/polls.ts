/*
 * Creates polls, takes votes, closes them and shows each viewer what the poll's settings allow.
 * Votes are kept as sets of user ids in the options, and toPoll computes counts and permissions
 * from them; vote asks it whether the voter may still vote. Changes are published with the poll's
 * id alone, because the view differs from person to person.
 */
import { randomUUID } from "node:crypto";
import type { Poll, PollCreateRequest } from "../../src/contracts/polls";
import { Refusal } from "../errors";
import type { Company, Conversation, StoredPoll, TeamUser } from "./company";
import { accountsOf, managesChannel } from "./conversations";
import { toReference } from "./people";

export function newPoll(
  request: PollCreateRequest,
  creatorId: string,
  messageId: string,
  createdAt: string,
): StoredPoll {
  const options = request.options.map((label) => ({ id: randomUUID(), label, voterIds: new Set<string>() }));
  // The request is spread first, so that its plain labels give way to the options with ids and
  // voters.
  return { ...request, id: randomUUID(), messageId, creatorId, createdAt, closedAt: null, options };
}

/** A poll as one person may see it. */
export function toPoll(
  company: Company,
  conversation: Conversation,
  poll: StoredPoll,
  viewer: TeamUser,
): Poll {
  const { options, creatorId, closedAt, resultsVisibility, ...rest } = poll;
  // A set counts each person once: somebody who chose two options adds 1 to totalVoters but 2 to
  // totalVotes.
  const voters = new Set(options.flatMap(({ voterIds }) => [...voterIds]));
  const hasVoted = voters.has(viewer.id);
  // Closing a poll shows its results to everybody, whatever resultsVisibility says.
  const resultsVisible =
    closedAt !== null || resultsVisibility === "always" || (resultsVisibility === "after_vote" && hasVoted);
  const mayClose = creatorId === viewer.id || managesChannel(conversation, viewer);
  // While results are hidden each option reports 0 votes and no voters, but viewers still see
  // their own choice. An anonymous poll never names its voters, even when closed.
  return {
    ...rest,
    conversationId: conversation.id,
    resultsVisibility,
    closedAt,
    options: options.map(({ id, label, voterIds }, position) => ({
      id,
      label,
      position,
      voteCount: resultsVisible ? voterIds.size : 0,
      selectedByMe: voterIds.has(viewer.id),
      ...(resultsVisible &&
        !poll.anonymous && { voters: [...voterIds].map((voterId) => toReference(company, voterId)) }),
    })),
    totalVoters: voters.size,
    totalVotes: options.reduce((sum, { voterIds }) => sum + voterIds.size, 0),
    resultsVisible,
    canVote: closedAt === null && (poll.allowVoteChange || !hasVoted),
    canClose: closedAt === null && mayClose,
    creator: toReference(company, creatorId),
  };
}

/** Tells everybody in the conversation that a poll is new, or has changed. */
export function announcePoll(company: Company, conversation: Conversation, poll: StoredPoll): void {
  company.publish(
    {
      type: "conversation.poll.changed",
      organizationId: conversation.teamId,
      channelId: conversation.id,
      pollId: poll.id,
    },
    accountsOf(company, conversation),
  );
}

export function vote(
  company: Company,
  conversation: Conversation,
  poll: StoredPoll,
  voter: TeamUser,
  optionIds: string[],
): void {
  if (!toPoll(company, conversation, poll, voter).canVote) {
    throw new Refusal(409, "POLL_VOTE_CLOSED", "This poll takes no vote of yours any more");
  }
  // The set drops repeated ids. An unknown id makes the sizes differ: of a and x only a is found,
  // 1 against 2, and the vote is refused before anything changes.
  const chosen = new Set(optionIds);
  const known = poll.options.filter(({ id }) => chosen.has(id));
  if (known.length !== chosen.size || chosen.size > poll.maxSelections) {
    throw new Refusal(400, "POLL_SELECTION_INVALID", "The poll does not allow this selection");
  }
  // The selection replaces the earlier one as a whole, so an empty selection withdraws the vote.
  for (const { id, voterIds } of poll.options) {
    if (chosen.has(id)) voterIds.add(voter.id);
    else voterIds.delete(voter.id);
  }
  announcePoll(company, conversation, poll);
}

export function closePoll(company: Company, conversation: Conversation, poll: StoredPoll): void {
  // A poll can be closed by hand before its timer fires. The second call then changes nothing and
  // keeps the first closing time.
  if (poll.closedAt) return;
  poll.closedAt = company.now();
  announcePoll(company, conversation, poll);
}

/** Closes a poll when its time is up. */
export function watchPoll(company: Company, conversation: Conversation, poll: StoredPoll): void {
  if (!poll.closesAt || poll.closedAt) return;
  company.later(Date.parse(poll.closesAt) - Date.now(), () => closePoll(company, conversation, poll));
}
