/*
 * Loads the retention settings and the job list, keeps the edits as a draft, and passes both to
 * the sections of one form. Settings go from the answer through toDraft into the draft; a save
 * sends the draft's rules and policies and puts the reply back into the same answer. Jobs take a
 * second path: a start is given the kind and the revision of that answer, and the new job is put
 * into the list at once. Until the settings, the draft and the jobs are all there, a loading state
 * stands in for the form.
 */
import {
  getAdminDataRetentionSettings,
  listAdminDataRetentionJobs,
  previewAdminDataRetention,
  runAdminDataRetention,
  updateAdminDataRetentionSettings,
} from "../../../api/console/retention";
import { doOnce } from "../../../api/unanswered";
import type { DataRetentionSettings, RetentionJob } from "../../../contracts/console/retention";
import { useTranslate } from "../../../language/useTranslate";
import { Callout } from "../../../ui/Callout";
import { useAnswer } from "../../../ui/useAnswer";
import { useFollowedAnswer } from "../../../ui/useFollowedAnswer";
import { ConsoleForm } from "../../frame/ConsoleForm";
import { ConsoleLoading } from "../../frame/ConsoleLoading";
import { describeConsoleFailure } from "../../frame/console-texts";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { useFormAction } from "../../frame/useFormAction";
import { GlobalRetention } from "./GlobalRetention";
import { RetentionJobs } from "./RetentionJobs";
import { RetentionPolicies } from "./RetentionPolicies";
import { RetentionSchedule } from "./RetentionSchedule";
import { findRevivedPolicy, findSharedTarget } from "./retention-policies";
import { isActive } from "./retention-texts";

/**
 * Leaves out revision and updatedAt, so that neither is edited, compared as a setting or sent with
 * a save. The revision stays in the answer, where a purge takes it from.
 */
function toDraft({ revision: _, updatedAt: __, ...settings }: DataRetentionSettings) {
  return settings;
}

export type RetentionDraft = ReturnType<typeof toDraft>;

