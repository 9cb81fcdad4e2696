/*
 * Shows one unfinished item as a list entry whose class carries its priority, and hands
 * ItemDetails "completed" as the next status.
 */
import type { TodayItem } from "../../../contracts/ai/today";
import { useTranslate } from "../../../language/useTranslate";
import { ItemDetails } from "./ItemDetails";

export function ActiveItem({ item }: { item: TodayItem }) {
  const t = useTranslate();
  return (
    <li className={`today-item today-item-${item.priority}`}>
      <ItemDetails item={item} next={{ status: "completed", label: t("완료", "Complete") }} />
    </li>
  );
}
