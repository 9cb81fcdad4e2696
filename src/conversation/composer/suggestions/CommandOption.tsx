/*
 * Renders one slash command in the suggestion list, with its trigger, an optional hint for its
 * arguments, and its description, or its title if the description is empty.
 */
import type { SlashCommandInfo } from "../../../contracts/slash-commands";

export function CommandOption({ command }: { command: SlashCommandInfo }) {
  const { trigger, title, description, autocompleteHint } = command;
  return (
    <>
      <span className="suggestion-list-picture" aria-hidden="true">
        /
      </span>
      <span className="suggestion-list-command">
        <span>
          {trigger}
          {autocompleteHint && <span className="suggestion-list-hint"> {autocompleteHint}</span>}
        </span>
        <small>{description || title}</small>
      </span>
    </>
  );
}