/** How long messages and files are kept. Saving deletes nothing: that takes a job, by hand or by the clock. */
export function DataRetentionPage() {
  const t = useTranslate();
  // Only the jobs are followed. A purge names the rules as they were read here, so nothing else may be deleted by it.
  const settings = useAnswer("data-retention", getAdminDataRetentionSettings);
  const jobs = useFollowedAnswer("jobs", () => listAdminDataRetentionJobs(), {
    everyMs: 2000,
    // An empty list gives false, as does one with finished jobs only. A started job that is
    // adopted below makes this true again.
    while: (list) => list.some(isActive),
  });
  const { answer } = settings;
  const form = useConsoleDraft({
    stored: answer && toDraft(answer),
    async read() {
      const newest = await getAdminDataRetentionSettings();
      // The answer has to get the newest settings as well, since a purge takes its revision from
      // there. Otherwise the draft could be based on newer rules than the revision names.
      settings.update(() => newest);
      return toDraft(newest);
    },
    isReplacedWhole: true,
    // What is deleted is gone: nobody lets that happen by a period that somebody else has just changed.
    together: [
      ["scheduleEnabled", "messageRetentionEnabled", "messageRetentionDays"],
      ["scheduleEnabled", "fileRetentionEnabled", "fileRetentionDays"],
    ],
    // A save sends the full list of policies, so one that is gone from the newest settings but
    // still in this draft would be sent again. The text names that policy; without one, the falsy
    // result stands for no conflict.
    findConflict(before, mine, newest) {
      const gone = findRevivedPolicy(before.policies, mine.policies, newest.policies);
      return (
        gone &&
        t(
          `다른 관리자가 방금 ‘${gone.name}’ 정책을 삭제했습니다. 여기서도 삭제하거나, 계속 적용하려면 다시 저장하세요.`,
          `Another administrator has just deleted the policy “${gone.name}”. Delete it here, too, or save again to keep it in force.`,
        )
      );
    },
    async save({ policies, ...rules }) {
      // Policies and targets are rebuilt field by field, so that what serves display only stays
      // here: a target with type, id and displayName goes out as type and id.
      const saved = await updateAdminDataRetentionSettings({
        ...rules,
        policies: policies.map(({ id, name, messageRetentionDays, enabled, targets }) => ({
          id,
          name,
          messageRetentionDays,
          enabled,
          targets: targets.map((target) => ({ type: target.type, id: target.id })),
        })),
      });
      // The next purge names the revision of this reply. With the old answer kept, it would name
      // the rules from before the save.
      settings.update(() => saved);
    },
    saved: t("데이터 보존 정책을 저장했습니다."),
    describeFailure: (failure) =>
      describeConsoleFailure(t, failure, {
        codes: {
          DATA_RETENTION_TARGET_INVALID:
            "삭제되었거나 사용할 수 없는 팀 또는 채널이 정책에 포함되어 있습니다.",
        },
        otherwise: "데이터 보존 정책을 저장하지 못했습니다.",
      }),
    findMistake({ policies }) {
      // An empty list of policies passes, but a single policy without targets is a mistake. This
      // goes before the search for shared targets, so its text wins when both apply.
      if (policies.some(({ targets }) => targets.length === 0)) {
        return t("각 사용자 지정 정책에 팀 또는 채널을 하나 이상 추가해 주세요.");
      }
      // The page offers nothing that has a policy, but another administrator may have given it one meanwhile.
      const shared = findSharedTarget(policies);
      return (
        shared &&
        t(
          `다른 관리자가 방금 ‘${shared.target}’ 대상을 추가해 두 정책(${shared.policies.join(", ")})에 들어 있습니다. 여기서 제거한 뒤 다시 저장하세요.`,
          `Another administrator has just added “${shared.target}”, which would then have two policies (${shared.policies.join(", ")}). Remove it here, then save again.`,
        )
      );
    },
  });
  const start = useFormAction(
    form,
    async (kind: RetentionJob["kind"], revision: number) => {
      // The ids on the page tell a new job from older ones of the same kind. With jobs “a” and “b”
      // known and “a”, “b” and “c” in the list read later, only “c” can be the one just asked for,
      // provided its kind matches.
      const known = jobs.answer?.map(({ id }) => id) ?? [];
      const job = await doOnce(
        () => (kind === "preview" ? previewAdminDataRetention() : runAdminDataRetention(revision)),
        async () =>
          (await listAdminDataRetentionJobs()).find((one) => one.kind === kind && !known.includes(one.id)),
      );
      // The list may already hold this job from a reload, so it is filtered out before it goes in
      // front. Both [a, b] and [c, a, b] become [c, a, b] for job c; without the filter, the
      // second would show it twice under one React key.
      jobs.adopt((list) => [job, ...list.filter(({ id }) => id !== job.id)]);
      return t(
        kind === "preview" ? "보존 정책 미리보기를 시작했습니다." : "보존 데이터 삭제를 시작했습니다.",
      );
    },
    (failure) => {
      // A job may be under way all the same: what runs shows, and can be cancelled.
      jobs.reload();
      return describeConsoleFailure(t, failure, {
        codes: {
          DATA_RETENTION_POLICY_CHANGED: "정책이 변경되었습니다. 새로고침 후 다시 확인해 주세요.",
          DATA_RETENTION_JOB_ACTIVE: "이미 실행 중인 삭제 작업이 있습니다.",
        },
        otherwise: "데이터 보존 작업을 시작하지 못했습니다.",
      });
    },
  );
  const { draft, edit } = form;
  const loadFailure = t("데이터 보존 정책을 불러오지 못했습니다.");
  // Settings and jobs are asked for separately and may arrive or fail in either order. A retry
  // asks for both again, and the code below can rely on all three values.
  if (!draft || !answer || !jobs.answer) {
    const reload = () => {
      settings.reload();
      jobs.reload();
    };
    return (
      <ConsoleLoading
        of={{ failure: settings.failure ?? jobs.failure, reload }}
        loading={t("데이터 보존 정책을 불러오는 중…")}
        failed={loadFailure}
        hidesReason
      />
    );
  }
  // With a list to show, a failure of the jobs leaves the form in place and appears as its error,
  // unless the form has one of its own. The first argument of the running start is the kind, which
  // tells the job section which button is busy. A busy form counts as changed there, so no job can
  // be started during a save.
  return (
    <ConsoleForm
      section="data-retention"
      description={t("메시지와 첨부 파일의 보존 기간을 관리하고 실제 삭제 전에 범위를 검토합니다.")}
      form={{ ...form, error: form.error ?? (jobs.failure && loadFailure) }}
      submitLabel={t("변경사항 저장")}
    >
      <Callout kind="warning">
        <strong>{t("삭제 작업은 복구할 수 없습니다")}</strong>
        <p>
          {t(
            "정책 저장만으로 즉시 삭제되지는 않습니다. 미리보기 후 수동 실행하거나 예약 실행을 활성화해야 합니다.",
          )}
        </p>
      </Callout>
      <GlobalRetention draft={draft} onEdit={edit} />
      <RetentionPolicies
        policies={draft.policies}
        initialDays={draft.messageRetentionDays}
        onChange={(policies) => edit({ policies })}
      />
      <RetentionSchedule draft={draft} onEdit={edit} />
      <RetentionJobs
        jobs={jobs.answer}
        starting={start.running?.[0]}
        isChanged={form.isChanged || form.busy}
        onStart={(kind) => void start.run(kind, answer.revision)}
        onCancelled={jobs.reload}
      />
    </ConsoleForm>
  );
}
