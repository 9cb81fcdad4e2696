import * as z from "zod";
import { DateTime, IdString, NextCursor } from "../fields";
import { isChannelMentionName } from "../mentions";
import { IntegrationDescription, IntegrationName } from "./integrations";

export const BotUsername = z
  .string()
  .trim()
  .toLowerCase()
  .min(3)
  .max(40)
  .regex(/^[a-z0-9](?:[a-z0-9._-]*[a-z0-9])?$/, "Use lowercase letters, digits, dot, underscore or hyphen")
  .refine((name) => !isChannelMentionName(name), "all, channel and here are reserved channel mention names");

/** What is known of a bot's API token; the token itself is shown once, in `BotTokenCreated`. */
export const BotToken = z.object({
  id: IdString,
  botUserId: IdString,
  description: IntegrationDescription,
  createdAt: DateTime,
  createdByDisplayName: z.string().nullable(),
  lastUsedAt: DateTime.nullable(),
  expiresAt: DateTime.nullable(),
});
export type BotToken = z.infer<typeof BotToken>;

export const BotAccount = z.object({
  userId: IdString,
  organizationId: IdString,
  username: BotUsername,
  displayName: IntegrationName,
  description: IntegrationDescription,
  status: z.enum(["active", "disabled"]),
  createdAt: DateTime,
  createdByUserId: IdString.nullable(),
  createdByDisplayName: z.string().nullable(),
  tokens: z.array(BotToken).max(100),
});
export type BotAccount = z.infer<typeof BotAccount>;

export const BotAccountPage = z.object({
  bots: z.array(BotAccount).max(500),
  enableBotAccounts: z.boolean(),
  enableBotTokens: z.boolean(),
  canManage: z.boolean(),
  nextCursor: NextCursor.default(null),
});
export type BotAccountPage = z.infer<typeof BotAccountPage>;

export const BotAccountCreate = z.object({
  username: BotUsername,
  displayName: IntegrationName,
  description: IntegrationDescription.default(""),
});
export type BotAccountCreate = z.infer<typeof BotAccountCreate>;

export const BotAccountUpdate = BotAccount.pick({ displayName: true, description: true, status: true });
export type BotAccountUpdate = z.infer<typeof BotAccountUpdate>;

export const BotTokenCreate = z.object({ description: IntegrationDescription.default("") });
export type BotTokenCreate = z.infer<typeof BotTokenCreate>;

export const BotTokenCreated = z.object({ token: BotToken, plaintext: z.string().min(1) });
export type BotTokenCreated = z.infer<typeof BotTokenCreated>;
