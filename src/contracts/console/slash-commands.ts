/*
 * Describes the slash commands of a team, both built in and custom, and the requests that create
 * or change the custom ones. Requests go through `commandFields`, which fills in defaults, and
 * then through a check that the command can run in some conversation. The signing secret appears
 * in full only in the answer to a creation; later answers carry a hint of four characters.
 */
import * as z from "zod/mini";
import { checked, DateTime, IdString, list, NextCursor, WebAddress } from "../fields";
import {
  CommandDescription,
  CommandHint,
  CommandTitle,
  SlashCommandInfo,
  SlashTrigger,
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

/**
 * Used for requests only. SlashCommand keeps the plain SlashTrigger, so a stored command can still
 * be shown if its trigger is added to the built-in list later. The comparison is exact and sees
 * the value that SlashTrigger yields.
 */
export const CustomSlashTrigger = checked(
  SlashTrigger,
  z.refine(
    (trigger) => !builtInSlashTriggers.includes(trigger),
    "Built-in slash command triggers are reserved",
  ),
);

/** A team's own command; the server forwards each call to `requestUrl`. */
export const SlashCommand = z.object({
  id: IdString,
  title: CommandTitle,
  description: CommandDescription,
  trigger: SlashTrigger,
  requestUrl: WebAddress,
  autocompleteHint: CommandHint,
  enabled: z.boolean(),
  allowInChannels: z.boolean(),
  allowInDirectMessages: z.boolean(),
  signingSecretHint: checked(z.string(), z.length(4)),
  createdAt: DateTime,
  createdByDisplayName: z.nullable(z.string()),
  lastExecutedAt: z.nullable(DateTime),
});
export type SlashCommand = z.infer<typeof SlashCommand>;

export const BuiltInSlashCommand = z.extend(SlashCommandInfo, {
  builtIn: z.literal(true),
  allowInChannels: z.boolean(),
  allowInDirectMessages: z.boolean(),
});
export type BuiltInSlashCommand = z.infer<typeof BuiltInSlashCommand>;

/**
 * A missing cursor becomes null, so after parsing a reader has one form of "no cursor" to test
 * for.
 */
export const SlashCommandPage = z.object({
  builtInCommands: list(BuiltInSlashCommand, 0, 100),
  commands: list(SlashCommand, 0, 500),
  enableSlashCommands: z.boolean(),
  canManage: z.boolean(),
  nextCursor: z._default(NextCursor, null),
});
export type SlashCommandPage = z.infer<typeof SlashCommandPage>;

/**
 * The defaults also hold for updates, as both bodies share these fields. An update without a
 * description therefore yields an empty one, so a client has to send every value it wants to keep.
 */
const commandFields = z.object({
  title: CommandTitle,
  description: z._default(CommandDescription, ""),
  trigger: CustomSlashTrigger,
  requestUrl: WebAddress,
  autocompleteHint: z._default(CommandHint, ""),
  allowInChannels: z._default(z.boolean(), true),
  allowInDirectMessages: z._default(z.boolean(), true),
});

/**
 * Runs after the defaults are in place. A body that only sets `allowInChannels` to false passes,
 * because direct messages default to true; it fails when both are false.
 */
function runsSomewhere(command: z.infer<typeof commandFields>): boolean {
  return command.allowInChannels || command.allowInDirectMessages;
}

const conversationTypeRequired = "At least one conversation type must be enabled";

export const SlashCommandCreate = checked(commandFields, z.refine(runsSomewhere, conversationTypeRequired));
export type SlashCommandCreate = z.infer<typeof SlashCommandCreate>;

/**
 * `enabled` has no default, so each update must state it; a create request has no such field.
 */
export const SlashCommandUpdate = checked(
  z.extend(commandFields, { enabled: z.boolean() }),
  z.refine(runsSomewhere, conversationTypeRequired),
);
export type SlashCommandUpdate = z.infer<typeof SlashCommandUpdate>;

/** `signingSecret` is shown this once. */
export const SlashCommandCreated = z.object({
  command: SlashCommand,
  signingSecret: checked(z.string(), z.minLength(1)),
});
export type SlashCommandCreated = z.infer<typeof SlashCommandCreated>;
