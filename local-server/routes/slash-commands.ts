/*
 * Suggests and runs slash commands in a conversation and lists their latest responses, at most 50.
 * Each handler goes through placeOf, which yields the conversation and the person's seat in it.
 * Responses are read from that seat, so they belong to one person in one conversation.
 */
import {
  SlashCommandExecution,
  SlashCommandResponse,
  SlashCommandResponseList,
  SlashCommandSuggestionList,
  SlashCommandSuggestionQuery,
} from "../../src/contracts/slash-commands";
import { type Call, type Route, route } from "../http/route";
import { conversationFor } from "../state/conversations";
import { runCommand, suggestCommands } from "../state/slash-commands";

function placeOf(call: Call<"conversationId">) {
  return conversationFor(call.company, call.param("conversationId"), call.user);
}

export const slashCommandRoutes: Route[] = [
  route("GET", "/conversations/:conversationId/slash-commands", (call) => {
    const { q } = call.query(SlashCommandSuggestionQuery);
    return call.answer(SlashCommandSuggestionList, {
      commands: suggestCommands(placeOf(call).conversation, q),
    });
  }),
  route("POST", "/conversations/:conversationId/slash-commands/execute", async (call) => {
    const { company, user } = call;
    const { command, clientInvocationId } = await call.body(SlashCommandExecution);
    const place = placeOf(call);
    // A repeated request must not run the command twice.
    const known = place.seat.responses.find(({ invocationId }) => invocationId === clientInvocationId);
    // This relies on runCommand keeping its response on the seat under clientInvocationId;
    // otherwise a retry finds nothing and runs again. A known response is returned as it stands,
    // even if the retry carries another command.
    const response = known ?? runCommand({ company, user, ...place }, command, clientInvocationId);
    return call.answer(SlashCommandResponse, response);
  }),
  route("GET", "/conversations/:conversationId/slash-command-responses", (call) =>
    call.answer(SlashCommandResponseList, { responses: placeOf(call).seat.responses.slice(-50) }),
  ),
];
