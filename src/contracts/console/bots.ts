/*
 * Describes bot accounts, their API tokens and the bodies that create or change them. Accounts
 * contain their token records, while a token's plaintext appears in a separate creation result.
 */
import * as z from "zod/mini";
import { checked, DateTime, IdString, list, NextCursor, oneOf, shownName } from "../fields";
import { isChannelMentionName } from "../mentions";
import { IntegrationDescription, IntegrationName } from "./integrations";

export const minBotUsernameLength = 3;
export const maxBotUsernameLength = 40;

/**
 * Trimming and lowercasing come first, so the later checks see the normalised name: " Build.Bot "
 * becomes "build.bot" and passes. "-bot" and "bot." fail, as both ends must be a letter or digit.
 * The reserved names would otherwise clash with channel mentions.
 */
export const BotUsername = checked(
  z.string(),
  z.trim(),
  z.toLowerCase(),
  z.minLength(minBotUsernameLength),
  z.maxLength(maxBotUsernameLength),
  z.regex(/^[a-z0-9](?:[a-z0-9._-]*[a-z0-9])?$/, "Use lowercase letters, digits, dot, underscore or hyphen"),
  z.refine((name) => !isChannelMentionName(name), "all, channel and here are reserved channel mention names"),
);

/** What is known of a bot's API token; the token itself is shown once, in `BotTokenCreated`. */
export const BotToken = z.object({
  id: IdString,
  botUserId: IdString,
  description: IntegrationDescription,
  createdAt: DateTime,
  createdByDisplayName: z.nullable(z.string()),
  lastUsedAt: z.nullable(DateTime),
  expiresAt: z.nullable(DateTime),
});
export type BotToken = z.infer<typeof BotToken>;

export const BotAccount = z.object({
  userId: IdString,
  organizationId: IdString,
  username: BotUsername,
  displayName: IntegrationName,
  description: IntegrationDescription,
  status: oneOf(["active", "disabled"]),
  createdAt: DateTime,
  createdByUserId: z.nullable(IdString),
  createdByDisplayName: z.nullable(shownName(z.string())),
  tokens: list(BotToken, 0, 100),
});
export type BotAccount = z.infer<typeof BotAccount>;

/**
 * A response without nextCursor parses as null, the same as one that states there is no cursor.
 */
export const BotAccountPage = z.object({
  bots: list(BotAccount, 0, 500),
  enableBotAccounts: z.boolean(),
  enableBotTokens: z.boolean(),
  canManage: z.boolean(),
  nextCursor: z._default(NextCursor, null),
});
export type BotAccountPage = z.infer<typeof BotAccountPage>;

export const BotAccountCreate = z.object({
  username: BotUsername,
  displayName: IntegrationName,
  description: z._default(IntegrationDescription, ""),
});
export type BotAccountCreate = z.infer<typeof BotAccountCreate>;

/**
 * The username is not among the picked fields, so this body cannot rename a bot.
 */
export const BotAccountUpdate = z.pick(BotAccount, { displayName: true, description: true, status: true });
export type BotAccountUpdate = z.infer<typeof BotAccountUpdate>;

/**
 * Takes a description only; the expiresAt seen on a token cannot be asked for here.
 */
export const BotTokenCreate = z.object({ description: z._default(IntegrationDescription, "") });
export type BotTokenCreate = z.infer<typeof BotTokenCreate>;

/**
 * Plaintext stays outside BotToken, so account lists built on that schema do not carry it.
 */
export const BotTokenCreated = z.object({ token: BotToken, plaintext: checked(z.string(), z.minLength(1)) });
export type BotTokenCreated = z.infer<typeof BotTokenCreated>;
