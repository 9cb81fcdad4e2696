/*
 * Writes briefings and recaps from stored conversations and keeps the latest of each purpose for
 * every person. runReport starts a background job, which calls writeReport once it succeeds and
 * puts the outcome into reportsOf, where the "latest" route picks it up. Schedules use the same
 * path with their own wishes, so a scheduled and a manual recap land in the same place. The recap
 * settings are a separate record for each person, and only a manual recap draws its sources from
 * them.
 */
import { randomUUID } from "node:crypto";
import { AiJobRef, type AiJobStatus } from "../../../src/contracts/ai/jobs";
import {
  DailyRecapResult,
  DailyRecapSettings,
  DailyRecapSettingsUpdate,
  type RecapInsight,
  type RecapPurpose,
  RecapQuery,
} from "../../../src/contracts/ai/recaps";
import type { Company, Person, TeamUser } from "../../core/company";
import { ownState } from "../../core/own-state";
import { type Route, route } from "../../core/route";
import { sayTo } from "../../core/say-to";
import { nextEventsOf } from "../calendar/calendar";
import { runAiJob } from "../jobs";
import { needAiFeature } from "../settings";
import { findInsights, readSources } from "./insights";

const day = 86_400_000;

/**
 * The contract lets a recap be null. This is the form that is there, so writeReport has to return
 * a report or throw.
 */
type Report = NonNullable<DailyRecapResult["recap"]>;

/** The latest report of each purpose, and how its next one stands. */
export const reportsOf = ownState(
  (_: Person): Record<RecapPurpose, DailyRecapResult> => ({
    briefing: { recap: null, pending: false },
    recap: { recap: null, pending: false },
  }),
);

/**
 * These defaults hold until the person sends a first change, and updatedAt stays null until then.
 */
const settingsOf = ownState(
  ({ preferences }: Person): DailyRecapSettings => ({
    featureEnabled: true,
    enabled: false,
    timeZone: preferences.timeZone,
    deliveryTime: "18:00",
    includeWeekends: false,
    includeDirectMessages: true,
    channelIds: [],
    nextRunAt: null,
    updatedAt: null,
  }),
);

/** What a report is made from. */
export interface ReportWish {
  /**
   * Decides more than the slot a report is stored in: only a briefing lists calendar events, and
   * its overview is worded differently.
   */
  purpose: RecapPurpose;
  /**
   * Counted in spans of 24 hours back from now, so 7 reaches to the same hour a week ago.
   */
  days: number;
  channelIds: readonly string[];
  includeDirectMessages: boolean;
}

/**
 * Gives calendar events the shape of insights, so that they fit into one list with the findings
 * from messages. All-day events are left out, because each line opens with a start time.
 */
function describeEvents(person: Person): RecapInsight[] {
  // Shows hours and minutes on a 24-hour clock, such as 09:30, in Seoul time whatever zone the
  // person has chosen.
  const time = new Intl.DateTimeFormat("sv-SE", { timeZone: "Asia/Seoul", timeStyle: "short" });
  return nextEventsOf(person)
    .filter(({ allDay }) => !allDay)
    .map(({ id, provider, title, startAt, sourceUrl: webUrl }) => {
      const personal = { kind: "personal", service: "calendar", accountId: provider, provider } as const;
      // An event has no channel or message behind it, so its own id fills both places.
      const place = {
        channelId: id,
        channelDisplayName: sayTo(person, "캘린더", "Calendar"),
        messageId: id,
        messageSequence: 1,
      };
      return {
        kind: "highlight",
        text: `${time.format(Date.parse(startAt))} ${title}`,
        sources: [{ ...place, personal: { ...personal, id, title, webUrl } }],
      };
    });
}

