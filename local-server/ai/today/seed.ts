/*
 * Fills one person's day with sample content by writing into the stores that reports,
 * notifications, saved messages and schedules normally use. It expects the person and the
 * "release" conversation to exist already, and leaves out whatever lacks its source.
 */
import { conversationsIn } from "../../conversation/conversation";
import { savedIdsOf } from "../../conversation/message";
import { notify } from "../../conversation/notifications";
import type { Company } from "../../core/company";
import { dealtOf, findTodayItems } from "./briefing";
import { homeOf } from "./insights";
import { reportsOf, writeReport } from "./reports";
import { addSchedule } from "./schedules";

/**
 * Spread first into each schedule below, so that a schedule can override single fields.
 */
const commonFields = {
  enabled: true,
  timeZone: "Asia/Seoul",
  dayOfWeek: null,
  dayOfMonth: null,
  runOnceAt: null,
  channelIds: [],
  includeDirectMessages: true,
};

/** Gives one person a day with something of everything: what is due, saved, promised and already done. */
export function seedToday(company: Company): void {
  const person = company.personNamed("seoyeon");
  const user = homeOf(company, person);
  if (!user) return;
  const wish = { purpose: "recap", days: 7, channelIds: [], includeDirectMessages: true } as const;
  // Written directly instead of through a job, so the report is there at once.
  reportsOf(person).recap = { recap: writeReport(company, user, wish), pending: false };

  const release = conversationsIn(company).get("release");
  // Takes the two oldest of the last eight human messages longer than 20 characters.
  const [first, second] =
    release?.messages.filter(({ text, author }) => author.kind === "human" && text.length > 20).slice(-8) ??
    [];
  if (release && first) notify(company, release, first, user, "reminder");
  if (second) savedIdsOf(person).add(second.id);

  const items = findTodayItems(company, user).filter(({ kind }) => kind === "action_item");
  // The first action item becomes completed and the second hidden. With fewer items, the missing
  // step is skipped.
  const [done, hidden] = items;
  if (done) dealtOf(person).set(done.id, { status: "completed", completedAt: company.now() });
  if (hidden) dealtOf(person).set(hidden.id, { status: "hidden", completedAt: null });

  addSchedule(company, user, {
    ...commonFields,
    name: "출근길 브리핑",
    taskKind: "today_briefing",
    recurrence: "weekdays",
    deliveryTime: "08:30",
  });
  // Day 5 is Friday. Being disabled, it gets no next run and its loop ends immediately.
  addSchedule(company, user, {
    ...commonFields,
    name: "2.4 출시 관련 채널 주간 보고",
    taskKind: "weekly_report",
    recurrence: "weekly",
    deliveryTime: "17:00",
    dayOfWeek: 5,
    enabled: false,
    channelIds: ["product", "release"],
  });
}
