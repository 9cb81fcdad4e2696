/*
 * Chooses the backend for new files, edits the S3 settings and tests either backend. One loaded
 * answer feeds two forms: the page's own, which holds only the chosen backend, and the S3 form
 * with its own save. They depend on each other, as switching to S3 or testing it first checks the
 * stored S3 settings, and both show their messages in the same place. Results from the server
 * replace the shared answer, from which both forms take what is stored.
 */
import {
  getAdminFileStorage,
  testAdminFileStorage,
  updateAdminFileStorageBackend,
} from "../../../api/console/file-storage";
import { isUnanswered } from "../../../api/unanswered";
import type { FileStorageSettings, StorageBackend } from "../../../contracts/console/file-storage";
import { useTranslate } from "../../../language/useTranslate";
import { ChoiceCards } from "../../../ui/ChoiceCards";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleForm } from "../../frame/ConsoleForm";
import { ConsoleLoading } from "../../frame/ConsoleLoading";
import { describeConsoleFailure } from "../../frame/console-texts";
import { useConsoleDraft } from "../../frame/useConsoleDraft";
import { useFormAction } from "../../frame/useFormAction";
import { BackendState } from "./BackendState";
import { S3Card } from "./S3Card";
import { StorageTestCard } from "./StorageTestCard";
import { useS3Form } from "./useS3Form";

/** Where new files are written. What is stored already stays where it is. */
export function FileStoragePage() {
  const t = useTranslate();
  const storage = useAnswer("file-storage", getAdminFileStorage);
  const { answer } = storage;
  // The callbacks here use `s3`, which is declared further down because it needs `form` in turn.
  // They must therefore not be called while this hook call is still running.
  const form = useConsoleDraft({
    stored: answer && { backend: answer.activeBackend },
    read: async () => ({ backend: (await getAdminFileStorage()).activeBackend }),
    async save({ backend }) {
      s3.report();
      // Comes before the update: if the check rejects, the active backend is not touched. The
      // local backend needs no such check.
      if (backend === "s3") await s3.checkStored();
      const saved = await updateAdminFileStorageBackend(backend);
      storage.update(() => saved);
    },
    saved: t("파일 저장소를 변경했습니다."),
    describeFailure(failure) {
      // It may have been changed all the same.
      if (isUnanswered(failure)) storage.reload();
      // A backend that is not configured gets its own text; failures without a text of their own
      // get the general one.
      return describeConsoleFailure(t, failure, {
        codes: {
          FILE_STORAGE_BACKEND_UNCONFIGURED: "선택한 저장소가 서버에 구성되어 있지 않습니다.",
        },
        otherwise: "저장소 전환 전 쓰기·읽기 검증에 실패했습니다. 현재 저장소는 변경되지 않았습니다.",
      });
    },
    // Files would go to the bucket that is stored, not to the one on screen.
    findMistake: ({ backend }) =>
      backend === "s3" && s3.isChanged ? t("변경한 S3 설정을 먼저 검증하고 저장해 주세요.") : undefined,
  });
  // Replaces the answer first and then discards the page's draft, so by then the new answer has
  // already been handed over. It serves both a saved S3 form and a passed test.
  const adopt = (newest: FileStorageSettings) => {
    storage.update(() => newest);
    form.discard();
  };
  const s3 = useS3Form({
    stored: answer?.s3,
    // Merely reading newer settings updates the answer but, unlike `adopt`, does not discard the
    // choice of backend.
    onRead: (newest) => storage.update(() => newest),
    onStart: form.report,
    onSaved: adopt,
  });
  // Tests the backend that is handed in, which need not be the active or the chosen one.
  const test = useFormAction(
    form,
    async (backend: StorageBackend) => {
      s3.report();
      if (backend === "s3") await s3.checkStored();
      await testAdminFileStorage(backend);
      // The test has passed by now, whether its record can be had or not.
      const newest = await getAdminFileStorage().catch(() => undefined);
      // Without a fresh answer the old one stays on the page, and success is reported all the
      // same.
      if (newest) adopt(newest);
      return t(
        backend === "local"
          ? "로컬 저장소의 쓰기·읽기·삭제 테스트에 성공했습니다."
          : "S3 저장소의 쓰기·읽기·삭제 테스트에 성공했습니다.",
      );
    },
    (failure) =>
      describeConsoleFailure(t, failure, {
        otherwise: "저장소 테스트에 실패했습니다. 서버 설정과 접근 권한을 확인해 주세요.",
      }),
  );
  const { draft } = form;
  // Drafts exist only once the settings have been loaded; until then, or if that fails, this
  // stands in for the page.
  if (!draft || !answer || !s3.draft) {
    return (
      <ConsoleLoading
        of={storage}
        loading={t("파일 저장소 설정을 불러오는 중…")}
        failed={t("파일 저장소 설정을 불러오지 못했습니다.")}
        hidesReason
      />
    );
  }
  // The page's own message goes before that of the S3 form if both have one. Saving is disabled
  // while the active backend is chosen, so S3 settings are saved by the button of their own card.
  // S3 can be chosen even when unconfigured, because that card appears only after choosing it,
  // while an unconfigured local backend cannot be chosen.
  return (
    <ConsoleForm
      section="file-storage"
      description={t("첨부 파일, 아바타, 팀 이미지와 커스텀 이미지를 저장할 기본 위치를 선택합니다.")}
      form={{ ...form, error: form.error ?? s3.error, success: form.success ?? s3.success }}
      submitLabel={t("변경사항 저장")}
      disabled={draft.backend === answer.activeBackend}
    >
      <ConsoleCard
        title={t("기본 저장소")}
        description={t("새로 업로드하는 파일은 선택한 저장소에 기록됩니다.")}
      >
        <ChoiceCards
          label={t("기본 저장소")}
          choices={[
            {
              value: "local",
              title: t("로컬 저장소"),
              description: t("Pellora 서버의 전용 데이터 디렉터리에 파일을 저장합니다."),
              state: <BackendState status={answer.local.status} />,
              disabled: !answer.local.configured,
            },
            {
              value: "s3",
              title: "S3",
              description: t(
                answer.s3.source === "database"
                  ? "관리자 콘솔에 저장된 private S3 설정을 사용합니다."
                  : "현재 서버 환경에 설정된 private S3 버킷을 사용합니다.",
              ),
              state: <BackendState status={answer.s3.status} />,
            },
          ]}
          value={draft.backend}
          onChange={(backend) => form.edit({ backend })}
        />
      </ConsoleCard>
      {draft.backend === "s3" && (
        <S3Card
          stored={answer.s3}
          draft={s3.draft}
          isChanged={s3.isChanged}
          busy={s3.busy}
          onEdit={s3.edit}
          onSave={s3.submit}
        />
      )}
      <StorageTestCard
        storage={answer}
        isS3Changed={s3.isChanged}
        testing={test.running?.[0]}
        onTest={test.run}
      />
      <ConsoleCard title={t("전환 시 기존 파일 보호")}>
        <p>
          {t(
            "저장소를 바꿔도 기존 파일은 원래 저장소에서 계속 조회합니다. 이 기능은 파일을 자동 이전하거나 복제하지 않습니다.",
          )}
        </p>
        <p>
          {t(
            "여러 서버에서 Pellora를 운영한다면 로컬 디렉터리를 모든 API 서버가 공유하지 않으므로 S3 사용을 권장합니다.",
          )}
        </p>
      </ConsoleCard>
    </ConsoleForm>
  );
}
