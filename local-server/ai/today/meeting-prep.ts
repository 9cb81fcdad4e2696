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
import { calendarOf } from "../calendar/calendar";
import { runAiJob } from "../jobs";
import { findInsights, readSources } from "./insights";

const reachMs = 14 * 86_400_000;

const jobsOf = ownState((_: Person) => new Map<string, MeetingPrepJob>());

function prepare(
  company: Company,
  user: TeamUser,
  event: CalendarEvent,
  channelIds: readonly string[],
): MeetingPrepArtifact {
  const to = company.now();
  const from = new Date(Date.parse(to) - reachMs).toISOString();
  const readings = readSources(company, user, { from, to, channelIds, includeDirectMessages: false });
  const insights = findInsights(readings, 3).map(({ kind, text, sources }) => ({ kind, text, sources }));
  const open = insights.filter(({ kind }) => kind !== "decision");
  return {
    id: randomUUID(),
    event,
    purpose: `‘${event.title}’에서 최근 2주의 대화에 남은 일을 함께 확인하고 다음 단계를 정합니다.`,
    expectedOutcomes: ["남은 할 일의 담당자와 기한", "미해결 질문에 대한 답"],
    insights,
    agenda: [
      { title: "지난 결정 확인", minutes: 5, reason: "같은 이해에서 출발합니다.", sources: [] },
      ...open.slice(0, 3).map(({ text, sources }) => ({
        title: text.slice(0, 300).trim(),
        minutes: 10,
        reason: "대화에서 아직 끝나지 않았습니다.",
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
    const { eventId, channelIds } = await call.body(MeetingPrepRequest);
    for (const channelId of channelIds) conversationFor(company, channelId, user);
    const event = found(
      calendarOf(person).events.find(({ id }) => id === eventId),
      "Event",
    );
    const jobId = randomUUID();
    runAiJob(company, person, (status, errorCode) => {
      const artifact = status === "succeeded" ? prepare(company, user, event, channelIds) : null;
      jobsOf(person).set(jobId, { jobId, status, errorCode, artifact, updatedAt: company.now() });
    });
    return call.answer(MeetingPrepJobRef, { jobId, status: "queued" });
  }),
  route("GET", "/ai/meeting-prep/:jobId", (call) =>
    call.answer(MeetingPrepJob, found(jobsOf(call.person).get(call.param("jobId")), "Job")),
  ),
];
