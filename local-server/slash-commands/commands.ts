import type {
  SlashCommandExecution,
  SlashCommandInfo,
  SlashCommandResponse,
} from "../../src/contracts/slash-commands";
import type { Conversation, Seat } from "../conversation/conversation";
import type { Company, TeamUser } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";

/** What commands have answered a member. */
export const responsesOf = ownState((_: Seat): SlashCommandResponse[] => []);

export interface Invocation {
  company: Company;
  conversation: Conversation;
  seat: Seat;
  user: TeamUser;
  /** What stands behind the command, without spaces around it. */
  argument: string;
  invocationId: string;
  /** For the meeting that the command begins. */
  password: string | undefined;
}

export type Outcome = Partial<SlashCommandResponse>;

export interface Command {
  title: string;
  hint?: string;
  /** Runs only in channels. */
  inChannels?: true;
  /** Another tool's, which a team's administrators have added. */
  custom?: true;
  run(invocation: Invocation): Outcome | Promise<Outcome>;
}

/** By their triggers. Every subsystem adds its own. */
export const commandsIn = ownState((_: Company) => new Map<string, Command>());

export function suggestCommands(
  company: Company,
  conversation: Conversation,
  query: string,
): SlashCommandInfo[] {
  return [...commandsIn(company)]
    .filter(
      ([trigger, { inChannels }]) =>
        trigger.startsWith(query) && !(inChannels && conversation.kind === "direct"),
    )
    .map(([trigger, { title, hint = "", custom = false }]) => {
      return { trigger, title, description: "", autocompleteHint: hint, builtIn: !custom };
    });
}

/** Runs a command line; the answer says what the client is to do next. */
export async function runCommand(
  place: Pick<Invocation, "company" | "conversation" | "seat" | "user">,
  { command: line, clientInvocationId: invocationId, meetingPassword: password }: SlashCommandExecution,
): Promise<SlashCommandResponse> {
  const [, trigger = "", argument = ""] = /^\/(\S+)\s*([\s\S]*)$/.exec(line) ?? [];
  const command = commandsIn(place.company).get(trigger.toLowerCase());
  if (!command) throw new Refusal(404, "SLASH_COMMAND_NOT_FOUND", "There is no such command");
  const response: SlashCommandResponse = {
    invocationId,
    commandId: `command-${trigger}`,
    trigger,
    responseType: "ephemeral",
    text: "",
    createdAt: place.company.now(),
    ...(await command.run({ ...place, argument, invocationId, password })),
  };
  responsesOf(place.seat).push(response);
  return response;
}
