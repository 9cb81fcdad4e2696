import { closePoll, createPoll, listPolls, savePollVote } from "../../api/polls";
import { serverNow } from "../../api/server-clock";
import type { Poll, PollCreateRequest, PollVoteRequest } from "../../contracts/polls";
import type { Core } from "../../core/core";
import { receiveSent } from "../../core/messages/on-screen";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import type { KnownText } from "../../language/texts";
import { findNextPollReload, putPoll } from "./poll-list";
import { pollState } from "./poll-state";

/** Loads the polls of the open conversation; after a failure the known ones stay, and without any it tries again. */
export async function loadPolls(core: Core, failures = 0): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const guard = core.guards.latest("polls", "opening");
  try {
    const polls = await listPolls(conversation.id, guard.signal);
    guard.apply(() => pollState.patch(core, { list: polls }));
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

/** Runs a request while its poll shows as busy. A failure shows above the composer and where the poll stands. */
async function changePoll(
  core: Core,
  busyId: string,
  failure: KnownText,
  request: () => Promise<Poll>,
): Promise<void> {
  pollState.patch(core, { busyId });
  core.clearError();
  try {
    showPoll(core, await request());
  } catch (error) {
    core.fail(failure);
    throw error;
  } finally {
    pollState.patch(core, (now) => (now.busyId === busyId ? { busyId: undefined } : {}));
  }
}

/** Posts a poll where it was begun, wherever its writer has gone meanwhile; a failure is for the dialog to show. */
export async function submitPoll(
  core: Core,
  conversationId: string,
  request: PollCreateRequest,
): Promise<void> {
  core.clearError();
  const { poll, message } = await createPoll(conversationId, request);
  showPoll(core, poll);
  receiveSent(core, conversationId, message);
}

export function voteInPoll(
  core: Core,
  { id, conversationId }: Poll,
  { optionIds }: PollVoteRequest,
): Promise<void> {
  return changePoll(core, id, "설문 응답을 저장하지 못했습니다.", () =>
    savePollVote(conversationId, id, optionIds),
  );
}

export function closeConversationPoll(core: Core, { id, conversationId }: Poll): Promise<void> {
  return changePoll(core, id, "설문조사를 마감하지 못했습니다.", () => closePoll(conversationId, id));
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
