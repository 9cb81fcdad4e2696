/*
 * Runs posting, voting, loading and the poll clock against a test core, with the server's
 * functions replaced by mocks. The tests follow answers that fail, get lost or arrive in the wrong
 * order, and check what is left in the poll list, the busy ids and the error shown. Mocked answers
 * given once are used up first, so their order is the order of the requests.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import * as api from "../../api/polls";
import { Making } from "../../api/unanswered";
import type { Poll, PollCreateRequest } from "../../contracts/polls";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { aChannel, aMessage, aPoll, createTestCore } from "../../core/test-core";
import { pollState } from "./poll-state";
import { loadPolls, type PostedPoll, startPollClock, submitPoll, voteInPoll } from "./polls";

// Vitest lifts this above the imports, so polls.ts gets the mocked functions too. Without a
// factory each of them returns undefined until a test gives it an answer.
vi.mock("../../api/polls");

const server = vi.mocked(api);
const request: PollCreateRequest = {
  question: "점심?",
  kind: "single",
  options: ["김밥", "국수"],
  maxSelections: 1,
  anonymous: false,
  allowVoteChange: true,
  resultsVisibility: "always",
  closesAt: null,
};
let core: Core;

beforeEach(() => {
  // General starts at sequence 1, so that a posted second message can be seen to raise it.
  core = createTestCore({ channels: [aChannel("general", { lastSequence: 1 }), aChannel("random")] });
});

afterEach(() => {
  core.guards.stop();
  // Ends faked timers and a moved clock alike, so neither reaches the next test.
  vi.useRealTimers();
  // Also drops answers that were queued for one call but not used.
  vi.resetAllMocks();
  vi.unstubAllGlobals();
});

test("a poll is posted where it was begun, even when its writer has gone elsewhere", async () => {
  server.createPoll.mockResolvedValue({ poll: aPoll("p", { messageId: "m2" }), message: aMessage(2) });
  // The poll goes to general while random is open, so neither the list nor the timeline on the
  // screen may take it in.
  navigate(core, "/channels/random");
  await submitPoll(core, "general", request, new Making());
  expect(server.createPoll).toHaveBeenCalledWith("general", request);
  expect([pollState.get(core).list, core.state.timeline.messages]).toEqual([[], []]);

  navigate(core, "/channels/general");
  // Whoever has read far up sees it all the same.
  core.scroll.stopFollowing();
  // A new Making makes this a separate poll rather than another try at the first.
  await submitPoll(core, "general", request, new Making());
  expect(core.scroll.isFollowing).toBe(true);
  const { timeline, team } = core.state;
  expect([pollState.get(core).list[0]?.id, timeline.messages[0]?.id]).toEqual(["p", "m2"]);
  expect(team.bootstrap.channels[0]?.lastSequence).toBe(2);
});

test("a refusal reaches the poll's dialog or its card", async () => {
  server.createPoll.mockRejectedValue(new Error("refused"));
  await expect(submitPoll(core, "general", request, new Making())).rejects.toThrow("refused");
  server.savePollVote.mockRejectedValue(new Error("refused"));
  const vote = voteInPoll(core, aPoll("p"), { optionIds: ["a"] });
  const other = voteInPoll(core, aPoll("other"), { optionIds: ["a"] });
  // Both votes are marked before either answer arrives, so polls are busy independently of one
  // another.
  expect(pollState.get(core).busyIds).toEqual(["p", "other"]);
  await expect(vote).rejects.toThrow("refused");
  await expect(other).rejects.toThrow("refused");
  expect(pollState.get(core).busyIds).toEqual([]);
  expect(core.state.feedback.error).toBe("설문 응답을 저장하지 못했습니다.");

  // Whoever has gone on hears of it from the card, and not twice.
  const lateVote = voteInPoll(core, aPoll("p"), { optionIds: ["a"] });
  navigate(core, "/channels/random");
  await expect(lateVote).rejects.toThrow("refused");
  expect(core.state.feedback.error).toBeUndefined();
});

// Neither the failed post nor the failed look at the list tells whether the poll exists. The
// second submit finds it in the list and takes it as posted, which is why createPoll stays at one
// call.
test("a poll whose answer was lost is posted once, also by a device that has slept over a weekend", async () => {
  const posted = aPoll("p", {
    question: request.question,
    options: request.options.map((label, position) => ({
      id: label,
      label,
      position,
      voteCount: 0,
      selectedByMe: false,
    })),
    creator: { id: "user", displayName: "김서연" },
    createdAt: new Date().toISOString(),
  });
  // A TypeError is what fetch throws when no answer comes, unlike a refusal by the server.
  const cut = new TypeError("Failed to fetch");
  server.createPoll.mockRejectedValue(cut);
  server.listPolls.mockRejectedValueOnce(cut).mockResolvedValue([posted]);
  const posting = new Making<PostedPoll>();
  await expect(submitPoll(core, "general", request, posting)).rejects.toThrow();
  // Without fake timers this moves only the date, so promises and timers run on as usual.
  vi.setSystemTime(Date.now() + 3 * 86_400_000);
  await submitPoll(core, "general", request, posting);
  expect([server.createPoll.mock.calls.length, pollState.get(core).list]).toEqual([1, [posted]]);

  // One that shows the voters' names is not the one that hides them.
  server.listPolls.mockRejectedValueOnce(cut);
  // This leaves the posting open again, with its outcome unknown, before the poll is changed.
  await expect(submitPoll(core, "general", request, posting)).rejects.toThrow();
  // The list still holds the poll with the same question and options. Only anonymous differs, and
  // that must be enough to post anew.
  const changed = { ...request, anonymous: true };
  server.createPoll.mockResolvedValue({ poll: aPoll("q", { anonymous: true }), message: aMessage(2) });
  await submitPoll(core, "general", changed, posting);
  expect(server.createPoll).toHaveBeenLastCalledWith("general", changed);
});

// The vote's answer is lost in both cases, and the list decides: the vote resolves if the option
// is selected there and is reported as unsaved if not.
test.each([true, false])("a vote without an answer counts if the server has it: %j", async (selectedByMe) => {
  const options = [{ id: "a", label: "김밥", position: 0, voteCount: 1, selectedByMe }];
  server.savePollVote.mockRejectedValue(new TypeError("Failed to fetch"));
  server.listPolls.mockResolvedValue([aPoll("p", { options })]);
  const vote = voteInPoll(core, aPoll("p"), { optionIds: ["a"] });
  await (selectedByMe ? vote : expect(vote).rejects.toThrow());
  expect(core.state.feedback.error).toBe(selectedByMe ? undefined : "설문 응답을 저장하지 못했습니다.");
});

// The first look at the list fails too, so the error stands. A list without the vote leaves it,
// and only one that shows the vote clears it.
test("a vote is called unsaved until the line is back and shows that the server has it", async () => {
  const options = [{ id: "a", label: "김밥", position: 0, voteCount: 1, selectedByMe: true }];
  server.savePollVote.mockRejectedValue(new TypeError("Failed to fetch"));
  server.listPolls.mockRejectedValueOnce(new TypeError("Failed to fetch"));
  await expect(voteInPoll(core, aPoll("p"), { optionIds: ["a"] })).rejects.toThrow();
  const errors = [core.state.feedback.error];
  for (const list of [[aPoll("p")], [aPoll("p", { options })]]) {
    server.listPolls.mockResolvedValue(list);
    await loadPolls(core);
    errors.push(core.state.feedback.error);
  }
  const failure = "설문 응답을 저장하지 못했습니다.";
  expect(errors).toEqual([failure, failure, undefined]);
});

test("a vote stays where an older list of the polls comes after its answer", async () => {
  const voted = aPoll("p", { totalVoters: 1 });
  // The promise below runs its function at once, so the real resolver is in place before loadPolls
  // is called. Until then this empty one satisfies the type.
  let answer = (_: Poll[]) => {};
  server.listPolls
    .mockReturnValueOnce(
      new Promise((resolve) => {
        answer = resolve;
      }),
    )
    .mockResolvedValue([voted]);
  server.savePollVote.mockResolvedValue(voted);
  const loading = loadPolls(core);
  await voteInPoll(core, aPoll("p"), { optionIds: ["a"] });
  // The list asked for before the vote arrives last, still without it; taking it as it is would
  // undo the vote on the screen.
  answer([aPoll("p")]);
  await loading;
  expect(pollState.get(core).list).toEqual([voted]);
});

test("an answer to a vote that comes late takes no later vote away", async () => {
  const voted = aPoll("p", { totalVoters: 1 });
  const newest = aPoll("p", { totalVoters: 2 });
  server.listPolls.mockResolvedValue([newest]);
  // The list is loaded while the vote is still unanswered, so the newer poll is already in place
  // when the older answer returns.
  server.savePollVote.mockImplementation(async () => {
    await loadPolls(core);
    return voted;
  });
  await voteInPoll(core, aPoll("p"), { optionIds: ["a"] });
  // The newest poll may come back only after voteInPoll has resolved, so this waits for it.
  await vi.waitFor(() => expect(pollState.get(core).list).toEqual([newest]));
});

test("polls whose first request failed come by themselves while their conversation is open", async () => {
  vi.useFakeTimers();
  server.listPolls.mockRejectedValueOnce(new Error("cut off")).mockResolvedValue([aPoll("p")]);
  await loadPolls(core);
  expect(pollState.get(core).list).toEqual([]);
  // This test starts no poll clock; the one retry comes from the failed load itself, and a success
  // ends it, as the two calls show.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(pollState.get(core).list).toHaveLength(1);
  expect(server.listPolls).toHaveBeenCalledTimes(2);
});

test("a poll that the server leaves open is asked for ever more seldom, also while requests fail", async () => {
  vi.useFakeTimers({ now: Date.parse("2026-03-02T01:00:00Z") });
  const late = aPoll("p", { closesAt: "2026-03-02T01:00:10Z" });
  // Each answer is a fresh copy, as it would be from a server, not the same object again.
  server.listPolls.mockImplementation(async () => [{ ...late }]);
  const stop = startPollClock(core);
  await loadPolls(core);
  const countAfter = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    // The first load does not count.
    return server.listPolls.mock.calls.length - 1;
  };
  // Closing in 10 seconds plus a margin of 250 ms means nothing at 10,249, a request one
  // millisecond later and the next after 2000.
  expect([await countAfter(10_249), await countAfter(1), await countAfter(2000)]).toEqual([0, 1, 2]);
  server.listPolls.mockRejectedValueOnce(new Error("offline"));
  // The failed request counts as an attempt, so the pauses go on to 4 and 8 seconds. In the
  // following minute those of 16 and 32 fit, which gives two more.
  expect([await countAfter(4000), await countAfter(8000), await countAfter(60_000)]).toEqual([3, 4, 6]);

  server.listPolls.mockResolvedValue([{ ...late, closedAt: "2026-03-02T01:01:30Z" }]);
  // The pause of 64 seconds ends within this minute. The poll then comes back closed, and a whole
  // hour brings no further request.
  expect([await countAfter(60_000), await countAfter(3_600_000)]).toEqual([7, 7]);
  stop();
});
