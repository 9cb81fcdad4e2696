/*
 * Shows the names or slash commands that fit what is being typed. It reads the suggestions from
 * the composer's state and holds no choice of its own: pointer moves and clicks go to
 * activateSuggestion and pickActiveSuggestion, which change that state, and the change draws the
 * list anew. The index of an option ties together its element id, its aria-selected mark and the
 * active number in the state, so the options must be drawn in the order of the state.
 */
import "../../../ui/option-list.css";
import "./SuggestionList.css";
import { type ReactNode, useEffect, useRef } from "react";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { describeCommand } from "../../slash-commands/describe-command";
import { useComposer, useComposerState } from "../composer";
import { CommandOption } from "./CommandOption";
import { MentionOption } from "./MentionOption";
import { activateSuggestion, pickActiveSuggestion } from "./suggestions";

/**
 * Whom or which command the person may mean. The focus stays in the text field. Its options have the element ids
 * `<id>-<index>`.
 */
export function SuggestionList({ id }: { id: string }) {
  const t = useTranslate();
  const language = useLanguage();
  const composer = useComposer();
  const suggestions = useComposerState((state) => state.suggestions);
  const list = useRef<HTMLDivElement>(null);
  // Runs after the new state has been drawn, so the element marked as selected is the active one.
  // With "nearest", an option that is already in view does not move the list.
  useEffect(() => {
    if (suggestions)
      list.current?.querySelector('[aria-selected="true"]')?.scrollIntoView({ block: "nearest" });
  }, [suggestions]);
  // The hooks have to stand above this return, since React needs the same ones on each render. An
  // answer without options may stand in the state, but draws nothing.
  if (!suggestions || suggestions.options.length === 0) return null;

  const isCommands = suggestions.kind === "commands";
  const option = (
    index: number,
    content: ReactNode,
    more: { key: string; label?: string; disabled?: boolean },
  ) => (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the text field hears the keys
    <div
      key={more.key}
      id={`${id}-${index}`}
      className="option suggestion-list-option"
      role="option"
      aria-selected={index === suggestions.active}
      aria-label={more.label}
      aria-disabled={more.disabled}
      tabIndex={-1}
      // Moving, not entering: a list that scrolls under a resting pointer keeps its active option.
      onPointerMove={() => activateSuggestion(composer, index)}
      onClick={() => {
        // Picking takes whichever option is active in the state, so the clicked one must become it
        // first: a click may come without a pointer move after the arrow keys have gone elsewhere.
        activateSuggestion(composer, index);
        pickActiveSuggestion(composer);
      }}
    >
      {content}
    </div>
  );
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a press must not take the focus from the text field
    <div ref={list} className="suggestion-list" onMouseDown={(event) => event.preventDefault()}>
      {isCommands && <p className="suggestion-list-heading">{t("명령어")}</p>}
      <div
        id={id}
        className="option-list"
        role="listbox"
        aria-label={t(isCommands ? "슬래시 명령어" : "멘션할 사용자")}
      >
        {suggestions.kind === "commands"
          ? suggestions.options
              .map((command) => describeCommand(command, language))
              .map((command, index) =>
                option(index, <CommandOption command={command} />, {
                  key: command.trigger,
                  label:
                    `/${command.trigger} ${command.autocompleteHint} ${command.title} ${command.description}`
                      .replace(/\s+/g, " ")
                      .trim(),
                }),
              )
          : suggestions.options.map((candidate, index) =>
              option(index, <MentionOption candidate={candidate} />, {
                key: `${candidate.kind} ${candidate.mentionName}`,
                disabled: candidate.kind === "channel" && !candidate.canUse,
              }),
            )}
      </div>
    </div>
  );
}
