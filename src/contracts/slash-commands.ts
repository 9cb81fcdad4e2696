import * as z from "zod";
import { DirectConversation } from "./conversations";
import { DateTime, IdString } from "./fields";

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

const Title = z.string().trim().min(1).max(80);
const Description = z.string().trim().max(200);
const AutocompleteHint = z.string().trim().max(120);
const RequestUrl = z.url().max(2048);

export const SlashTrigger = z
  .string()
  .trim()
  .min(1)
  .max(32)
  .regex(/^[\p{L}\p{N}][\p{L}\p{N}_-]*$/u)
  .toLowerCase();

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

/** A command as the composer suggests it. */
export const SlashCommandInfo = z.object({
  trigger: z.string().trim().min(1).max(32),
  title: Title,
  description: Description,
  autocompleteHint: AutocompleteHint,
  builtIn: z.boolean(),
});
export type SlashCommandInfo = z.infer<typeof SlashCommandInfo>;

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
  nextCursor: z.string().max(512).nullable().default(null),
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

export const SlashCommandSuggestionQuery = z.object({
  q: z.string().trim().max(32).toLowerCase().default(""),
});
export type SlashCommandSuggestionQuery = z.infer<typeof SlashCommandSuggestionQuery>;

export const SlashCommandSuggestionList = z.object({ commands: z.array(SlashCommandInfo).max(100) });
export type SlashCommandSuggestionList = z.infer<typeof SlashCommandSuggestionList>;

/** A command line as typed; `clientInvocationId` is new for every call and comes back in its response. */
export const SlashCommandExecution = z.object({
  command: z.string().trim().min(2).max(4096).startsWith("/"),
  clientInvocationId: z.uuid(),
  meetingPassword: z.string().min(6).max(128).regex(/\S/).optional(),
});
export type SlashCommandExecution = z.infer<typeof SlashCommandExecution>;

/** Whether only the person who ran the command sees the response, or the whole conversation. */
export const SlashResponseType = z.enum(["ephemeral", "in_channel"]);
export type SlashResponseType = z.infer<typeof SlashResponseType>;

/** What a command answered, with what the client is to open or fill in next. */
export const SlashCommandResponse = z.object({
  invocationId: z.uuid(),
  commandId: IdString,
  trigger: z.string().trim().min(1).max(32),
  responseType: SlashResponseType,
  text: z.string().max(16_000),
  createdAt: DateTime,
  openDirectConversation: DirectConversation.optional(),
  composerText: z.string().max(16_000).optional(),
  openDrawingQuiz: z.boolean().optional(),
  openMiniGames: z.boolean().optional(),
  openPoll: z.boolean().optional(),
  openMeeting: z.object({ title: z.string().max(120) }).optional(),
});
export type SlashCommandResponse = z.infer<typeof SlashCommandResponse>;

export const SlashCommandResponseList = z.object({ responses: z.array(SlashCommandResponse).max(50) });
export type SlashCommandResponseList = z.infer<typeof SlashCommandResponseList>;

/** What a custom command's address answers to the server. */
export const SlashCommandReply = z.object({
  response_type: SlashResponseType.default("ephemeral"),
  text: z.string().max(16_000).default(""),
});
export type SlashCommandReply = z.infer<typeof SlashCommandReply>;
