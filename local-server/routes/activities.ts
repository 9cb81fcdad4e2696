/*
 * Serves the polls of a conversation and a fixed, empty answer for the drawing quiz. The handlers
 * find the conversation through the user who asks, then leave the rules of voting, closing and
 * showing to the poll functions of the state. They answer with the poll as that user sees it after
 * the change.
 */
import { DrawingQuizState } from "../../src/contracts/drawing-quiz";
import { Poll, PollCreated, PollCreateRequest, PollList, PollVoteRequest } from "../../src/contracts/polls";
import { forbidden, found } from "../errors";
import { type Call, type Route, route } from "../http/route";
import { conversationFor } from "../state/conversations";
import { postMessage, toMessage } from "../state/messages";
import { toAuthor } from "../state/people";
import { announcePoll, closePoll, newPoll, toPoll, vote, watchPoll } from "../state/polls";

function conversationOf(call: Call<"conversationId">) {
  return conversationFor(call.company, call.param("conversationId"), call.user).conversation;
}

function pollOf(call: Call<"conversationId" | "pollId">) {
  // The conversation is looked up first, and the poll only within it, so a poll id alone does not
  // reach a poll elsewhere.
  const conversation = conversationOf(call);
  const poll = found(
    conversation.polls.find(({ id }) => id === call.param("pollId")),
    "Poll",
  );
  return { conversation, poll };
}

export const activityRoutes: Route[] = [
  route("GET", "/conversations/:conversationId/polls", (call) => {
    const conversation = conversationOf(call);
    const polls = conversation.polls.map((poll) => toPoll(call.company, conversation, poll, call.user));
    return call.answer(PollList, { polls });
  }),
  route("POST", "/conversations/:conversationId/polls", async (call) => {
    const { company, user } = call;
    const conversation = conversationOf(call);
    const request = await call.body(PollCreateRequest);
    // The message comes first because the poll stores its id and its time.
    const message = postMessage(company, conversation, toAuthor(company, user.id), {
      text: request.question,
    });
    const poll = newPoll(request, user.id, message.id, message.createdAt);
    // The poll must be in the list before members hear of it, or a client that reads the list at
    // once would miss it.
    conversation.polls.push(poll);
    watchPoll(company, conversation, poll);
    announcePoll(company, conversation, poll);
    return call.answer(PollCreated, {
      poll: toPoll(company, conversation, poll, user),
      message: toMessage(company, message, user),
    });
  }),
  route("PUT", "/conversations/:conversationId/polls/:pollId/vote", async (call) => {
    const { conversation, poll } = pollOf(call);
    // The body is read before vote is called, so a body that fails to parse leaves the votes as
    // they were.
    vote(call.company, conversation, poll, call.user, (await call.body(PollVoteRequest)).optionIds);
    return call.answer(Poll, toPoll(call.company, conversation, poll, call.user));
  }),
  route("POST", "/conversations/:conversationId/polls/:pollId/close", (call) => {
    const { conversation, poll } = pollOf(call);
    const { canClose } = toPoll(call.company, conversation, poll, call.user);
    // For a closed poll canClose is not asked for, so anyone who can reach it gets the closed poll
    // back instead of a refusal.
    if (!canClose && poll.closedAt === null) throw forbidden("Only its creator may close the poll");
    closePoll(call.company, conversation, poll);
    return call.answer(Poll, toPoll(call.company, conversation, poll, call.user));
  }),
  // Nobody can start a quiz here yet, so none ever runs.
  route("GET", "/conversations/:conversationId/drawing-quiz", (call) =>
    call.answer(DrawingQuizState, { game: null, leaderboard: [] }),
  ),
];
