/*
 * Finds the first time expression it knows in a Korean question and turns it into a period. The
 * checks run in a fixed order and the first match returns, so their order decides when a question
 * names several times. Days are reckoned on the calendar of the given time zone, then turned into
 * moments.
 */
import { type AssistantPeriod, lastDays, makePeriod } from "./period";
import {
  addCalendarDays,
  type CalendarDate,
  getZonedDateParts,
  zonedMonthRange,
  zonedStartOfDay,
} from "./zoned-dates";

const weekdays = ["Mon", "Tue", "Wed", "Thu", "Fri", "Sat", "Sun"];
const monthNames = new Intl.DateTimeFormat("en-US", { month: "long", year: "numeric", timeZone: "UTC" });

/** The time that a question speaks of in Korean; one without such words is about the last 30 days. */
export function parseKoreanPeriod(text: string, now: number, timeZone: string): AssistantPeriod {
  const today = getZonedDateParts(now, timeZone);
  // Without spaces, "이번 달" and "이번달" are the same to the checks below.
  const words = text.replace(/\s+/g, "").toLowerCase();
  const startOf = (date: CalendarDate) => zonedStartOfDay(date, timeZone);
  const startOfMonth = startOf({ ...today, day: 1 });

  if (words.includes("어제")) {
    return makePeriod(startOf(addCalendarDays(today, -1)), startOf(today), "어제", "Yesterday");
  }
  if (words.includes("오늘")) return makePeriod(startOf(today), now, "오늘", "Today");

  const named = /(?:(\d{4})년|(재작년|작년|지난해))?(1[0-2]|0?[1-9])월(?:달)?/.exec(words);
  if (named !== null) {
    const [, writtenYear, earlierYear, writtenMonth] = named;
    const month = Number(writtenMonth);
    // A month without a year is the latest one that has begun: in March 2025, "12월" is December
    // 2024 and "3월" is March 2025.
    const latestYear = month > today.month ? today.year - 1 : today.year;
    const spokenYear = earlierYear ? today.year - (earlierYear === "재작년" ? 2 : 1) : latestYear;
    const year = writtenYear === undefined ? spokenYear : Number(writtenYear);
    const english = monthNames.format(Date.UTC(year, month - 1));
    return { ...zonedMonthRange(year, month, timeZone), label: [`${year}년 ${month}월`, english] };
  }
  if (/지난달|저번달/.test(words)) {
    const { year, month } = addCalendarDays({ ...today, day: 1 }, -1);
    return { ...zonedMonthRange(year, month, timeZone), label: ["지난달", "Last month"] };
  }
  if (words.includes("이번달")) return makePeriod(startOfMonth, now, "이번 달", "This month");

  const days = /최근(\d{1,3})일/.exec(words)?.[1];
  // Keeps the count within 1 to 366: 0 becomes 1 and 999 becomes 366. Four digits do not match the
  // pattern, so "최근1000일" ends at the default of 30.
  if (days !== undefined) return lastDays(Math.min(366, Math.max(1, Number(days))), now);

  if (/이번주|지난주|저번주/.test(words)) {
    // On Saturday the index is 5, so 15 March 2025 leads back to Monday the 10th.
    const monday = addCalendarDays(today, -Math.max(0, weekdays.indexOf(today.weekday)));
    return /지난주|저번주/.test(words)
      ? makePeriod(startOf(addCalendarDays(monday, -7)), startOf(monday), "지난주", "Last week")
      : makePeriod(startOf(monday), now, "이번 주", "This week");
  }
  return lastDays(30, now);
}
