/*
 * Checks what bot names, integration settings, webhook payloads, links and trigger words accept
 * and how they are normalised. The table compares the text from verdict with a fragment, while the
 * last test parses directly because it looks at the resulting values.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { verdict } from "../verdict";
import { BotUsername } from "./bots";
import { IntegrationSettingsUpdate } from "./integrations";
import { IncomingWebhookPayload, TriggerWords, WebhookLink } from "./webhooks";

/**
 * Switches shared by settings bodies, kept apart so that the row adds only the host list it is
 * about.
 */
const switches = {
  enableIncomingWebhooks: true,
  enableOutgoingWebhooks: true,
  enableSlashCommands: true,
  enableBotAccounts: true,
  enableBotTokens: true,
  enableWebhookDisplayNameOverride: false,
};
const badName = "Use lowercase letters, digits, dot, underscore or hyphen";

// A bare ": " claims only that the value is refused, not why. The host row shows that duplicates
// are found regardless of letter case and outer blanks, and "Here" that reserved names are too.
// The row with 21 equal words shows that the limit counts words before repeats are dropped.
test.each<[string, z.ZodMiniType, unknown, string]>([
  [
    "a host given twice",
    IntegrationSettingsUpdate,
    { ...switches, allowedInternalConnections: ["build.lan:8080", " BUILD.lan:8080"] },
    "allowedInternalConnections: Allowed hosts must be unique",
  ],
  ["a short bot name", BotUsername, "ab", ": "],
  ["a bot name that ends in a dot", BotUsername, "deploy.", badName],
  ["a bot named like everybody", BotUsername, "Here", "all, channel and here are reserved"],
  [
    "an attachment alone",
    IncomingWebhookPayload,
    { text: " ", attachments: [{ title: "Build" }] },
    "accepted",
  ],
  [
    "an empty payload",
    IncomingWebhookPayload,
    { text: " " },
    "A webhook payload requires text or an attachment",
  ],
  [
    "an unknown key deep inside",
    IncomingWebhookPayload,
    { attachments: [{ fields: [{ value: "", long: true }] }] },
    "attachments.0.fields.0: ",
  ],
  ["an endless time", IncomingWebhookPayload, { attachments: [{ ts: Infinity }] }, "attachments.0.ts: "],
  ["a link in capitals", WebhookLink, "HTTP://ci.example.com", "accepted"],
  ["a script for a link", WebhookLink, "javascript:alert(1)", "Webhook links require HTTP or HTTPS"],
  ["21 times one trigger word", TriggerWords, Array(21).fill("build"), ": "],
])("%s", (_name, record, body, expected) => {
  expect(verdict(record, body)).toContain(expected);
});

test("bot names and trigger words are stored trimmed, in lower case and once", () => {
  expect(BotUsername.parse(" Deploy.Bot ")).toBe("deploy.bot");
  // The third word equals the first once trimmed and lower-cased, so the first place is kept and
  // two words remain.
  expect(TriggerWords.parse(["Build", "test", " build "])).toEqual(["build", "test"]);
});
