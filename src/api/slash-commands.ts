import {
  type SlashCommandExecution,
  SlashCommandResponse,
  SlashCommandResponseList,
  SlashCommandSuggestionList,
} from "../contracts/slash-commands";
import { get, post, url } from "./request";

export const listSlashCommandSuggestions = async (
  conversationId: string,
  typed: string,
  signal?: AbortSignal,
) => {
  const path = url`/api/v1/conversations/${conversationId}/slash-commands`;
  return (await get(SlashCommandSuggestionList, path, { query: { q: typed }, signal })).commands;
};

/** Runs a command line; the response names the `clientInvocationId` that it belongs to. */
export const executeConversationSlashCommand = (
  conversationId: string,
  execution: SlashCommandExecution,
  signal?: AbortSignal,
) =>
  post(SlashCommandResponse, url`/api/v1/conversations/${conversationId}/slash-commands/execute`, execution, {
    signal,
  });

/** Lists the responses that the server still shows to the person. */
export const listSlashCommandResponses = async (conversationId: string) => {
  const path = url`/api/v1/conversations/${conversationId}/slash-command-responses`;
  return (await get(SlashCommandResponseList, path)).responses;
};
