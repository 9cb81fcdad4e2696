/*
 * Builds a preparation sheet for one calendar event out of the last two weeks of conversation. The
 * POST route checks the request, then either points to a job already under way for the same wish
 * or starts a new one. The job reports each status through a callback, which writes it to a map
 * that belongs to the person and is keyed by job id. The GET route reads that map, so a client
 * polls it with the id it was given until the artifact is there.
 */
import { randomUUID } from "node:crypto";
import type { CalendarEvent } from "../../../src/contracts/ai/calendar";
import {
  type MeetingPrepArtifact,
  MeetingPrepJob,
  MeetingPrepJobRef,
  MeetingPrepRequest,
} from "../../../src/contracts/ai/meeting-prep";
import { conversationFor } from "../../conversation/conversation";
import type { Company, Person, TeamUser } from "../../core/company";
import { found } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { type Route, route } from "../../core/route";
import { sayTo } from "../../core/say-to";
import { calendarOf } from "../calendar/calendar";
import { runAiJob } from "../jobs";
import { needAiFeature } from "../settings";
import { findInsights, readSources } from "./insights";

/**
 * Exactly 14 times 24 hours back from now, not from midnight. The purpose text in prepare speaks
 * of two weeks, so both have to change together.
 */
const reachMs = 14 * 86_400_000;

/**
 * The wish is kept beside the job because the job itself does not record which channels were asked
 * for.
 */
interface StoredJob {
  readonly wish: string;
  readonly job: MeetingPrepJob;
}

export const meetingPrepJobsOf = ownState((_: Person) => new Map<string, StoredJob>());

/**
 * A finished or failed job does not count, so asking again after a failure starts a fresh one.
 */
const isUnderWay = ({ status }: MeetingPrepJob) => status === "queued" || status === "running";

function prepare(
  company: Company,
  user: TeamUser,
  event: CalendarEvent,
  channelIds: readonly string[],
): MeetingPrepArtifact {
  // The clock is read once: the end of the window and generatedAt are the same moment.
  const to = company.now();
  const from = new Date(Date.parse(to) - reachMs).toISOString();
  const readings = readSources(company, user, { from, to, channelIds, includeDirectMessages: false });
  // Copies just the three fields that belong in the artifact and drops whatever else a finding
  // carries.
  const insights = findInsights(readings, 3).map(({ kind, text, sources }) => ({ kind, text, sources }));
  // Decisions are left out because the fixed first agenda item already covers them.
  const open = insights.filter(({ kind }) => kind !== "decision");
  const say = (korean: string, english: string) => sayTo(company.person(user.accountId), korean, english);
  // The agenda has one item of 5 minutes and up to three of 10, so it runs from 5 minutes with
  // nothing open to 35 with three or more. Titles are trimmed after the cut at 300, since the cut
  // may fall right behind a space.
  return {
    id: randomUUID(),
    event,
    purpose: say(
      `‘${event.title}’에서 최근 2주의 대화에 남은 일을 함께 확인하고 다음 단계를 정합니다.`,
      `Go through what the last two weeks have left open before “${event.title}”, and decide on the next steps.`,
    ),
    expectedOutcomes: [
      say("남은 할 일의 담당자와 기한", "An owner and a date for each open action"),
      say("미해결 질문에 대한 답", "Answers to the open questions"),
    ],
    insights,
    agenda: [
      {
        title: say("지난 결정 확인", "Review past decisions"),
        minutes: 5,
        reason: say("같은 이해에서 출발합니다.", "Everybody begins from the same understanding."),
        sources: [],
      },
      ...open.slice(0, 3).map(({ text, sources }) => ({
        title: text.slice(0, 300).trim(),
        minutes: 10,
        reason: say("대화에서 아직 끝나지 않았습니다.", "The conversation has not settled it."),
        sources,
      })),
    ],
    sourceMessageCount: Math.min(5000, readings.length),
    generatedAt: to,
  };
}

export const meetingPrepRoutes: readonly Route[] = [
  route("POST", "/ai/meeting-prep", async (call) => {
    const { company, person, user } = call;
    needAiFeature(call, "meeting.prepare");
    const { eventId, channelIds } = await call.body(MeetingPrepRequest);
    // The conversations found are not used, so this loop is a check only: an exception here ends
    // the request before a job exists.
    for (const channelId of channelIds) conversationFor(company, channelId, user);
    const event = found(
      calendarOf(person).events.find(({ id }) => id === eventId),
      "Event",
    );
    // Who asks again for what is being prepared has not heard of it.
    const wish = JSON.stringify([eventId, channelIds.toSorted()]);
    const jobs = meetingPrepJobsOf(person);
    // Channel ids were sorted for the wish, so ["b","a"] and ["a","b"] match the same job.
    const same = [...jobs.values()].find((stored) => stored.wish === wish && isUnderWay(stored.job));
    if (same) return call.answer(MeetingPrepJobRef, { jobId: same.job.jobId, status: same.job.status });
    const jobId = randomUUID();
    // Called once per status. Each call replaces the whole entry and leaves the earlier object as
    // it was.
    runAiJob(company, person, (status, errorCode) => {
      // Messages are read when the job succeeds, while the event is the one found at the time of
      // the request.
      const artifact = status === "succeeded" ? prepare(company, user, event, channelIds) : null;
      const job = { jobId, status, errorCode, artifact, updatedAt: company.now() };
      jobs.set(jobId, { wish, job });
    });
    return call.answer(MeetingPrepJobRef, { jobId, status: "queued" });
  }),
  route("GET", "/ai/meeting-prep/:jobId", (call) =>
    call.answer(MeetingPrepJob, found(meetingPrepJobsOf(call.person).get(call.param("jobId")), "Job").job),
  ),
];
