import { closePoll, createPoll, listPolls, savePollVote } from "../../api/polls";
import { serverNow } from "../../api/server-clock";
import { doOnce, justMadeMs, type Making } from "../../api/unanswered";
import type { Message } from "../../contracts/messages";
import type { Poll, PollCreateRequest, PollVoteRequest } from "../../contracts/polls";
import type { Core } from "../../core/core";
import { forgetFailureOnce } from "../../core/forget-failure";
import { receiveSent } from "../../core/messages/on-screen";
import { followLatest } from "../../core/messages/open";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import type { KnownText } from "../../language/texts";
import { findNextPollReload, putPoll } from "./poll-list";
import { pollState } from "./poll-state";
import { isFulfilled, isSameChoice, type PollWish } from "./poll-vote";

/** Loads the polls of the open conversation; after a failure the known ones stay, and without any it tries again. */
export async function loadPolls(core: Core, failures = 0): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const guard = core.guards.latest("polls", "opening");
  const before = pollState.get(core).list;
  try {
    const polls = await listPolls(conversation.id, guard.signal);
    guard.apply(() => {
      // A vote or a poll of the person's own that came meanwhile may be missing in the answer.
      if (pollState.get(core).list !== before) void loadPolls(core);
      else pollState.patch(core, { list: polls });
    });
  } catch {
    // Until they are here nobody can vote. Known ones are loaded again with the next change of a poll.
    guard.retry(() => {
      if (pollState.get(core).list.length === 0) void loadPolls(core, failures + 1);
    }, failures);
  }
}

/** Loads the polls in a moment, once for all votes until then. */
export function refreshPolls(core: Core): Promise<void> {
  return pollState.get(core).refresh.soon(() => loadPolls(core));
}

/** Puts a poll in the place of its older copy. */
function showPoll(core: Core, poll: Poll): void {
  if (!isOpenConversation(core.state.view, poll.conversationId)) return;
  pollState.patch(core, ({ list }) => ({ list: putPoll(list, poll) }));
}

/**
 * Runs a request while its poll shows as busy. A failure shows above the composer and where the poll stands; whoever has left
 * the conversation by then hears of it once, as the poll tells it late.
 */
async function changePoll(
  core: Core,
  { id, conversationId }: Poll,
  wish: PollWish,
  { success, failure }: Record<"success" | "failure", KnownText>,
  request: () => Promise<Poll>,
): Promise<void> {
  pollState.patch(core, ({ busyIds }) => ({ busyIds: [...busyIds, id] }));
  core.clearError();
  const before = pollState.get(core).list;
  try {
    // The server knows what has become of a poll whose answer was lost.
    const find = async () =>
      (await listPolls(conversationId)).find((poll) => poll.id === id && isFulfilled(poll, wish));
    const poll = await doOnce(request, find);
    // A list that has come before this answer may know of later votes.
    const isOvertaken = pollState.get(core).list !== before;
    showPoll(core, poll);
    core.speak(core.t(success));
    if (isOvertaken && isOpenConversation(core.state.view, conversationId)) void loadPolls(core);
  } catch (error) {
    if (isOpenConversation(core.state.view, conversationId)) {
      core.fail(failure);
      const isDone = () => pollState.get(core).list.some((poll) => poll.id === id && isFulfilled(poll, wish));
      forgetFailureOnce(core, isDone, pollState.store(core));
    }
    throw error;
  } finally {
    pollState.patch(core, ({ busyIds }) => ({ busyIds: busyIds.filter((one) => one !== id) }));
  }
}

/** What nobody can change about a poll once it is posted, besides its options and its end. */
const settings = [
  "question",
  "kind",
  "maxSelections",
  "anonymous",
  "allowVoteChange",
  "resultsVisibility",
] as const;

/** Whether two polls are to end alike: "in an hour" is a little later with each try. */
function endsAlike(one: string | null, other: string | null): boolean {
  if (one === null || other === null) return one === other;
  return Math.abs(Date.parse(one) - Date.parse(other)) < justMadeMs;
}

/** A poll that was posted; its message comes by itself where the answer was lost. */
export interface PostedPoll {
  poll: Poll;
  message?: Message;
}

/**
 * Posts a poll where it was begun, wherever its writer has gone meanwhile, and once, however often they have to try; a
 * failure is for the dialog to show.
 */
export async function submitPoll(
  core: Core,
  conversationId: string,
  request: PollCreateRequest,
  posting: Making<PostedPoll>,
): Promise<void> {
  core.clearError();
  const isWanted = (poll: Poll) =>
    core.isMe(poll.creator) &&
    posting.mayHaveMade(poll) &&
    settings.every((name) => poll[name] === request[name]) &&
    endsAlike(poll.closesAt, request.closesAt) &&
    isSameChoice(
      poll.options.map(({ label }) => label),
      request.options,
    );
  const find = async () => {
    const poll = (await listPolls(conversationId)).find(isWanted);
    return poll && { poll };
  };
  const earlier = await posting.findEarlier();
  const { poll, message }: PostedPoll =
    earlier && isWanted(earlier.poll)
      ? earlier
      : await posting.make(() => createPoll(conversationId, request), find);
  showPoll(core, poll);
  if (message) receiveSent(core, conversationId, message);
  followLatest(core, conversationId);
}

export function voteInPoll(core: Core, poll: Poll, { optionIds }: PollVoteRequest): Promise<void> {
  const texts = { success: "응답을 저장했습니다.", failure: "설문 응답을 저장하지 못했습니다." } as const;
  return changePoll(core, poll, optionIds, texts, () =>
    savePollVote(poll.conversationId, poll.id, optionIds),
  );
}

export function closeConversationPoll(core: Core, poll: Poll): Promise<void> {
  const texts = {
    success: "설문조사를 마감했습니다.",
    failure: "설문조사를 마감하지 못했습니다.",
  } as const;
  return changePoll(core, poll, "closed", texts, () => closePoll(poll.conversationId, poll.id));
}

/** Loads the polls again whenever one of them has closed: only the server knows what its result shows. */
export function startPollClock(core: Core): () => void {
  const guard = core.guards.workspace();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let attempts = 0;

  function schedule(): void {
    clearTimeout(timer);
    const next = findNextPollReload(pollState.get(core).list, serverNow(), attempts);
    if (!next?.isOverdue) attempts = 0;
    if (next !== undefined) timer = setTimeout(() => void reload(), next.delay);
  }

  async function reload(): Promise<void> {
    attempts++;
    await loadPolls(core);
    guard.apply(schedule);
  }

  const stopWatching = pollState.watch(core, ({ list }) => list, schedule);
  return () => {
    stopWatching();
    clearTimeout(timer);
  };
}
