import "./SwitcherList.css";
import { useDeferredValue } from "react";
import { useTranslate } from "../../language/useTranslate";
import type { useOptionList } from "../../ui/useOptionList";
import type { OptionGroup } from "./arrange-options";
import { SwitcherOption } from "./SwitcherOption";

/** More than are in sight. */
const firstOptions = 30;

interface SwitcherListProps {
  groups: OptionGroup[];
  /** What has found them. */
  query: string;
  list: ReturnType<typeof useOptionList>;
  /** Whose conversation is being created: nothing else can be chosen meanwhile. */
  startingKey: string | undefined;
}

const sectionTitles = { unread: "읽지 않음", recent: "최근", results: "검색 결과" } as const;
const kindTitles = { channel: "채널", direct: "다이렉트 메시지", candidate: "새 다이렉트 메시지" } as const;

/** The places to go to. */
export function SwitcherList({ groups, query, list, startingKey }: SwitcherListProps) {
  const t = useTranslate();
  // No key waits for hundreds of options below the edge: they follow, or come with the arrow that leads to one.
  const isComplete = useDeferredValue<string | null>(query, null) === query;
  const count = isComplete || (list.activeIndex ?? 0) >= firstOptions ? undefined : firstOptions;
  return (
    <div {...list.listProps} className="scroll-list quick-switcher-list">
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
            {entries.slice(0, count && Math.max(0, count - start)).map((entry, index) => (
              <SwitcherOption
                key={entry.key}
                {...list.optionProps(start + index)}
                entry={entry}
                isBusy={entry.key === startingKey}
                disabled={startingKey !== undefined}
              />
            ))}
          </div>
        );
      })}
    </div>
  );
}