/** Writes a report from what is stored now. */
export function writeReport(company: Company, user: TeamUser, wish: ReportWish): Report {
  // One reading of the clock serves as the end of the period and as generatedAt.
  const to = company.now();
  const from = new Date(Date.parse(to) - wish.days * day).toISOString();
  const readings = readSources(company, user, { from, to, ...wish });
  const insights = findInsights(readings, wish.purpose === "briefing" ? 2 : 4);
  const person = company.person(user.accountId);
  const events = wish.purpose === "briefing" ? describeEvents(person) : [];
  // Counts findings from conversations only, since calendar events are not in this list.
  const count = (kind: RecapInsight["kind"]) => insights.filter((insight) => insight.kind === kind).length;
  const overview =
    wish.purpose === "briefing"
      ? sayTo(
          person,
          `앞으로 24시간에 일정이 ${events.length}개 있고, 대화에서 확인할 일이 ${insights.length}개 나왔습니다.`,
          `Events in the next 24 hours: ${events.length}. From your conversations: ${insights.length} things to look at.`,
        )
      : sayTo(
          person,
          `결정 ${count("decision")}개, 할 일 ${count("action_item")}개, 위험 ${count("risk")}개, 답을 기다리는 질문 ${count("open_question")}개를 찾았습니다.`,
          `Decisions: ${count("decision")}. Action items: ${count("action_item")}. Risks: ${count("risk")}. Open questions: ${count("open_question")}.`,
        );
  // Events come first, so the limit of 30 cuts conversation findings from the end: with 4 events,
  // at most 26 of them remain.
  return {
    id: randomUUID(),
    overview,
    insights: [...events, ...insights.map(({ kind, text, sources }) => ({ kind, text, sources }))].slice(
      0,
      30,
    ),
    periodFrom: from,
    periodTo: to,
    sourceMessageCount: Math.min(5000, readings.length),
    generatedAt: to,
  };
}

/** Has a report made in the background; the stored one stays until the new one is there. */
export function runReport(
  company: Company,
  user: TeamUser,
  wish: ReportWish,
  follow: (status: AiJobStatus, errorCode: string | null) => void = () => {},
): void {
  const person = company.person(user.accountId);
  // Runs for each status the job passes through and replaces the stored record as a whole every
  // time.
  runAiJob(company, person, (status, errorCode) => {
    // Until the job succeeds, the report from before is carried over. A failed run therefore
    // leaves it readable, next to the new status and error code.
    const recap =
      status === "succeeded" ? writeReport(company, user, wish) : reportsOf(person)[wish.purpose].recap;
    const pending = status === "queued" || status === "running";
    reportsOf(person)[wish.purpose] = { recap, pending, status, errorCode };
    // Called after the record is stored, so a follower that reads reportsOf already sees this
    // status.
    follow(status, errorCode);
  });
}

export const reportRoutes: readonly Route[] = [
  route("GET", "/ai/daily-recap/settings", (call) =>
    call.answer(DailyRecapSettings, settingsOf(call.person)),
  ),
  route("PATCH", "/ai/daily-recap/settings", async (call) => {
    const update = await call.body(DailyRecapSettingsUpdate);
    // Changes the stored object in place, which is what makes the update last. Fields that were
    // not sent keep their values, and updatedAt comes last so that the server's time wins.
    const settings = Object.assign(settingsOf(call.person), update, { updatedAt: call.company.now() });
    return call.answer(DailyRecapSettings, settings);
  }),
  route("GET", "/ai/daily-recap/latest", (call) =>
    call.answer(DailyRecapResult, reportsOf(call.person)[call.query(RecapQuery).purpose]),
  ),
  route("POST", "/ai/daily-recap/run", async (call) => {
    // The body is read before the feature check because the purpose decides which feature is
    // needed.
    const { purpose } = await call.body(RecapQuery);
    needAiFeature(call, purpose === "recap" ? "recap.daily" : "briefing.today");
    // A briefing ignores these choices and takes a fixed set of sources that includes direct
    // messages.
    const { channelIds, includeDirectMessages } = settingsOf(call.person);
    const sources =
      purpose === "recap"
        ? { channelIds, includeDirectMessages }
        : { channelIds: [], includeDirectMessages: true };
    runReport(call.company, call.user, { purpose, days: 1, ...sources });
    // This id is made for the answer alone. How the run stands is read by purpose from the
    // "latest" route.
    return call.answer(AiJobRef, { jobId: randomUUID(), status: "queued" });
  }),
];
