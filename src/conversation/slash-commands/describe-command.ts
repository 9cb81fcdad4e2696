/*
 * Replaces the texts of built-in commands with English ones for English readers. The lookup goes
 * by trigger, without the slash, and yields a copy, so the command from the server remains as it
 * was. Commands that are not built in keep their own texts even under a trigger listed here, as do
 * all commands in any other language.
 */
import type { SlashCommandInfo } from "../../contracts/slash-commands";
import type { Language } from "../../language/translate";

/**
 * Placeholders shared by several hints, kept in one place so that they read alike.
 */
const text = "[text]";
const person = "@name";

/** What the product's own commands do, and what stands behind them. The server describes them in Korean alone. */
const english: Readonly<Record<string, [title: string, hint?: string]>> = {
  away: ["Show yourself as away"],
  code: ["Write a code block", "[code]"],
  dm: ["Open a direct message", person],
  favorite: ["Add this conversation to your favorites"],
  game: ["Open the mini-games"],
  header: ["Change the channel header", text],
  help: ["List the commands"],
  invite: ["Add somebody to the channel", person],
  join: ["Join a channel", "[channel]"],
  kick: ["Remove somebody from the channel", person],
  leave: ["Leave the channel"],
  me: ["Say what you are doing", text],
  meeting: ["Start a meeting", "[title]"],
  msg: ["Open a direct message", person],
  mute: ["Turn off notifications of this conversation"],
  online: ["Show yourself as online"],
  poll: ["Create a poll"],
  purpose: ["Change the channel purpose", text],
  quiz: ["Open the drawing quiz"],
  rename: ["Rename the channel", "[name]"],
  shrug: ["Add a shrug", text],
  status: ["Set your status", text],
  topic: ["Change the channel header", text],
  unfavorite: ["Remove this conversation from your favorites"],
  unmute: ["Turn on notifications of this conversation"],
  who: ["See who is here"],
  write: ["Write with AI", text],
  회의: ["Start a meeting", "[title]"],
  미니게임: ["Open the mini-games"],
  그림퀴즈: ["Open the drawing quiz"],
};

/** The command in the reader's language, as far as the client knows it. */
export function describeCommand<Command extends SlashCommandInfo>(
  command: Command,
  language: Language,
): Command {
  const known = language === "en" && command.builtIn ? english[command.trigger] : undefined;
  // A built-in command missing from the table also ends here and shows the server's texts.
  if (known === undefined) return command;
  const [title, hint = ""] = known;
  return { ...command, title, description: "", autocompleteHint: command.autocompleteHint && hint };
}
