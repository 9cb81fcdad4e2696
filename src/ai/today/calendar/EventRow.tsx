/*
 * Draws one event as a list item: when it begins, what it is called, where it is, and what can be
 * done with it. The event's own fields are shown unchanged, while the day label comes from
 * comparing its start with the moment held in panelState, both read in the person's time zone. The
 * row changes nothing itself: its buttons call back to the parent, and the link opens the event's
 * page in a new tab.
 */
import "./EventRow.css";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import { usePreferences } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { dateTimeFormat } from "../../../lib/format";
import { parseHttpUrl } from "../../../lib/http-url";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { useTimeZone } from "../../dates/time-zone";
import { formatZonedDate } from "../../dates/zoned-dates";
import { panelState } from "../../panel/panel-state";

interface EventRowProps {
  event: CalendarEvent;
  /**
   * Required but possibly undefined, so a parent has to decide for each row; undefined leaves the
   * button out instead of disabling it.
   */
  onPrepare: (() => void) | undefined;
  onEdit: (() => void) | undefined;
}

export function EventRow({ event, onPrepare, onEdit }: EventRowProps) {
  const t = useTranslate();
  const preferences = usePreferences();
  // A null sourceUrl gives no url, and the link is then left out. The href is taken from the
  // parsed url, not from this raw text.
  const { title, startAt, allDay, location, sourceUrl } = event;
  // Whoever sends an invitation chooses this address.
  const url = sourceUrl === null ? undefined : parseHttpUrl(sourceUrl);
  // Tomorrow depends on the zone. With now at 14:00Z and a start at 16:00Z, Seoul reads 23:00 and
  // 01:00 of the next day, so the label appears although the UTC date is the same.
  const timeZone = useTimeZone();
  const now = useFeatureState(panelState, (state) => state.now);
  // The list reaches 24 hours ahead.
  const isTomorrow = formatZonedDate(Date.parse(startAt), timeZone) > formatZonedDate(now, timeZone);
  return (
    <li className="today-event">
      <time dateTime={startAt}>
        {isTomorrow && <span>{t("내일")} </span>}
        {allDay ? t("종일") : dateTimeFormat("time", preferences).format(Date.parse(startAt))}
      </time>
      <div>
        <p className="today-event-title">{title}</p>
        {location && <p className="today-event-place">{location}</p>}
        <fieldset className="today-event-actions" aria-label={title}>
          {onPrepare && (
            <Button small kind="quiet" icon="sparkles" onClick={onPrepare}>
              {t("회의 준비", "Prepare")}
            </Button>
          )}
          {onEdit && (
            <Button small kind="quiet" icon="pencil" onClick={onEdit}>
              {t("수정")}
            </Button>
          )}
        </fieldset>
      </div>
      {url && (
        <a
          className="button button-quiet button-icon"
          href={url.href}
          target="_blank"
          rel="noopener noreferrer"
          aria-label={`${title} · ${t("캘린더에서 열기")}`}
          title={t("캘린더에서 열기")}
        >
          <Icon name="external-link" size={16} />
        </a>
      )}
    </li>
  );
}
