/*
 * Lets workspace administrators add slash commands that are answered by an outside tool. A command
 * is held in two places: the list from customIn has the full record for the console, and the map
 * from commandsIn has the entry that the composer runs. Creating, changing and deleting must
 * therefore touch both. Running a command leads from the map entry to ask, which posts the
 * invocation to the tool and turns its reply into an outcome.
 */
import { randomBytes, randomUUID } from "node:crypto";
import {
  SlashCommand,
  SlashCommandCreate,
  SlashCommandCreated,
  SlashCommandPage,
  SlashCommandUpdate,
} from "../../../src/contracts/console/slash-commands";
import { SlashCommandReply } from "../../../src/contracts/slash-commands";
import type { Company } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { type Call, type Route, route } from "../../core/route";
import { nameOf } from "../../people/people";
import { say } from "../../slash-commands/built-in";
import { commandsIn, type Invocation, type Outcome } from "../../slash-commands/commands";
import { integrationSettings } from "../policies";
import { checkAddress } from "./addresses";

/**
 * One list for the whole company, latest first.
 */
const customIn = ownState((_: Company): SlashCommand[] => []);

/** Lets the outside tool answer. */
async function ask(command: SlashCommand, invocation: Invocation): Promise<Outcome> {
  const { company, user, conversation, argument } = invocation;
  const team = company.team(user.teamId);
  // Both switches must be on: the command's own and that of the team of the person using it. They
  // are read at each run, so switching off works at once.
  if (!command.enabled || !integrationSettings.of(team).enableSlashCommands) {
    throw new Refusal(409, "SLASH_COMMAND_DISABLED", "This command is switched off");
  }
  const body = new URLSearchParams({
    command: `/${command.trigger}`,
    text: argument,
    user_id: user.id,
    user_name: nameOf(company, user.id),
    channel_id: conversation.id,
  });
  // The catch stands after the parsing, so a failed connection, a body that isn't JSON and a reply
  // of the wrong shape all end in the same 502. The HTTP status isn't looked at.
  const { response_type, text } = await fetch(command.requestUrl, { method: "POST", body })
    .then(async (answer) => SlashCommandReply.parse(await answer.json()))
    .catch(() => {
      throw new Refusal(502, "SLASH_COMMAND_UNAVAILABLE", "The tool behind this command gives no answer");
    });
  // Reached only after a usable reply, so failed runs leave the time as it was.
  command.lastExecutedAt = company.now();
  // Only an in_channel reply with some text is said in the conversation; an empty one, or another
  // type, goes back as the plain outcome.
  return response_type === "in_channel" && text ? say(invocation, text) : { text };
}

/** Offers a command in the composer under its trigger, as long as it is there. */
function offer(company: Company, command: SlashCommand): void {
  // Title and hint are copied into the entry, so a changed command has to be offered again. The
  // run function holds the command itself and sees its current address and switch.
  commandsIn(company).set(command.trigger, {
    title: command.title,
    hint: command.autocompleteHint,
    custom: true,
    ...(!command.allowInDirectMessages && { inChannels: true }),
    run: (invocation) => ask(command, invocation),
  });
}

function commandOf(call: Call<"commandId">): SlashCommand {
  call.needRole("workspace_admin");
  return call.pick(customIn(call.company), "commandId");
}

/**
 * The map holds built-in and custom commands together, so one lookup guards against both.
 */
function checkTrigger(company: Company, trigger: string): void {
  if (commandsIn(company).has(trigger))
    throw new Refusal(409, "SLASH_COMMAND_TRIGGER_TAKEN", "This command exists");
}

export const slashCommandRoutes: readonly Route[] = [
  route("GET", "/slash-commands", (call) => {
    const { company, user } = call;
    // Built-in commands come from the map and are given the fields of a console record. Custom
    // ones are left out there because their full records come from the list.
    return call.answer(SlashCommandPage, {
      builtInCommands: [...commandsIn(company)]
        .filter(([, { custom }]) => !custom)
        .map(([trigger, { title, hint = "", inChannels = false }]) => ({
          trigger,
          title,
          description: "",
          autocompleteHint: hint,
          builtIn: true as const,
          allowInChannels: true,
          allowInDirectMessages: !inChannels,
        })),
      commands: customIn(company),
      enableSlashCommands: integrationSettings.of(company.team(user.teamId)).enableSlashCommands,
      canManage: user.role !== "member",
    });
  }),
  route("POST", "/slash-commands", async (call) => {
    call.needRole("workspace_admin");
    const { company, user } = call;
    const request = await call.body(SlashCommandCreate);
    checkTrigger(company, request.trigger);
    // An http address or an inner host passes only if the team's settings allow that host.
    checkAddress(company.team(user.teamId), request.requestUrl, "SLASH_COMMAND_ADDRESS");
    // The secret leaves in this answer; the stored record keeps its last four characters as a
    // hint.
    const signingSecret = randomBytes(24).toString("base64url");
    const command: SlashCommand = {
      ...request,
      id: randomUUID(),
      enabled: true,
      signingSecretHint: signingSecret.slice(-4),
      createdAt: company.now(),
      createdByDisplayName: nameOf(company, user.id),
      lastExecutedAt: null,
    };
    customIn(company).unshift(command);
    offer(company, command);
    return call.answer(SlashCommandCreated, { command, signingSecret });
  }),
  route("PATCH", "/slash-commands/:commandId", async (call) => {
    const command = commandOf(call);
    const changes = await call.body(SlashCommandUpdate);
    // An unchanged trigger is already in the map as this command's own, so checking it would
    // refuse every such save.
    if (changes.trigger !== command.trigger) checkTrigger(call.company, changes.trigger);
    checkAddress(call.company.team(call.user.teamId), changes.requestUrl, "SLASH_COMMAND_ADDRESS");
    // The old entry has to go while the command still has its old trigger. After the assign that
    // name would be lost and the command would stay available under both. The checks come first,
    // so a refused change leaves the old entry in place.
    commandsIn(call.company).delete(command.trigger);
    Object.assign(command, changes);
    offer(call.company, command);
    return call.answer(SlashCommand, command);
  }),
  route("DELETE", "/slash-commands/:commandId", (call) => {
    const command = commandOf(call);
    const custom = customIn(call.company);
    custom.splice(custom.indexOf(command), 1);
    commandsIn(call.company).delete(command.trigger);
    return call.done();
  }),
];
