import { useEffect, useState } from "react";
import { createAiMeetingPrepJob, getAiMeetingPrepJob } from "../../../api/ai/meeting-prep";
import { doOnce, isUnanswered } from "../../../api/unanswered";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type { MeetingPrepJob } from "../../../contracts/ai/meeting-prep";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { startPolling } from "../../../lib/polling";
import { useAction } from "../../../ui/useAction";
import { useFailureTeller } from "../../panel/KeptView";

/** Has a meeting prepared, and follows that to its end. */
export function useMeetingPrepJob({ provider, id: eventId, title }: CalendarEvent) {
  const t = useTranslate();
  const tell = useFailureTeller(title);
  const [job, setJob] = useState<Pick<MeetingPrepJob, "jobId" | "status" | "errorCode" | "artifact">>();
  const { setError, ...start } = useAction(
    (channelIds: string[]) => {
      // Nothing lists what is being prepared. Asked once more, the server answers with the work that it has begun.
      const begin = () => createAiMeetingPrepJob({ provider, eventId, channelIds });
      return doOnce(begin, begin);
    },
    (failure) =>
      tell(
        isUnanswered(failure)
          ? t("응답을 받지 못해 회의 준비가 시작되었는지 알 수 없습니다. 잠시 후 다시 시도해 주세요.")
          : describeRefusal(failure, t("회의 준비를 시작하지 못했습니다.")),
      ),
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
