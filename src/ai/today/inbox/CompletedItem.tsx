/*
 * Shows a finished item as a single button line that opens into the full ItemDetails and closes
 * again. Whether it is open is kept here alone, so each entry starts closed and opens apart from
 * the others.
 */
import { useState } from "react";
import type { TodayItem } from "../../../contracts/ai/today";
import { usePreferences } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { dateTimeFormat } from "../../../lib/format";
import { Icon } from "../../../ui/Icon";
import { ItemDetails } from "./ItemDetails";

/** One line, until somebody wants to know more. */
export function CompletedItem({ item }: { item: TodayItem }) {
  const t = useTranslate();
  const format = dateTimeFormat("short-date-time", usePreferences());
  const [isOpen, setOpen] = useState(false);
  const { text, completedAt } = item;
  // Names what a press will do, not the present state. The aria-label replaces the button's
  // visible content for screen readers, which is why the item's text is joined to it.
  const title = isOpen ? t("완료 항목 접기") : t("완료 항목 펼치기");
  // Without a completion time this stays falsy, and the line that tells it is left out.
  const time = completedAt && format.format(Date.parse(completedAt));
  return (
    <li className="today-item-completed">
      <button
        type="button"
        className="today-item-summary"
        aria-expanded={isOpen}
        aria-label={`${title}: ${text}`}
        onClick={() => setOpen(!isOpen)}
      >
        <Icon name="check" size={16} />
        <span>{text}</span>
        <Icon name={isOpen ? "chevron-up" : "chevron-down"} size={16} />
      </button>
      {isOpen && (
        <ItemDetails item={item} next={{ status: "active", label: t("완료 취소") }}>
          {time && <p className="today-item-basis">{t(`완료 ${time}`, `Completed ${time}`)}</p>}
        </ItemDetails>
      )}
    </li>
  );
}
