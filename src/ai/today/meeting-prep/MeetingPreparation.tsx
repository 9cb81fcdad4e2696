/*
 * Shows one meeting's preparation from the choice of channels to the finished result. Which part
 * shows follows from the job: none yet gives the channel form, one with an artifact gives the
 * result, a failed one its error, and one still under way a waiting note. The job itself lives in
 * the shared preparations state, where useMeetingPrepJob writes it, while the chosen channels
 * belong to this component.
 */
import { useRef, useState } from "react";
import { maxMeetingChannels } from "../../../contracts/ai/meeting-prep";
import { useCore } from "../../../core/context";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { IconButton } from "../../../ui/IconButton";
import { useDialogFocus } from "../../../ui/useDialogFocus";
import { useFirstEffect } from "../../../ui/useFirstEffect";
import { ChannelChoice } from "../ChannelChoice";
import { PreparedMeeting } from "./PreparedMeeting";
import { closePreparation, type Preparation } from "./preparations";
import { useMeetingPrepJob } from "./useMeetingPrepJob";

/** Gathers what a meeting is about, from the channels that the person chooses and no others. */
export function MeetingPreparation(preparation: Preparation) {
  const { id, event, job } = preparation;
  const t = useTranslate();
  const core = useCore();
  // Kept outside the form, so the choice is still there when a refused follow-up takes the job
  // away and the form returns.
  const [channelIds, setChannelIds] = useState<string[]>([]);
  const start = useMeetingPrepJob(preparation);
  // Used both for focus and for scrolling. The tabIndex of -1 lets code focus the section without
  // adding a stop for the Tab key.
  const section = useRef<HTMLElement>(null);
  useDialogFocus(section);
  // It opens below a list that may fill the panel.
  useFirstEffect(() => section.current?.scrollIntoView({ block: "nearest" }));
  // At zero the start button is disabled, so a job is not asked for without a channel.
  const count = channelIds.length;
  // An artifact outranks a failed status: the error shows only where there is no result. The form
  // does not return after such a failure, since the job is still there; prepareMeeting for the
  // same event, while this one shows, begins with a fresh form.
  const hasFailed = job && ["failed", "blocked_quota", "cancelled"].includes(job.status);
  return (
    <section ref={section} tabIndex={-1} className="today-form" aria-label={t("회의 준비")}>
      <header>
        <div>
          <h4>{event.title}</h4>
          <p>{t("근거로 사용할 채널을 직접 선택하세요. 선택하지 않은 채널과 DM은 분석하지 않습니다.")}</p>
        </div>
        <IconButton icon="close" label={t("회의 준비 닫기")} onClick={() => closePreparation(core, id)} />
      </header>
      {start.error && <Callout kind="danger">{start.error}</Callout>}
      {!job && (
        <>
          <ChannelChoice
            label={t("대상 채널")}
            channelIds={channelIds}
            most={maxMeetingChannels}
            onChange={setChannelIds}
          />
          <ActionButton
            kind="primary"
            icon="sparkles"
            busy={start.busy}
            busyLabel={t("등록 중…")}
            disabled={count === 0}
            onClick={() => void start.run(channelIds)}
          >
            {t(`선택한 ${count}개 채널로 준비`, `Prepare from ${countOf(count, "channel")}`)}
          </ActionButton>
        </>
      )}
      {job?.artifact && <PreparedMeeting artifact={job.artifact} />}
      {hasFailed && !job.artifact && (
        <Callout kind="danger">
          {t("회의 준비를 완료하지 못했습니다.")} {job.errorCode ?? job.status}
        </Callout>
      )}
      {job && !job.artifact && !hasFailed && (
        <Callout>{t("선택한 채널에서 근거를 수집하고 있습니다…")}</Callout>
      )}
    </section>
  );
}
