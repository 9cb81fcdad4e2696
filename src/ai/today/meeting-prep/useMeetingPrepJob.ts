import { useEffect, useState } from "react";
import { createAiMeetingPrepJob, getAiMeetingPrepJob } from "../../../api/ai/meeting-prep";
import { isUnanswered } from "../../../api/unanswered";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type { MeetingPrepJob } from "../../../contracts/ai/meeting-prep";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { startPolling } from "../../../lib/polling";
import { useAction } from "../../../ui/useAction";

/** Has a meeting prepared, and follows that to its end. */
export function useMeetingPrepJob({ provider, id: eventId }: CalendarEvent) {
  const t = useTranslate();
  const [job, setJob] = useState<Pick<MeetingPrepJob, "jobId" | "status" | "errorCode" | "artifact">>();
  const { setError, ...start } = useAction(
    (channelIds: string[]) => createAiMeetingPrepJob({ provider, eventId, channelIds }),
    (failure) => describeRefusal(failure, t("회의 준비를 시작하지 못했습니다.")),
    (begun) => setJob({ ...begun, errorCode: null, artifact: null }),
  );
  const isRunning = job?.status === "queued" || job?.status === "running";
  const runningId = isRunning ? job.jobId : undefined;
  useEffect(() => {
    if (runningId === undefined) return;
    const follow = async (life: AbortSignal) => {
      const next = await getAiMeetingPrepJob(runningId);
      if (!life.aborted) setJob(next);
    };
    const onFailure = (failure: unknown) => {
      if (isUnanswered(failure)) return;
      setJob(undefined);
      setError(describeRefusal(failure, t("회의 준비 결과를 불러오지 못했습니다.")));
    };
    return startPolling(follow, { intervalMs: 2000, onFailure }).stop;
  }, [runningId, setError, t]);
  return { job, start };
}
