/*
 * Lists the scheduled tasks and lets the person make, edit, run and delete them. The list comes
 * from useFollowedAnswer; what has been saved or deleted is written into it at once, ahead of the
 * next load. Running and deleting go through one action line, keyed by the task's id, while saving
 * belongs to the editor. One editor is open at a time, below the list and outside its fold.
 */
import "./ScheduledTasks.css";
import { useRef, useState } from "react";
import { listAiSchedules } from "../../../api/ai/schedules";
import { isGone } from "../../../api/unanswered";
import type { AiSchedule } from "../../../contracts/ai/schedules";
import { useCore } from "../../../core/context";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { Disclosure } from "../../../ui/Disclosure";
import { EmptyState } from "../../../ui/EmptyState";
import { LoadFailure } from "../../../ui/LoadFailure";
import { Loading } from "../../../ui/Loading";
import { mayClose } from "../../../ui/unsaved-text";
import { useActionLine } from "../../../ui/useActionLine";
import { useFollowedAnswer } from "../../../ui/useFollowedAnswer";
import { usePolling } from "../../../ui/usePolling";
import { useFailureTeller } from "../../panel/KeptView";
import { runEveryMs } from "../run-interval";
import { ScheduleEditor } from "./ScheduleEditor";
import { ScheduleRow } from "./ScheduleRow";
import { deleteSchedule, runSchedule } from "./save-schedule";
import { isScheduleRunning } from "./schedule-form";

/**
 * Serves both as the editor's React key and to tell whether another task is being opened. A new
 * task has no id yet, so the word stands in for it.
 */
const keyOf = (schedule: AiSchedule | "new") => (schedule === "new" ? schedule : schedule.id);

/** The reports that the assistant makes by itself, at the times that the person sets. */
export function ScheduledTasks({ isActive }: { isActive: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const tell = useFailureTeller();
  const {
    answer: schedules,
    failure,
    renew,
    reload,
    update,
  } = useFollowedAnswer("schedules", listAiSchedules, {
    everyMs: runEveryMs,
    // The short interval holds only while this view is active and some task is queued or running;
    // once the last run has ended, the condition is false.
    while: (all) => isActive && all.some(isScheduleRunning),
  });
  // Undefined until the person folds or unfolds the list or begins a new task. Until then the list
  // is open exactly when there are tasks.
  const [isOpen, setOpen] = useState<boolean>();
  // Holds the task as it was when its editor was opened, not a live entry of the list.
  const [editing, setEditing] = useState<AiSchedule | "new">();
  usePolling(renew, { isActive });
  const act = useActionLine(
    ({ id }: AiSchedule, _: () => Promise<void>, __: KnownText) => id,
    (_, task) => task(),
    (error, { name }, _, otherwise) => {
      // Other failures leave the list alone. Only a task that is gone makes a reload necessary.
      if (!isGone(error)) return tell(`${name} · ${describeRefusal(error, t(otherwise))}`);
      // It goes here, too.
      reload();
      return `${name} · ${t("다른 곳에서 이미 삭제되었습니다.")}`;
    },
    reload,
  );
  const remove = (schedule: AiSchedule) => {
    if (!confirm(t("이 예약 작업을 삭제할까요?"))) return;
    const deleteNow = async () => {
      await deleteSchedule(schedule);
      update((all) => all.filter(({ id }) => id !== schedule.id));
      // Looks at the editor that is open when the answer comes: if the person has moved from task
      // A to task B while A was being deleted, B stays open.
      setEditing((now) => (now !== "new" && now?.id === schedule.id ? undefined : now));
    };
    void act.run(schedule, deleteNow, "예약 작업을 삭제하지 못했습니다.");
  };
  const isExpanded = isOpen ?? (schedules !== undefined && schedules.length > 0);
  const editor = useRef<HTMLDivElement>(null);
  const edit = (schedule: AiSchedule | "new") => {
    // With no editor open the right side is undefined, which differs from every key, so the first
    // press opens one. Pressing the task that is already open changes nothing and keeps what was
    // typed.
    const isOther = keyOf(schedule) !== (editing && keyOf(editing));
    if (isOther && mayClose(editor.current, t)) setEditing(schedule);
  };
  const begin = () => {
    // Unfolding also takes away the empty state, which is drawn only while the list is folded;
    // otherwise it would stand beside the editor.
    setOpen(true);
    edit("new");
  };
  return (
    <div className="ai-schedules">
      {schedules?.length === 0 && !isExpanded && (
        <EmptyState
          icon="clock"
          title={t("아직 예약 작업이 없습니다.")}
          text={t(
            "브리핑은 앞으로 할 일, 리캡은 진행한 일을 정리합니다. 여기에서 자동 실행 시간을 지정하세요.",
          )}
        >
          <Button icon="plus" onClick={begin}>
            {t("예약 작업 만들기")}
          </Button>
        </EmptyState>
      )}
      {!schedules && !failure && <Loading text={t("예약을 불러오는 중…")} shape="cards" />}
      <Disclosure
        isOpen={isExpanded}
        onToggle={setOpen}
        summary={
          <strong>
            {t("예약 작업")} {schedules?.length}
          </strong>
        }
      >
        <p className="ai-schedules-note">
          {t(
            "브리핑·리캡·주간/월간 보고서를 지정한 시간에 생성합니다. 결과는 오늘 화면에 저장되며, 실행 결과와 오류는 아래에서 확인할 수 있습니다.",
          )}
        </p>
        <ul>
          {schedules?.map((schedule) => (
            <ScheduleRow
              key={schedule.id}
              schedule={schedule}
              isBusy={act.isBusy(schedule.id)}
              onEdit={() => edit(schedule)}
              onRun={() => void act.run(schedule, () => runSchedule(schedule), "작업을 실행하지 못했습니다.")}
              onRemove={() => remove(schedule)}
            />
          ))}
        </ul>
        {!editing && (
          <Button icon="plus" onClick={begin}>
            {t("예약 작업 만들기")}
          </Button>
        )}
      </Disclosure>
      {/* It stays when somebody folds the list. */}
      {editing && (
        <div ref={editor}>
          <ScheduleEditor
            key={keyOf(editing)}
            schedules={schedules ?? []}
            schedule={editing === "new" ? undefined : editing}
            onClose={() => setEditing(undefined)}
            onSave={(saved, isFinished) => {
              // Stays true after a first save that did not finish, because editing is still "new".
              // The editor keeps its key and so the text that is being typed.
              const isNew = editing === "new";
              // A new task may be saved twice from the same editor. The first save appends it; the
              // second drops that entry by its id and appends the newer one, so it is never listed
              // twice.
              update((all) =>
                isNew
                  ? [...all.filter(({ id }) => id !== saved.id), saved]
                  : all.map((one) => (one.id === saved.id ? saved : one)),
              );
              reload();
              core.speak(t("변경사항을 저장했습니다."));
              if (isFinished) setEditing(undefined);
              // Clears what an earlier run or deletion had left below the list.
              act.setError(undefined);
            }}
          />
        </div>
      )}
      {act.error && <Callout kind="danger">{act.error}</Callout>}
      <LoadFailure of={{ failure, reload }}>
        {describeRefusal(failure?.error, t("예약 작업을 불러오지 못했습니다."))}
      </LoadFailure>
    </div>
  );
}
