/*
 * Lists the day's work items in two sections, active and completed, under a row of filters. The
 * items handed in are first overlaid with the changes kept in the `today` feature state;
 * filtering, counting and splitting all work on that result. Hidden items stay in the array but
 * get no entry in either section. When no item is left to list, an empty state takes the place of
 * the filters too.
 */
import "./TodayItems.css";
import { useState } from "react";
import type { TodayItem } from "../../../contracts/ai/today";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { EmptyState } from "../../../ui/EmptyState";
import { ToggleButtons } from "../../../ui/ToggleButtons";
import { applyChanges, today } from "../today";
import { ActiveItem } from "./ActiveItem";
import { CompletedItem } from "./CompletedItem";
import { type TodayItemFilter, todayItemFilters } from "./item-kinds";

/**
 * Hidden items are still in the arrays, so a length alone does not tell whether there is something
 * to show.
 */
const isListed = ({ status }: TodayItem) => status !== "hidden";

/** What the person has yet to deal with, and what is done. */
export function TodayItems({ items: known }: { items: readonly TodayItem[] }) {
  const t = useTranslate();
  const changes = useFeatureState(today, (state) => state.changes);
  // Worked out on each render, so a change to the feature state shows without the items being
  // handed in anew.
  const items = applyChanges(known, changes);
  const [chosen, setChosen] = useState<TodayItemFilter>("all");
  // Looks at the items before any filter: an empty category must keep the filter row, or there
  // would be no way back to the others. The hooks stand above this return because React needs them
  // called in the same order on each render.
  if (!items.some(isListed)) {
    return (
      <EmptyState
        icon="check"
        title={t("지금 확인할 항목이 없습니다.")}
        text={t("새 알림, 저장 메시지 또는 리캡의 미완료 항목이 생기면 여기에 표시됩니다.")}
      />
    );
  }
  // The fallback is the first filter, "all", which also gives `filter` a type without undefined.
  const filter = todayItemFilters.find(({ value }) => value === chosen) ?? todayItemFilters[0];
  const matching = items.filter(filter.matches);
  // With statuses active, active, completed and hidden, the sections count 2 and 1, and the hidden
  // one falls into neither.
  const active = matching.filter(({ status }) => status === "active");
  const completed = matching.filter(({ status }) => status === "completed");
  return (
    <>
      <ToggleButtons
        label={t("업무 분류")}
        choices={todayItemFilters.map(({ value, label, matches }) => ({
          value,
          label: `${t(label[0], label[1])} ${items.filter(matches).length}`,
        }))}
        value={chosen}
        onChange={setChosen}
      />
      {!matching.some(isListed) && (
        <p className="today-items-none">{t("이 분류에 해당하는 항목이 없습니다.")}</p>
      )}
      {active.length > 0 && (
        <section className="today-items">
          <h4>
            {t("진행 중", "Active")} <span className="today-items-count">{active.length}</span>
          </h4>
          <ul>
            {active.map((item) => (
              <ActiveItem key={item.id} item={item} />
            ))}
          </ul>
        </section>
      )}
      {completed.length > 0 && (
        <section className="today-items">
          <h4>
            {t("완료됨")} <span className="today-items-count">{completed.length}</span>
          </h4>
          <ul>
            {completed.map((item) => (
              <CompletedItem key={item.id} item={item} />
            ))}
          </ul>
        </section>
      )}
    </>
  );
}
