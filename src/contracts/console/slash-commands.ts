import * as z from "zod";
import { DateTime, IdString, NextCursor } from "../fields";
import {
  AutocompleteHint,
  Description,
  RequestUrl,
  SlashCommandInfo,
  SlashTrigger,
  Title,
} from "../slash-commands";

/** The triggers of the commands that the server itself understands. */
export const builtInSlashTriggers: readonly string[] = [
  "away",
  "code",
  "dm",
  "favorite",
  "game",
  "header",
  "help",
  "invite",
  "join",
  "kick",
  "leave",
  "me",
  "meeting",
  "msg",
  "mute",
  "online",
  "poll",
  "purpose",
  "quiz",
  "rename",
  "shrug",
  "status",
  "topic",
  "unfavorite",
  "unmute",
  "who",
  "write",
  "회의",
];

export const CustomSlashTrigger = SlashTrigger.refine(
  (trigger) => !builtInSlashTriggers.includes(trigger),
  "Built-in slash command triggers are reserved",
);

/** A team's own command; the server forwards each call to `requestUrl`. */
export const SlashCommand = z.object({
  id: IdString,
  title: Title,
  description: Description,
  trigger: SlashTrigger,
  requestUrl: RequestUrl,
  autocompleteHint: AutocompleteHint,
  enabled: z.boolean(),
  allowInChannels: z.boolean(),
  allowInDirectMessages: z.boolean(),
  signingSecretHint: z.string().length(4),
  createdAt: DateTime,
  createdByDisplayName: z.string().nullable(),
  lastExecutedAt: DateTime.nullable(),
});
export type SlashCommand = z.infer<typeof SlashCommand>;

export const BuiltInSlashCommand = SlashCommandInfo.extend({
  builtIn: z.literal(true),
  allowInChannels: z.boolean(),
  allowInDirectMessages: z.boolean(),
});
export type BuiltInSlashCommand = z.infer<typeof BuiltInSlashCommand>;

export const SlashCommandPage = z.object({
  builtInCommands: z.array(BuiltInSlashCommand).max(100),
  commands: z.array(SlashCommand).max(500),
  enableSlashCommands: z.boolean(),
  canManage: z.boolean(),
  nextCursor: NextCursor.default(null),
});
export type SlashCommandPage = z.infer<typeof SlashCommandPage>;

const commandFields = z.object({
  title: Title,
  description: Description.default(""),
  trigger: CustomSlashTrigger,
  requestUrl: RequestUrl,
  autocompleteHint: AutocompleteHint.default(""),
  allowInChannels: z.boolean().default(true),
  allowInDirectMessages: z.boolean().default(true),
});

function runsSomewhere(command: z.infer<typeof commandFields>): boolean {
  return command.allowInChannels || command.allowInDirectMessages;
}

const conversationTypeRequired = "At least one conversation type must be enabled";

export const SlashCommandCreate = commandFields.refine(runsSomewhere, conversationTypeRequired);
export type SlashCommandCreate = z.infer<typeof SlashCommandCreate>;

export const SlashCommandUpdate = commandFields
  .extend({ enabled: z.boolean() })
  .refine(runsSomewhere, conversationTypeRequired);
export type SlashCommandUpdate = z.infer<typeof SlashCommandUpdate>;

/** `signingSecret` is shown this once. */
export const SlashCommandCreated = z.object({ command: SlashCommand, signingSecret: z.string().min(1) });
export type SlashCommandCreated = z.infer<typeof SlashCommandCreated>;
