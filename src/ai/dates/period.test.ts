/*
 * Checks how questions and chosen dates become periods, and how far a scope lets them reach. All
 * cases use a fixed `now` or a given moment, so the results do not depend on the day of the run.
 * Expected times are written as Seoul's clocks show them, which `inSeoul` gets by adding 9 hours
 * to UTC.
 */
import { expect, test } from "vitest";
import { parseKoreanPeriod } from "./korean-period";
import { isWithinScopeLimit } from "./period";
import { resolveAssistantPeriod } from "./resolve-period";
import { zonedMonthRange } from "./zoned-dates";

const seoul = "Asia/Seoul";
/** A Saturday, shortly before noon in Seoul. */
const now = Date.parse("2025-03-15T02:30:00Z");
/**
 * `now` in Seoul: 02:30 UTC plus 9 hours. It is the expected end of periods that run up to the
 * moment of asking.
 */
const present = "2025-03-15 11:30";

/** A moment as Seoul's clocks show it. */
const inSeoul = (iso: string) =>
  new Date(Date.parse(iso) + 9 * 3_600_000).toISOString().slice(0, 16).replace("T", " ");

// Several rows pin the order of the checks: yesterday wins over today, today over a named month,
// and last week over this week. "13월" is read as March, since the pattern finds "3월" inside it.
test.each([
  ["어제와 오늘 이야기", "2025-03-14 00:00", "2025-03-15 00:00", "어제"],
  ["오 늘 3월 매출", "2025-03-15 00:00", present, "오늘"],
  ["12월 결산", "2024-12-01 00:00", "2025-01-01 00:00", "2024년 12월"],
  ["3월 계획", "2025-03-01 00:00", "2025-04-01 00:00", "2025년 3월"],
  ["2023년 7월 출시", "2023-07-01 00:00", "2023-08-01 00:00", "2023년 7월"],
  ["작년 3월 매출", "2024-03-01 00:00", "2024-04-01 00:00", "2024년 3월"],
  ["재작년 12월 매출", "2023-12-01 00:00", "2024-01-01 00:00", "2023년 12월"],
  ["07월달 내용", "2024-07-01 00:00", "2024-08-01 00:00", "2024년 7월"],
  ["13월", "2025-03-01 00:00", "2025-04-01 00:00", "2025년 3월"],
  ["저번 달 정리", "2025-02-01 00:00", "2025-03-01 00:00", "지난달"],
  ["이번 달 정리", "2025-03-01 00:00", present, "이번 달"],
  ["최근 0일", "2025-03-14 11:30", present, "최근 1일"],
  ["최근999일", "2024-03-14 11:30", present, "최근 366일"],
  ["최근1000일", "2025-02-13 11:30", present, "최근 30일"],
  ["이번 주 결정사항", "2025-03-10 00:00", present, "이번 주"],
  ["이번 주 말고 지난주", "2025-03-03 00:00", "2025-03-10 00:00", "지난주"],
  ["What did we decide?", "2025-02-13 11:30", present, "최근 30일"],
])("%s is about %s to %s", (question, from, to, label) => {
  const period = parseKoreanPeriod(question, now, seoul);
  expect([inSeoul(period.from), inSeoul(period.to), period.label[0]]).toEqual([from, to, label]);
});

// In Seoul these are a Monday at 09:00, a Sunday at 21:00 and a Wednesday. The Sunday still
// belongs to the week begun six days earlier, and the last week began in the year before.
test.each([
  ["2025-03-17T00:00:00Z", "2025-03-17 00:00"],
  ["2025-03-16T12:00:00Z", "2025-03-10 00:00"],
  ["2025-01-01T00:00:00Z", "2024-12-30 00:00"],
])("this week, asked at %s, began at %s", (moment, from) => {
  expect(inSeoul(parseKoreanPeriod("이번주", Date.parse(moment), seoul).from)).toBe(from);
});

test("last month in January is December", () => {
  const { from } = parseKoreanPeriod("지난달", Date.parse("2025-01-10T00:00:00Z"), seoul);
  expect(inSeoul(from)).toBe("2024-12-01 00:00");
});

// The last day counts in full, so 2 March ends at 3 March 00:00, while today ends at `now`.
// Reversed, future, impossible and empty dates give nothing. The question "오늘" is passed along to
// show that custom dates ignore it.
test.each([
  ["2025-03-15", "2025-03-15", ["2025-03-15 00:00", present, "2025-03-15"]],
  ["2025-03-01", "2025-03-02", ["2025-03-01 00:00", "2025-03-03 00:00", "2025-03-01 ~ 2025-03-02"]],
  ["2025-03-02", "2025-03-01", undefined],
  ["2025-03-01", "2025-03-16", undefined],
  ["2025-02-29", "2025-03-01", undefined],
  ["", "2025-03-01", undefined],
])("chosen dates %s to %s", (first, last, expected) => {
  const period = resolveAssistantPeriod("custom", "오늘", now, seoul, first, last);
  expect(period && [inSeoul(period.from), inSeoul(period.to), period.label[0]]).toEqual(expected);
});

test("a question reaches as far as its scope allows, to the millisecond", () => {
  // `more` lengthens the period by milliseconds, to step just over the limit.
  const reaching = (days: number, more = 0) => ({
    from: new Date(now - days * 86_400_000 - more).toISOString(),
    to: new Date(now).toISOString(),
  });
  expect(isWithinScopeLimit(reaching(366), "channel")).toBe(true);
  expect(isWithinScopeLimit(reaching(366, 1), "channel")).toBe(false);
  // The month has an hour more there than its 31 days.
  expect(isWithinScopeLimit(zonedMonthRange(2025, 10, "Europe/Stockholm"), "all")).toBe(false);
});
