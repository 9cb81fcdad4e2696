import { closePoll, createPoll, listPolls, savePollVote } from "../../api/polls";
import type { Poll, PollCreateRequest, PollVoteRequest } from "../../contracts/polls";
import type { Core } from "../../core/core";
import { receiveSent } from "../../core/messages/receive";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import { watch } from "../../core/watch";
import { findNextPollReload, putPoll } from "./poll-list";

/** Loads the polls of the open conversation; after a failure the known ones stay. */
export async function loadPolls(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const guard = core.guards.latest("polls", "opening");
  try {
    const polls = await listPolls(conversation.id, guard.signal);
    guard.apply(() => core.patch("conversation", { polls }));
  } catch {
    // The next change of a poll loads them again.
  }
}

/** Puts a poll in the place of its older copy. */
function showPoll(core: Core, poll: Poll): void {
  if (!isOpenConversation(core.state.view, poll.conversationId)) return;
  core.patch("conversation", ({ polls }) => ({ polls: putPoll(polls, poll) }));
}

/** Runs a request while its poll shows as busy. A failure shows above the composer and where the poll stands. */
async function changePoll(
  core: Core,
  busyPoll: string,
  failure: string,
  request: () => Promise<void>,
): Promise<void> {
  core.patch("conversation", { busyPoll });
  core.clearError();
  try {
    await request();
  } catch (error) {
    core.fail(failure);
    throw error;
  } finally {
    core.patch("conversation", (now) => (now.busyPoll === busyPoll ? { busyPoll: undefined } : {}));
  }
}

/** Posts the poll of the open poll composer in the conversation that the composer was opened for. */
export async function submitPoll(core: Core, request: PollCreateRequest): Promise<void> {
  const conversationId = core.state.overlays.pollComposer;
  if (conversationId === undefined) return;
  await changePoll(core, "create", "설문조사를 게시하지 못했습니다.", async () => {
    const { poll, message } = await createPoll(conversationId, request);
    showPoll(core, poll);
    receiveSent(core, conversationId, message);
    core.patch("overlays", { pollComposer: undefined });
  });
}

export function voteInPoll(
  core: Core,
  { id, conversationId }: Poll,
  { optionIds }: PollVoteRequest,
): Promise<void> {
  return changePoll(core, id, "설문 응답을 저장하지 못했습니다.", async () =>
    showPoll(core, await savePollVote(conversationId, id, optionIds)),
  );
}

export function closeConversationPoll(core: Core, { id, conversationId }: Poll): Promise<void> {
  return changePoll(core, id, "설문조사를 마감하지 못했습니다.", async () =>
    showPoll(core, await closePoll(conversationId, id)),
  );
}

/** Loads the polls again whenever one of them has closed: only the server knows what its result shows. */
export function startPollClock(core: Core): () => void {
  const guard = core.guards.workspace();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let attempts = 0;

  function schedule(): void {
    clearTimeout(timer);
    const next = findNextPollReload(core.state.conversation.polls, Date.now(), attempts);
    if (!next?.isOverdue) attempts = 0;
    if (next !== undefined) timer = setTimeout(() => void reload(), next.delay);
  }

  async function reload(): Promise<void> {
    attempts++;
    await loadPolls(core);
    guard.apply(schedule);
  }

  const stopWatching = watch(core, ({ conversation }) => conversation.polls, schedule);
  return () => {
    stopWatching();
    clearTimeout(timer);
  };
}
