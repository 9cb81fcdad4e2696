import * as z from "zod";
import { DirectConversation } from "./conversations";
import { DateTime, IdString } from "./fields";

export const Title = z.string().trim().min(1).max(80);

export const Description = z.string().trim().max(200);

export const AutocompleteHint = z.string().trim().max(120);

export const RequestUrl = z.url().max(2048);

export const SlashTrigger = z
  .string()
  .trim()
  .min(1)
  .max(32)
  .regex(/^[\p{L}\p{N}][\p{L}\p{N}_-]*$/u)
  .toLowerCase();

/** A command as the composer suggests it. */
export const SlashCommandInfo = z.object({
  trigger: z.string().trim().min(1).max(32),
  title: Title,
  description: Description,
  autocompleteHint: AutocompleteHint,
  builtIn: z.boolean(),
});
export type SlashCommandInfo = z.infer<typeof SlashCommandInfo>;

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
