/*
 * Loads the watermark policy, lets it be edited as a draft and saves it as a whole. useAnswer
 * holds what the server last said, and useConsoleDraft holds what is being edited. Reading anew
 * and saving both put the server's reply into the answer, from which the stored side of the draft
 * is derived again. The switches only edit the draft, so nothing is sent before the button is
 * pressed.
 */
import {
  getAdminImageWatermarkSettings,
  updateAdminImageWatermarkSettings,
} from "../../../api/console/watermark";
import type { ImageWatermarkSettings } from "../../../contracts/console/watermark";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Callout } from "../../../ui/Callout";
import { LoadFailure } from "../../../ui/LoadFailure";
import { SwitchRow } from "../../../ui/SwitchRow";
import { Tag } from "../../../ui/Tag";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { formatConsoleDateTime } from "../../frame/console-texts";
import { useConsoleDraft } from "../../frame/useConsoleDraft";

/**
 * The time of the last change is not for editing, so it is taken out here and is not sent back
 * with the draft. All other settings pass through, including ones added to the contract later.
 */
function toDraft({ updatedAt: _, ...settings }: ImageWatermarkSettings) {
  return settings;
}

/** Whether images carry marks, and which. */
export function WatermarkPolicy() {
  const t = useTranslate();
  const language = useLanguage();
  const settings = useAnswer("image-watermark", getAdminImageWatermarkSettings);
  const { answer } = settings;
  const form = useConsoleDraft({
    stored: answer && toDraft(answer),
    // Asks the server again and does not go by the loaded answer. The reply also replaces that
    // answer, so that the date at the foot of the card belongs to the same settings as the draft.
    async read() {
      const newest = await getAdminImageWatermarkSettings();
      settings.update(() => newest);
      return toDraft(newest);
    },
    // The reply and not the draft goes into the answer, as only the reply has the new updatedAt.
    async save(draft) {
      const saved = await updateAdminImageWatermarkSettings(draft);
      settings.update(() => saved);
    },
    // A function, since the message depends on whether the policy was saved as enabled or
    // disabled.
    saved: ({ enabled }) =>
      enabled
        ? t("이미지 워터마크 정책을 저장했습니다. 다음 이미지 조회부터 적용됩니다.")
        : t("이미지 워터마크를 비활성화했습니다. 원본 파일은 변경되지 않습니다."),
    describeFailure: () => t("이미지 워터마크 설정을 저장하지 못했습니다."),
    // With enabled true and both kinds false, this gives the message. With enabled false it gives
    // undefined, whatever the two kinds are, as they do not matter then.
    findMistake: (draft) =>
      draft.enabled && !draft.visibleEnabled && !draft.invisibleEnabled
        ? t("워터마크를 사용할 때는 가시 또는 비가시 방식 중 하나를 켜야 합니다.")
        : undefined,
  });
  const { draft, edit, busy, error, success } = form;
  // Stands below all hooks, which have to run in the same order on each render. Past this point
  // both the draft and the answer are known to exist.
  if (!draft || !answer) {
    return (
      <ConsoleCard>
        <LoadFailure of={settings}>{t("이미지 워터마크 설정을 불러오지 못했습니다.")}</LoadFailure>
        {settings.isPending && <p role="status">{t("이미지 워터마크 설정을 불러오는 중…")}</p>}
      </ConsoleCard>
    );
  }
  // The tag follows the draft and so changes with the switch before anything is saved, while the
  // date follows the saved answer. Turning the main switch off locks the other two but keeps their
  // values in the draft.
  return (
    <ConsoleCard
      title={t("이미지 유출 추적")}
      description={t(
        "JPEG·PNG·GIF·WebP를 사용자에게 전달할 때만 파생본을 만들며, 저장된 원본에는 손대지 않습니다.",
      )}
      headerEnd={
        draft.enabled ? <Tag kind="success">{t("사용 중")}</Tag> : <Tag>{t("사용 안 함", "Disabled")}</Tag>
      }
    >
      <div>
        <SwitchRow
          title={t("이미지 워터마크 사용")}
          description={t("권한 검사를 통과한 이미지 조회와 다운로드에 동일하게 적용합니다.")}
          checked={draft.enabled}
          disabled={busy}
          onChange={(enabled) => edit({ enabled })}
        />
        <SwitchRow
          title={t("옅은 가시성 워터마크")}
          description={t("이미지 위에 Pellora와 개인 식별이 불가능한 추적 토큰을 옅게 반복 표시합니다.")}
          checked={draft.visibleEnabled}
          disabled={busy || !draft.enabled}
          onChange={(visibleEnabled) => edit({ visibleEnabled })}
        />
        <SwitchRow
          title={t("비가시 워터마크")}
          description={t("화소에 사용자별 추적 정보를 삽입해 일반적인 JPEG 재압축 후에도 식별을 돕습니다.")}
          checked={draft.invisibleEnabled}
          disabled={busy || !draft.enabled}
          onChange={(invisibleEnabled) => edit({ invisibleEnabled })}
        />
      </div>
      <div className="console-buttons">
        <ActionButton kind="primary" busy={busy} busyLabel={t("저장 중…")} onClick={form.submit}>
          {t("설정 저장")}
        </ActionButton>
      </div>
      <p>
        {t(
          "추적 토큰에는 이름·이메일·계정 ID가 직접 노출되지 않습니다. 워터마크 처리가 실패하면 보호되지 않은 원본을 대신 보내지 않습니다.",
        )}
      </p>
      {answer.updatedAt && (
        <p>
          {t("최근 변경")} · {formatConsoleDateTime(t, answer.updatedAt, language)}
        </p>
      )}
      {error && <Callout kind="danger">{error}</Callout>}
      {success && <Callout kind="success">{success}</Callout>}
    </ConsoleCard>
  );
}
