/*
 * Shows the built-in slash commands in a table that is folded away at first and can be searched.
 * Nothing is fetched or saved: the commands come in as a prop, and the only state is the fold and
 * the query. On each render the commands are put into the person's language, then narrowed to
 * those that match, and describeScope words the column on where each may be used.
 */
import "./BuiltInCommands.css";
import { useState } from "react";
import type { SlashCommandPage } from "../../contracts/console/slash-commands";
import { describeCommand } from "../../conversation/slash-commands/describe-command";
import { countOf } from "../../language/count-of";
import type { Translate } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Disclosure } from "../../ui/Disclosure";
import { SearchField } from "../../ui/SearchField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleTable } from "../frame/ConsoleTable";

/**
 * Taken from the page's contract, so a change to the commands there reaches this table through the
 * type checker.
 */
type BuiltInCommand = SlashCommandPage["builtInCommands"][number];

/** Where a command may be written. */
export function describeScope(
  t: Translate,
  {
    allowInChannels,
    allowInDirectMessages,
  }: Pick<BuiltInCommand, "allowInChannels" | "allowInDirectMessages">,
): string {
  // Channels come first. A command allowed in both gives the two names with a comma between, one
  // allowed in a single place gives that name alone, and one allowed in neither gives an empty
  // text.
  return [
    ...(allowInChannels ? [t("채널")] : []),
    ...(allowInDirectMessages ? [t("다이렉트 메시지")] : []),
  ].join(", ");
}

/** The product's own commands, which nobody can change. */
export function BuiltInCommands({ commands }: { commands: readonly BuiltInCommand[] }) {
  const t = useTranslate();
  const [isOpen, setOpen] = useState(false);
  const language = useLanguage();
  // Kept here and not inside the fold, so the query is still there when the person closes the
  // table and opens it again.
  const [query, setQuery] = useState("");
  // A query of nothing but spaces becomes empty, and as every text includes the empty one, all
  // commands are shown.
  const wanted = query.trim().toLowerCase();
  // Described before it is filtered, so the search runs over the words on screen. Both sides are
  // in lower case: "MUTE" finds a command with the trigger "mute".
  const shown = commands
    .map((command) => describeCommand(command, language))
    .filter(({ trigger, title, description, autocompleteHint }) =>
      `${trigger} ${title} ${description} ${autocompleteHint}`.toLowerCase().includes(wanted),
    );
  return (
    <ConsoleCard>
      <Disclosure
        summary={
          <div className="built-in-commands-name">
            <h2>{t("Pellora 기본 명령어")}</h2>
            <p>
              {t("작성창에서 바로 사용하며 수정·삭제할 수 없습니다.")} ·{" "}
              {t(`${commands.length}개 기본 명령어`, countOf(commands.length, "command"))}
            </p>
          </div>
        }
        isOpen={isOpen}
        onToggle={setOpen}
      >
        <div className="built-in-commands">
          <SearchField label={t("기본 명령어 검색")} value={query} onChange={setQuery} />
          <p role="status">
            {shown.length}/{commands.length}
          </p>
          <ConsoleTable
            label={t("Pellora 기본 명령어")}
            columns={[t("명령어"), t("기능"), t("사용 위치"), t("사용법")]}
            empty={t("검색 결과가 없습니다.")}
          >
            {shown.map((command) => (
              <tr key={command.trigger}>
                <td>
                  <code>/{command.trigger}</code>
                </td>
                <td>
                  <strong>{command.title}</strong>
                  {command.description && <small>{command.description}</small>}
                </td>
                <td>{describeScope(t, command)}</td>
                <td>
                  <code>{`/${command.trigger} ${command.autocompleteHint}`.trim()}</code>
                </td>
              </tr>
            ))}
          </ConsoleTable>
        </div>
      </Disclosure>
    </ConsoleCard>
  );
}
