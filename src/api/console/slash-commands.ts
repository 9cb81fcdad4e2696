import type * as z from "zod/mini";
import {
  SlashCommand,
  type SlashCommandCreate,
  SlashCommandCreated,
  SlashCommandPage,
  type SlashCommandUpdate,
} from "../../contracts/console/slash-commands";
import { get, patch, post, send, url } from "../request";

/** Takes the `nextCursor` of the page before; the first page goes without. */
export const listSlashCommands = (cursor?: string) =>
  get(SlashCommandPage, "/api/v1/slash-commands", { query: { cursor } });

/** Only this answer carries the signing secret. */
export const createSlashCommand = (command: z.input<typeof SlashCommandCreate>) =>
  post(SlashCommandCreated, "/api/v1/slash-commands", command);

export const updateSlashCommand = (commandId: string, command: z.input<typeof SlashCommandUpdate>) =>
  patch(SlashCommand, url`/api/v1/slash-commands/${commandId}`, command);

export const deleteSlashCommand = (commandId: string) =>
  send("DELETE", url`/api/v1/slash-commands/${commandId}`);
