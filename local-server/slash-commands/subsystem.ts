/*
 * Fills a company's command map with the built-in commands and serves three routes under a
 * conversation: suggestions for a typed prefix, execution, and earlier answers. Execution and the
 * list of answers work on the same per-seat response list, to which `runCommand` appends. A member
 * therefore gets back what was answered in their own seat, not what others in the conversation
 * ran.
 */
import {
  SlashCommandExecution,
  SlashCommandResponse,
  SlashCommandResponseList,
  SlashCommandSuggestionList,
  SlashCommandSuggestionQuery,
} from "../../src/contracts/slash-commands";
import { placeOf } from "../conversation/conversation";
import { route } from "../core/route";
import type { Subsystem } from "../core/subsystem";
import { builtInCommands } from "./built-in";
import { commandsIn, responsesOf, runCommand, suggestCommands } from "./commands";

/** Commands that people write into the composer. */
export const slashCommands: Subsystem = {
  // Triggers have to be lower case, because `runCommand` lowers what was typed before it looks it
  // up.
  start(company) {
    for (const [trigger, command] of Object.entries(builtInCommands))
      commandsIn(company).set(trigger, command);
  },
  routes: [
    route("GET", "/conversations/:conversationId/slash-commands", (call) => {
      const { q } = call.query(SlashCommandSuggestionQuery);
      return call.answer(SlashCommandSuggestionList, {
        commands: suggestCommands(call.company, placeOf(call).conversation, q),
      });
    }),
    route("POST", "/conversations/:conversationId/slash-commands/execute", async (call) => {
      const { company, user } = call;
      const execution = await call.body(SlashCommandExecution);
      const place = placeOf(call);
      // A repeated request must not run the command twice, but a meeting's comes again with its password.
      const known = responsesOf(place.seat).find(
        ({ invocationId }) =>
          invocationId === execution.clientInvocationId && execution.meetingPassword === undefined,
      );
      // A known answer goes back as it was stored; only a fresh run appends to the seat's list.
      const response = known ?? (await runCommand({ company, user, ...place }, execution));
      return call.answer(SlashCommandResponse, response);
    }),
    route("GET", "/conversations/:conversationId/slash-command-responses", (call) => {
      const shown = responsesOf(placeOf(call).seat).filter(
        ({ responseType, text }) => responseType === "ephemeral" && text,
      );
      // New answers are appended, so this keeps the latest 50, oldest first: of 60, the first 10
      // drop out.
      return call.answer(SlashCommandResponseList, { responses: shown.slice(-50) });
    }),
  ],
};
