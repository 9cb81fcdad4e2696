/*
 * Draws the form that makes or changes one scheduled task. Each edit passes through change, which
 * lays the altered fields over the form; a new task kind or recurrence is first worked out by
 * setTaskKind or setRecurrence, so that the fields that depend on it move along. Submitting sends
 * the form as it stands, and the saved answer becomes the base for the next save. The parent then
 * learns whether the form may go.
 */
import { useState } from "react";
import { isGone, Making } from "../../../api/unanswered";
import {
  type AiSchedule,
  type AiScheduleFields,
  maxScheduleNameLength,
} from "../../../contracts/ai/schedules";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { keysOf } from "../../../lib/keys-of";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { CheckRow } from "../../../ui/CheckRow";
import { SelectField } from "../../../ui/SelectField";
import { TextField } from "../../../ui/TextField";
import { useAction } from "../../../ui/useAction";
import { useTimeZone } from "../../dates/time-zone";
import { useFailureTeller } from "../../panel/KeptView";
import { ChannelChoice } from "../ChannelChoice";
import { ScheduleMoment } from "./ScheduleMoment";
import { changeSchedule, makeSchedule } from "./save-schedule";
import {
  createDefaultAiSchedule,
  pickScheduleFields,
  recurrenceLabels,
  recurrencesOf,
  setRecurrence,
  setTaskKind,
  taskKindLabels,
} from "./schedule-form";

interface ScheduleEditorProps {
  /** Those that there are. */
  schedules: readonly AiSchedule[];
  /** None for a new one. */
  schedule: AiSchedule | undefined;
  /** Whether it is finished: somebody may have gone on changing it meanwhile. */
  onSave: (saved: AiSchedule, isFinished: boolean) => void;
  /**
   * The cancel button alone calls this. After a save it is the parent that closes the editor, when
   * onSave says that it is finished.
   */
  onClose: () => void;
}

export function ScheduleEditor({ schedules, schedule: opened, onSave, onClose }: ScheduleEditorProps) {
  const t = useTranslate();
  const ownTimeZone = useTimeZone();
  // Starts with the opened task and is replaced by each saved one, so a second save from an editor
  // that began empty changes the task instead of making another. The prop is read at mounting
  // only: to show another task, the editor needs another key.
  const [schedule, setSchedule] = useState(opened);
  // Filled once. A list that is loaded again meanwhile does not overwrite what is being typed.
  const [form, setForm] = useState<AiScheduleFields>(() =>
    schedule
      ? pickScheduleFields(schedule)
      : createDefaultAiSchedule(t("업무 데일리 리캡", "Daily work recap"), ownTimeZone),
  );
  const tell = useFailureTeller(form.name);
  // One for the life of the editor, so that a second try goes through the same Making and
  // makeSchedule can find what an earlier try had made.
  const [making] = useState(() => new Making<AiSchedule>());
  const save = useAction(
    async (sent: AiScheduleFields) => {
      // Given the task as it was last saved here, changeSchedule can tell the fields changed in
      // this form from those changed elsewhere.
      const saved = await (schedule ? changeSchedule(schedule, sent) : makeSchedule(making, sent, schedules));
      return { saved, sent };
    },
    (failure) =>
      tell(
        isGone(failure)
          ? t("다른 곳에서 이미 삭제되었습니다.")
          : describeRefusal(failure, t("예약 작업을 저장하지 못했습니다.")),
      ),
    ({ saved, sent }) => {
      setSchedule(saved);
      // Compared by identity: change builds a new object each time, so a letter typed and deleted
      // again still makes a different form.
      onSave(saved, sent === form);
    },
  );
  const [isChanged, setChanged] = useState(false);
  const change = (part: Partial<AiScheduleFields>) => {
    // Parts are laid over the form of this render, so of two calls in one handler the second would
    // undo the first. Fields that belong together must come in one part.
    setForm({ ...form, ...part });
    setChanged(true);
  };
  const { name, taskKind, recurrence, enabled, channelIds, includeDirectMessages, runOnceAt } = form;
  // A name of spaces alone counts as empty. A single run also needs its moment, which is null once
  // the date field has been emptied; for the other recurrences a null runOnceAt is normal.
  const isReady = name.trim() !== "" && (recurrence !== "once" || runOnceAt !== null);
  return (
    <form
      className="today-form"
      data-unsaved={isChanged || undefined}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        if (isReady) void save.run(form);
      }}
    >
      <p className="today-form-note">
        {t("채널 미선택 시 참여 중인 모든 채널을 포함합니다. 개인 메일과 연결된 일정도 함께 사용합니다.")}
      </p>
      <CheckRow
        title={t("참여 중인 DM 포함")}
        checked={includeDirectMessages}
        onToggle={() => change({ includeDirectMessages: !includeDirectMessages })}
      />
      <TextField
        autoFocus
        label={t("이름")}
        maxLength={maxScheduleNameLength}
        // Whoever types at once replaces the name that a new task is given.
        onFocus={schedule || isChanged ? undefined : (event) => event.currentTarget.select()}
        value={name}
        onChange={(next) => change({ name: next })}
      />
      <SelectField
        label={t("작업", "Task")}
        options={keysOf(taskKindLabels).map((value) => ({ value, label: t(...taskKindLabels[value]) }))}
        value={taskKind}
        onChange={(next) => change(setTaskKind(form, next))}
      />
      <SelectField
        label={t("반복")}
        options={recurrencesOf[taskKind].map((value) => ({ value, label: t(recurrenceLabels[value]) }))}
        value={recurrence}
        onChange={(next) => change(setRecurrence(form, next))}
      />
      <ScheduleMoment form={form} onChange={change} />
      <ChannelChoice
        label={t("대상 채널")}
        channelIds={channelIds}
        onChange={(next) => change({ channelIds: next })}
      />
      <CheckRow title={t("예약 사용")} checked={enabled} onToggle={() => change({ enabled: !enabled })} />
      {save.error && <Callout kind="danger">{save.error}</Callout>}
      <div className="today-form-buttons">
        <Button onClick={onClose}>{t("취소")}</Button>
        <ActionButton
          type="submit"
          kind="primary"
          busy={save.busy}
          busyLabel={t("저장 중…")}
          disabled={!isReady}
        >
          {schedule ? t("변경 저장") : t("예약 만들기")}
        </ActionButton>
      </div>
    </form>
  );
}
