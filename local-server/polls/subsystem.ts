/*
 * Joins the routes and the seed of polls and, at the start, registers a slash command that answers
 * with openPoll.
 */
import type { Subsystem } from "../core/subsystem";
import { commandsIn } from "../slash-commands/commands";
import { pollRoutes } from "./polls";
import { seedPolls } from "./seed";

/** Polls in conversations. */
export const polls: Subsystem = {
  routes: pollRoutes,
  seed: seedPolls,
  start(company) {
    commandsIn(company).set("poll", { title: "투표 만들기", run: () => ({ openPoll: true }) });
  },
};
