import type * as z from "zod/mini";
import {
  BotAccount,
  type BotAccountCreate,
  BotAccountPage,
  type BotAccountUpdate,
  type BotTokenCreate,
  BotTokenCreated,
} from "../../contracts/console/bots";
import { get, patch, post, send, url } from "../request";

/** Takes the `nextCursor` of the page before; the first page goes without. */
export const listBots = (cursor?: string) => get(BotAccountPage, "/api/v1/bots", { query: { cursor } });

export const createBot = (bot: z.input<typeof BotAccountCreate>) => post(BotAccount, "/api/v1/bots", bot);

export const updateBot = (botUserId: string, changes: BotAccountUpdate) =>
  patch(BotAccount, url`/api/v1/bots/${botUserId}`, changes);

/** Only this answer carries the token itself. */
export const createBotToken = (botUserId: string, token: z.input<typeof BotTokenCreate>) =>
  post(BotTokenCreated, url`/api/v1/bots/${botUserId}/tokens`, token);

export const revokeBotToken = (botUserId: string, tokenId: string) =>
  send("DELETE", url`/api/v1/bots/${botUserId}/tokens/${tokenId}`);
