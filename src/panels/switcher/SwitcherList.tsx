import "./SwitcherList.css";
import type { SyntheticEvent } from "react";
import type { PresenceStatus } from "../../contracts/account";
import { type Language, translate } from "../../language/translate";
import type { useOptionList } from "../../ui/useOptionList";
import type { OptionGroup } from "./arrange-options";
import { SwitcherOption } from "./SwitcherOption";

interface SwitcherListProps {
  groups: OptionGroup[];
  list: ReturnType<typeof useOptionList>;
  onChoose: (index: number) => void;
  /** Whose conversation is being created: nothing else can be chosen meanwhile. */
  startingKey: string | undefined;
  presence: Readonly<Record<string, PresenceStatus>>;
  organizationName: string;
  ownAccountKey: string;
  language: Language;
}

const sectionTitles = { unread: "읽지 않음", recent: "최근", results: "검색 결과" };
const kindTitles = { channel: "채널", direct: "다이렉트 메시지", candidate: "새 다이렉트 메시지" };

/** The places to go to. It handles the pointer for all of them, so that a key press draws two and not hundreds. */
export function SwitcherList({
  groups,
  list,
  onChoose,
  startingKey,
  presence,
  language,
  ...person
}: SwitcherListProps) {
  const t = (text: string) => translate(language, text);
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the field above has the keys
    <div
      {...list.listProps}
      role="listbox"
      className="scroll-list quick-switcher-list"
      onPointerMove={(event) => {
        const index = findOption(event);
        if (index !== undefined) list.optionProps(index).onPointerMove(event);
      }}
      // The focus stays in the field.
      onMouseDown={(event) => event.preventDefault()}
      onClick={(event) => {
        const index = findOption(event);
        if (index !== undefined) onChoose(index);
      }}
    >
      {groups.map(({ section, kind, entries, start }, position) => {
        const title = t(sectionTitles[section]);
        const kindTitle = t(kindTitles[kind]);
        return (
          // biome-ignore lint/a11y/useSemanticElements: a fieldset is no part of a list of options
          <div key={`${section} ${kind}`} role="group" aria-label={`${title} · ${kindTitle}`}>
            {section !== groups[position - 1]?.section && (
              <p className="quick-switcher-title" role="presentation">
                {title}
              </p>
            )}
            <p className="quick-switcher-kind" role="presentation">
              {kindTitle}
            </p>
            {entries.map((entry, index) => (
              <SwitcherOption
                key={entry.key}
                id={`quick-switcher-${start + index}`}
                entry={entry}
                isActive={start + index === list.active}
                isBusy={entry.key === startingKey}
                disabled={startingKey !== undefined}
                presence={entry.kind === "channel" || !entry.face ? undefined : presence[entry.face.id]}
                language={language}
                {...person}
              />
            ))}
          </div>
        );
      })}
    </div>
  );
}

/** The number of the option in which something happened. */
function findOption({ target }: SyntheticEvent): number | undefined {
  const option = target instanceof Element ? target.closest('[role="option"]') : null;
  return option ? Number(option.id.slice("quick-switcher-".length)) : undefined;
}
