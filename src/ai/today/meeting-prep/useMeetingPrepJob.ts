/*
 * Starts the job for a meeting and polls it while it is queued or running, writing each answer
 * into the shared preparations state. That write comes back as the `job` handed in, which keeps
 * the polling going or ends it. A preparation that is shown again with an unfinished job is
 * followed anew, because the effect depends on the job's id alone and not on who started it.
 */
import { useEffect } from "react";
import { createAiMeetingPrepJob, getAiMeetingPrepJob } from "../../../api/ai/meeting-prep";
import { doOnce, isUnanswered } from "../../../api/unanswered";
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { startPolling } from "../../../lib/polling";
import { useAction } from "../../../ui/useAction";
import { useFailureTeller } from "../../panel/KeptView";
import { type Preparation, setPreparationJob } from "./preparations";

/** Has a meeting prepared, and follows that to its end. */
export function useMeetingPrepJob({ id, event, job }: Preparation) {
  const { provider, id: eventId, title } = event;
  const t = useTranslate();
  const core = useCore();
  const tell = useFailureTeller(title);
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
    (begun) => setPreparationJob(core, id, { ...begun, errorCode: null, artifact: null }),
  );
  const isRunning = job?.status === "queued" || job?.status === "running";
  // The effect hangs on the id and not on the job object, which is replaced at each answer;
  // otherwise every poll would restart the polling. Going from queued to running changes nothing
  // here.
  const runningId = isRunning ? job.jobId : undefined;
  useEffect(() => {
    if (runningId === undefined) return;
    const follow = async (life: AbortSignal) => {
      const next = await getAiMeetingPrepJob(runningId);
      // An answer that arrives after the following has stopped must not write over newer state.
      if (life.aborted) return;
      setPreparationJob(core, id, next);
      // It comes by itself, while the person does something else.
      if (next.artifact) core.speak(core.t("새 결과가 준비되었습니다."));
    };
    const onFailure = (failure: unknown) => {
      // No answer says nothing about the job, so it stays as it is.
      if (isUnanswered(failure)) return;
      // Taking the job away ends the polling and brings the channel form back, with the error set
      // below above it.
      setPreparationJob(core, id, undefined);
      setError(describeRefusal(failure, t("회의 준비 결과를 불러오지 못했습니다.")));
    };
    return startPolling(follow, { intervalMs: 2000, onFailure }).stop;
  }, [runningId, setError, t, core, id]);
  return start;
}
