/*
 * Runs polls inside conversations: making them, voting, closing them by hand or by time, and
 * showing them to each viewer. A poll hangs on a message that is posted first and lends it its id
 * and time. Voters are kept as sets of user ids on the options, and toPoll derives counts and
 * rights from them for one viewer. The handlers use these same rights to decide who may vote or
 * close, and changes are announced to the conversation.
 */
import { randomUUID } from "node:crypto";
import { Poll, PollCreated, PollCreateRequest, PollList, PollVoteRequest } from "../../src/contracts/polls";
import { type Conversation, managesChannel, placeOf, tellMembers } from "../conversation/conversation";
import { toMessage } from "../conversation/message";
import { checkMayPost, postMessage } from "../conversation/messages";
import type { Company, TeamUser } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { toAuthor, toReference } from "../people/people";

interface StoredPoll extends Omit<PollCreateRequest, "options"> {
  id: string;
  messageId: string;
  creatorId: string;
  createdAt: string;
  /**
   * Null while the poll is open. closesAt from the request is only the plan; this is what counts.
   */
  closedAt: string | null;
  /**
   * Votes name options by id, so equal labels stay apart, and the set keeps a voter from counting
   * twice.
   */
  options: { id: string; label: string; voterIds: Set<string> }[];
}

export const pollsIn = ownState((_: Conversation): StoredPoll[] => []);

export function newPoll(
  request: PollCreateRequest,
  creatorId: string,
  messageId: string,
  createdAt: string,
): StoredPoll {
  const options = request.options.map((label) => ({ id: randomUUID(), label, voterIds: new Set<string>() }));
  // The request is spread first so that the built options replace its plain labels.
  return { ...request, id: randomUUID(), messageId, creatorId, createdAt, closedAt: null, options };
}

/** A poll as one person may see it. */
function toPoll(company: Company, conversation: Conversation, poll: StoredPoll, viewer: TeamUser): Poll {
  // The creator's id is taken out of the rest because the answer carries a reference with a name
  // instead.
  const { options, creatorId, closedAt, resultsVisibility, ...rest } = poll;
  // Counts people, not choices: someone who picked two options adds one to totalVoters and two to
  // totalVotes.
  const voters = new Set(options.flatMap(({ voterIds }) => [...voterIds]));
  const hasVoted = voters.has(viewer.id);
  // Closing a poll reveals its results whatever the setting. Until they are visible, each option
  // reports 0 votes and no voters, though viewers still see their own choice.
  const resultsVisible =
    closedAt !== null || resultsVisibility === "always" || (resultsVisibility === "after_vote" && hasVoted);
  const mayClose = creatorId === viewer.id || managesChannel(conversation, viewer);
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
function announcePoll(company: Company, conversation: Conversation, poll: StoredPoll): void {
  // Only the id is sent, because the poll looks different to each viewer and has to be read
  // through toPoll.
  tellMembers(company, conversation, { type: "conversation.poll.changed", pollId: poll.id });
}

function vote(
  company: Company,
  conversation: Conversation,
  poll: StoredPoll,
  voter: TeamUser,
  optionIds: string[],
): void {
  // Asks the same rule that the client was shown. It refuses on a closed poll, and on a second
  // vote where changes are not allowed.
  if (!toPoll(company, conversation, poll, voter).canVote) {
    throw new Refusal(
      409,
      "POLL_VOTE_CLOSED",
      "이 설문에는 더 이상 응답할 수 없습니다.",
      "This poll takes no more answers of yours.",
    );
  }
  const chosen = new Set(optionIds);
  const known = poll.options.filter(({ id }) => chosen.has(id));
  // Repeated ids have merged in the set, so a, a, b counts as two choices. If one of two chosen
  // ids belongs to no option, known has length 1 against a size of 2 and the vote is refused.
  if (known.length !== chosen.size || chosen.size > poll.maxSelections) {
    throw new Refusal(
      400,
      "POLL_SELECTION_INVALID",
      "이 설문에서 선택할 수 없는 응답입니다.",
      "This poll does not allow this selection.",
    );
  }
  // The new selection replaces the old one whole. This runs after both checks, so a refused vote
  // changes nothing.
  for (const { id, voterIds } of poll.options) {
    if (chosen.has(id)) voterIds.add(voter.id);
    else voterIds.delete(voter.id);
  }
  announcePoll(company, conversation, poll);
}

function closePoll(company: Company, conversation: Conversation, poll: StoredPoll): void {
  // A poll closed by hand still has its timer running. This keeps the first closing time and
  // avoids a second announcement.
  if (poll.closedAt) return;
  poll.closedAt = company.now();
  announcePoll(company, conversation, poll);
}

/** Closes a poll when its time is up. */
export function watchPoll(company: Company, conversation: Conversation, poll: StoredPoll): void {
  const { closesAt } = poll;
  if (!closesAt || poll.closedAt) return;
  company.inBackground(async () => {
    await company.pauseUntil(closesAt);
    closePoll(company, conversation, poll);
  });
}

function pollOf(call: Call<"conversationId" | "pollId">) {
  const { conversation } = placeOf(call);
  // Looks only among the polls of this conversation, so an id from another one does not match.
  return { conversation, poll: call.pick(pollsIn(conversation), "pollId") };
}

export const pollRoutes: readonly Route[] = [
  route("GET", "/conversations/:conversationId/polls", (call) => {
    const { conversation } = placeOf(call);
    const polls = pollsIn(conversation).map((poll) => toPoll(call.company, conversation, poll, call.user));
    return call.answer(PollList, { polls });
  }),
  route("POST", "/conversations/:conversationId/polls", async (call) => {
    const { company, user } = call;
    const { conversation } = placeOf(call);
    const request = await call.body(PollCreateRequest);
    // Stands before postMessage, so that someone who may not post leaves no message behind.
    checkMayPost(company, conversation, user);
    const message = postMessage(company, conversation, toAuthor(company, user.id), {
      text: request.question,
    });
    const poll = newPoll(request, user.id, message.id, message.createdAt);
    // Stored before it is announced, so that a client that asks for it on the news finds it.
    pollsIn(conversation).push(poll);
    watchPoll(company, conversation, poll);
    announcePoll(company, conversation, poll);
    return call.answer(PollCreated, {
      poll: toPoll(company, conversation, poll, user),
      message: toMessage(company, message, user),
    });
  }),
  route("PUT", "/conversations/:conversationId/polls/:pollId/vote", async (call) => {
    const { conversation, poll } = pollOf(call);
    // The body is awaited before vote begins. vote itself never waits, so no other request can
    // come between its check and its change.
    vote(call.company, conversation, poll, call.user, (await call.body(PollVoteRequest)).optionIds);
    return call.answer(Poll, toPoll(call.company, conversation, poll, call.user));
  }),
  route("POST", "/conversations/:conversationId/polls/:pollId/close", (call) => {
    const { conversation, poll } = pollOf(call);
    const { canClose } = toPoll(call.company, conversation, poll, call.user);
    // canClose is also false once a poll is closed. The second test lets a repeated close through,
    // which changes nothing and answers with the poll as it is.
    if (!canClose && poll.closedAt === null)
      throw forbidden(
        "설문을 만든 사람만 마감할 수 있습니다.",
        "Only whoever has created the poll may close it.",
      );
    closePoll(call.company, conversation, poll);
    return call.answer(Poll, toPoll(call.company, conversation, poll, call.user));
  }),
];
