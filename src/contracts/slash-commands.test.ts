/*
 * Checks which slash triggers, custom commands and command lines are valid, by searching the text
 * from `verdict` for an expected fragment. The rows vary two valid samples, so a refusal comes
 * from the one value that was changed.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { CustomSlashTrigger, SlashCommandCreate } from "./console/slash-commands";
import { SlashCommandExecution, SlashTrigger } from "./slash-commands";
import { verdict } from "./verdict";

const reserved = "Built-in slash command triggers are reserved";
/**
 * Leaves out both conversation flags and is still accepted, so the schema must not require them.
 */
const command = { title: "Deploy", trigger: "deploy", requestUrl: "https://ci.example.com/deploy" };
const execution = { command: "/meeting", clientInvocationId: "6f2d0c1e-7a1b-4f0e-9a53-0d6f1f6a7b21" };

// A reserved trigger is matched as a whole word, regardless of capitals, which is why the longer
// Korean word passes. "/ " is trimmed to one character, below the minimum of two. Six spaces are
// long enough for a password but contain no visible character.
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["a built-in trigger in capitals", CustomSlashTrigger, "Away", reserved],
  ["the Korean built-in trigger", CustomSlashTrigger, "회의", reserved],
  ["a longer Korean word", CustomSlashTrigger, "회의록", "accepted"],
  ["a trigger that begins with a hyphen", SlashTrigger, "-deploy", ": "],
  ["a trigger of 33 characters", SlashTrigger, "x".repeat(33), ": "],
  ["a command for every conversation", SlashCommandCreate, command, "accepted"],
  [
    "a command for no conversation",
    SlashCommandCreate,
    { ...command, allowInChannels: false, allowInDirectMessages: false },
    "At least one conversation type must be enabled",
  ],
  ["a command line", SlashCommandExecution, execution, "accepted"],
  ["a slash alone", SlashCommandExecution, { ...execution, command: "/ " }, "command: "],
  ["a plain text", SlashCommandExecution, { ...execution, command: "meeting" }, "command: "],
  [
    "a password of spaces",
    SlashCommandExecution,
    { ...execution, meetingPassword: "      " },
    "meetingPassword: ",
  ],
])("%s", (_name, record, body, expected) => {
  expect(verdict(record, body)).toContain(expected);
});

// The outer spaces would fail the trigger's pattern, so this also shows that trimming comes first.
test("triggers are stored in lower case", () => {
  expect(SlashTrigger.parse(" Deploy_2-now ")).toBe("deploy_2-now");
});
