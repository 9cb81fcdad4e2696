/*
 * Plays the games through the client's own API functions against a local server that is created
 * anew for each test. The first test runs every kind of mini-game and reads the posted message
 * back with the client's parsers. The second follows one quiz from countdown to solution, and
 * visitAs switches from the person who draws to one who guesses, so its steps depend on their
 * order.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { listChannelMembers } from "../../src/api/conversations";
import * as quiz from "../../src/api/drawing-quiz";
import { listMessages } from "../../src/api/messages";
import { runMiniGame } from "../../src/api/mini-games";
import { MiniGameKind } from "../../src/contracts/mini-games";
import { LadderPlan, traceLadder } from "../../src/games/mini-games/reveal/ladder";
import { parseFortuneCookieResult, parseMiniGameResult } from "../../src/games/results/result-messages";
import { createLocalServer, type LocalServer } from "../server";
import { visitAs } from "../visit";

let server: LocalServer;

beforeEach(async () => {
  server = await createLocalServer();
});

afterEach(async () => {
  vi.unstubAllGlobals();
  await server.close();
  // Faults are read after the server has closed, so those that arise during shutdown count too.
  // One fault fails a test whose own expectations all held.
  expect(server.faults).toEqual([]);
});

test("posts what every game came to, so that clients can read it back", async () => {
  visitAs(server, "김서연");
  const participantUserIds = (await listChannelMembers("product")).map(({ user }) => user.id);
  const namesOf = (people: { displayName: string }[]) => people.map(({ displayName }) => displayName);
  for (const kind of MiniGameKind.options) {
    // One request serves all kinds, since drawLots reads only the count that a kind needs.
    const request = { kind, participantUserIds, winnerCount: 3, teamCount: 4 };
    const result = await runMiniGame("product", request);
    // The newest message is the result because the route posts it before it answers.
    const text = (await listMessages("product", "channel")).at(-1)?.text ?? "";
    if (kind === "fortune_cookie") {
      expect(parseFortuneCookieResult(text)).toEqual(result.fortune);
      continue;
    }
    const { winners, order, teams, participants } = result;
    // A false condition spreads to nothing, so each kind is compared only by the fields that its
    // message carries.
    expect(parseMiniGameResult(text)).toMatchObject({
      kind,
      ...(kind === "team_split" && {
        teams: teams.map(({ name, members }) => ({ name, members: namesOf(members) })),
      }),
      ...(kind === "order_picker" && { order: namesOf(order) }),
      ...(winners.length > 0 && { winners: namesOf(winners), participants: namesOf(participants) }),
    });
    if (!result.ladder) continue;
    const { ladder } = result;
    const plan = new LadderPlan(participants.length, ladder.rowCount);
    // Follows the rungs as a client would. A winner starts at the lane given by their place in the
    // request, which the server keeps as the order of participants, and must arrive at the winning
    // lane at the same index.
    const ends = winners.map(({ id }) => traceLadder(plan, ladder, participantUserIds.indexOf(id)).lane);
    expect(ends).toEqual(ladder.winningLanes);
  }
});

test("keeps the word of a drawing quiz from those who guess it", async () => {
  visitAs(server, "김서연");
  const { game } = await quiz.startDrawingQuiz("general", { answer: "Ice Cream", hint: "" });
  const id = game?.id ?? "";
  expect(game).toMatchObject({ status: "countdown", answer: "Ice Cream" });
  // A quiz blocks a second one from its countdown on, not just once guessing has begun.
  await expect(quiz.startDrawingQuiz("general", { answer: "x", hint: "" })).rejects.toMatchObject({
    status: 409,
  });
  // Brings the quiz from countdown to active without a wait. The refusal that follows is about who
  // guesses: the starter knows the word.
  server.switches.act({ person: "김서연", does: "hurryQuiz", conversation: "general" });
  await expect(quiz.submitDrawingQuizGuess("general", id, "Ice Cream")).rejects.toMatchObject({
    status: 403,
  });

  visitAs(server, "박민준");
  expect((await quiz.getDrawingQuiz("general")).game).toMatchObject({ status: "active", answer: null });
  await expect(quiz.updateDrawingQuizCanvas("general", id, [])).rejects.toMatchObject({ status: 403 });
  // Even a wrong guess makes somebody a participant, hence the joining time, while the word stays
  // hidden.
  expect(await quiz.submitDrawingQuizGuess("general", id, "snow")).toMatchObject({
    correct: false,
    game: { answer: null, participantJoinedAt: expect.any(String) },
  });
  // "icecream" counts as "Ice Cream", so neither case nor the space matters here. Solving also
  // reveals the word to the guesser.
  expect(await quiz.submitDrawingQuizGuess("general", id, "icecream")).toMatchObject({
    correct: true,
    game: { status: "solved", answer: "Ice Cream", winner: { displayName: "박민준" } },
    leaderboard: [{ wins: 1, user: { displayName: "박민준" } }],
  });
  const last = (await listMessages("general", "channel")).at(-1);
  expect(last).toMatchObject({ systemEvent: "drawing_quiz_winner", author: { displayName: "박민준" } });
});
