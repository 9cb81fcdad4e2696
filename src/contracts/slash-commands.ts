import * as z from "zod/mini";
import { DirectConversation } from "./conversations";
import { checked, DateTime, IdString, list, maxMessageLength, oneOf, text, trimmedText } from "./fields";

export const maxCommandTitleLength = 80;
export const CommandTitle = trimmedText(1, maxCommandTitleLength);

export const maxCommandDescriptionLength = 200;
export const CommandDescription = trimmedText(0, maxCommandDescriptionLength);

export const maxCommandHintLength = 120;
export const CommandHint = trimmedText(0, maxCommandHintLength);

export const maxTriggerLength = 32;
export const SlashTrigger = checked(
  trimmedText(1, maxTriggerLength),
  z.regex(/^[\p{L}\p{N}][\p{L}\p{N}_-]*$/u),
  z.toLowerCase(),
);

/** A command as the composer suggests it. */
export const SlashCommandInfo = z.object({
  trigger: trimmedText(1, maxTriggerLength),
  title: CommandTitle,
  description: CommandDescription,
  autocompleteHint: CommandHint,
  builtIn: z.boolean(),
});
export type SlashCommandInfo = z.infer<typeof SlashCommandInfo>;

export const SlashCommandSuggestionQuery = z.object({
  q: z._default(checked(trimmedText(0, maxTriggerLength), z.toLowerCase()), ""),
});
export type SlashCommandSuggestionQuery = z.infer<typeof SlashCommandSuggestionQuery>;

export const SlashCommandSuggestionList = z.object({ commands: list(SlashCommandInfo, 0, 100) });
export type SlashCommandSuggestionList = z.infer<typeof SlashCommandSuggestionList>;

/** A command line as typed; `clientInvocationId` is new for every call and comes back in its response. */
export const SlashCommandExecution = z.object({
  command: checked(trimmedText(2, 4096), z.startsWith("/")),
  clientInvocationId: z.uuid(),
  meetingPassword: z.optional(checked(text(6, 128), z.regex(/\S/))),
});
export type SlashCommandExecution = z.infer<typeof SlashCommandExecution>;

/** Whether only the person who ran the command sees the response, or the whole conversation. */
export const SlashResponseType = oneOf(["ephemeral", "in_channel"]);
export type SlashResponseType = z.infer<typeof SlashResponseType>;

/** What a command answered, with what the client is to open or fill in next. */
export const SlashCommandResponse = z.object({
  invocationId: z.uuid(),
  commandId: IdString,
  trigger: trimmedText(1, maxTriggerLength),
  responseType: SlashResponseType,
  text: text(0, maxMessageLength),
  createdAt: DateTime,
  openDirectConversation: z.optional(DirectConversation),
  composerText: z.optional(text(0, maxMessageLength)),
  openDrawingQuiz: z.optional(z.boolean()),
  openMiniGames: z.optional(z.boolean()),
  openPoll: z.optional(z.boolean()),
  openMeeting: z.optional(z.object({ title: text(0, 120) })),
});
export type SlashCommandResponse = z.infer<typeof SlashCommandResponse>;

export const SlashCommandResponseList = z.object({ responses: list(SlashCommandResponse, 0, 50) });
export type SlashCommandResponseList = z.infer<typeof SlashCommandResponseList>;

/** What a custom command's address answers to the server. */
export const SlashCommandReply = z.object({
  response_type: z._default(SlashResponseType, "ephemeral"),
  text: z._default(text(0, maxMessageLength), ""),
});
export type SlashCommandReply = z.infer<typeof SlashCommandReply>;
