/*
 * Lays out everything known about one work item, with the buttons that act on it. Active and
 * completed entries share it: the caller passes as `next` the status that the middle button sets,
 * and may slip in more lines as children. A press goes to changeTodayItem with the item's id;
 * nothing about the item is held here.
 */
import type { ReactNode } from "react";
import type { TodayItem, TodayItemStatus } from "../../../contracts/ai/today";
import { useCore, usePreferences } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { dateTimeFormat } from "../../../lib/format";
import { Button } from "../../../ui/Button";
import { openReportSource } from "../open-report-source";
import { changeTodayItem } from "../today";
import { todayItemKindLabels } from "./item-kinds";

interface ItemDetailsProps {
  item: TodayItem;
  /** The way onwards from here. */
  next: { readonly status: TodayItemStatus; readonly label: string };
  /**
   * Stands between the item's text and the buttons; a completed item puts its completion time
   * here.
   */
  children?: ReactNode;
}

export function ItemDetails({ item, next, children }: ItemDetailsProps) {
  const t = useTranslate();
  const core = useCore();
  const format = dateTimeFormat("short-date-time", usePreferences());
  // An item without a source gets no button to the original. The text also names the group of
  // buttons, so that equal buttons of several items can be told apart by ear.
  const { id, kind, title, text, occurredAt, source } = item;
  // Serves both the onward status and "hidden". Nothing waits for the outcome.
  const change = (status: TodayItemStatus) => void changeTodayItem(core, id, status);
  return (
    <div className="today-item-details">
      <p className="today-item-basis">
        <span className="today-item-kind">{t(...todayItemKindLabels[kind])}</span>
        <time dateTime={occurredAt}>{format.format(Date.parse(occurredAt))}</time>
      </p>
      <p className="today-item-title">{title}</p>
      <p className="today-item-text">{text}</p>
      {children}
      <fieldset className="today-item-actions" aria-label={text}>
        {source && (
          <Button small kind="quiet" onClick={() => openReportSource(core, source, "all")}>
            {t("원문 이동")}
          </Button>
        )}
        <Button small kind="quiet" onClick={() => change(next.status)}>
          {next.label}
        </Button>
        <Button small kind="quiet" onClick={() => change("hidden")}>
          {t("숨기기")}
        </Button>
      </fieldset>
    </div>
  );
}
