/*
 * Shows the state of the malware scan and lets an administrator switch it on or off. The page
 * reads the settings once into `status`, and the switch and the figures are drawn from that
 * answer. Flipping the switch runs `change`, which saves the wanted value, puts the server's reply
 * in place of the old answer and then sets `outcome` for the success notice. A failure is turned
 * into a text shown in the same card, and if the request went unanswered the settings are read
 * again, since the server may have acted on it.
 */
import { useState } from "react";
import { getAdminAntivirus, updateAdminAntivirus } from "../../api/console/antivirus";
import { doOnce, isUnanswered } from "../../api/unanswered";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { SwitchRow } from "../../ui/SwitchRow";
import { useAnswer } from "../../ui/useAnswer";
import { useKeptFocus } from "../../ui/useKeptFocus";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleFigures } from "../frame/ConsoleFigures";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { describeConsoleFailure, formatConsoleDateTime } from "../frame/console-texts";
import { SystemConsolePageFrame } from "../frame/SystemConsolePageFrame";
import { usePageAction } from "../frame/usePageAction";

/** Whether attached files are searched for malware before anybody gets them. The switch acts at once. */
export function AntivirusPage() {
  const t = useTranslate();
  // Needed for the time of the last scan, which is written in the reader's language.
  const language = useLanguage();
  const status = useAnswer("antivirus", getAdminAntivirus);
  // Undefined until a change has succeeded, so a freshly opened page shows no notice even though
  // the scan is already on or off.
  const [outcome, setOutcome] = useState<"on" | "off">();
  // The first function does the work, the second turns what went wrong into the text for the
  // danger callout. The new value comes in as an argument, because the switch has no draft: each
  // flip is saved by itself.
  const change = usePageAction(
    async (enabled: boolean) => {
      // Cleared before the request, so that a failed second change does not stand beside the
      // success notice of the first.
      setOutcome(undefined);
      // Takes the change itself and a way to find out whether it has already happened. Setting a
      // fixed value rather than flipping the present one lets the check compare plainly: the
      // stored value is the wanted one or it is not.
      const saved = await doOnce(
        () => updateAdminAntivirus(enabled),
        async () => {
          // Asked to switch on, a reading of true hands back the full settings, which then serve
          // as the saved answer. A reading of false gives undefined, meaning that the change is
          // not to be seen.
          const newest = await getAdminAntivirus();
          return newest.enabled === enabled ? newest : undefined;
        },
      );
      // The whole reply replaces the answer, so the waiting, blocked and failed counts move
      // together with the switch.
      status.update(() => saved);
      // Goes by what the server stored and not by the argument, so the notice agrees with the
      // switch drawn from the same reply.
      setOutcome(saved.enabled ? "on" : "off");
    },
    (failure) => {
      // It may have been switched all the same.
      if (isUnanswered(failure)) status.reload();
      // The Korean sentence is the fallback that `describeConsoleFailure` gets for failures it has
      // no better words for.
      return describeConsoleFailure(t, failure, {
        otherwise: "악성 파일 검사 설정을 저장하지 못했습니다.",
      });
    },
  );
  // The switch is disabled while a change is being saved, and a disabled control can lose the
  // keyboard focus. As a hook it has to stand above the early return below, so that each render
  // calls the same hooks in the same order.
  useKeptFocus(change.busy);
  const { answer } = status;
  // Holds until the first settings have come, and covers the failed first load as well, for which
  // `ConsoleLoading` gets its own text. Past this point the answer is known to be there.
  if (!answer) {
    return (
      <ConsoleLoading
        of={status}
        loading={t("악성 파일 검사 설정을 불러오는 중…")}
        failed={t("악성 파일 검사 설정을 불러오지 못했습니다.")}
        hidesReason
      />
    );
  }
  // All of these belong to one reading, so the figures fit the switch beside them. Without a
  // `lastCompletedAt` the paragraph about the last scan is left out.
  const { enabled, pendingFiles, infectedFiles, failedFiles, lastCompletedAt } = answer;
  // The wording for a switch at rest. During a save the row shows the saving text instead, while
  // `checked` keeps the old value until the reply has been taken over.
  const state = enabled ? t("활성화됨") : t("비활성화됨");
  return (
    <SystemConsolePageFrame
      section="antivirus"
      description={t("ClamAV로 메시지 첨부파일을 비동기 검사하고 안전한 파일만 공개합니다.")}
    >
      <ConsoleCard>
        <div data-subject={String(enabled)}>
          <SwitchRow
            title={t("ClamAV 검사")}
            description={t(
              "파일은 먼저 비공개 격리 저장소에 올라가며, 검사 중에는 다운로드·미리보기·문서 편집·RAG 색인이 차단됩니다.",
            )}
            state={change.busy ? t("저장 중…") : state}
            checked={enabled}
            disabled={change.busy}
            onChange={(isOn) => void change.run(isOn)}
          />
        </div>
        <ConsoleFigures
          figures={[
            [t("검사 대기"), pendingFiles.toLocaleString()],
            [t("악성 차단"), infectedFiles.toLocaleString()],
            [t("검사 실패"), failedFiles.toLocaleString()],
          ]}
        />
        <p>
          {t(
            "기존 파일을 일괄 재검사하지 않으며, 활성화한 뒤 새로 업로드되는 파일부터 적용합니다. 검사 서비스 장애 시 파일은 공개되지 않는 fail-closed 방식입니다.",
          )}
        </p>
        {enabled && <p>{t("검사를 끄면 검사 대기 중인 파일을 검사 없이 즉시 사용할 수 있게 됩니다.")}</p>}
        {lastCompletedAt && (
          <p>
            {t("최근 검사 완료")} · {formatConsoleDateTime(t, lastCompletedAt, language)}
          </p>
        )}
        {change.error && <Callout kind="danger">{change.error}</Callout>}
        {outcome && (
          <Callout kind="success">
            {t(
              outcome === "on"
                ? "악성 파일 검사를 켰습니다. 지금부터 업로드되는 첨부파일은 검사 완료 후 공개됩니다."
                : "악성 파일 검사를 껐습니다. 검사 대기 중이던 파일은 즉시 사용할 수 있습니다.",
            )}
          </Callout>
        )}
      </ConsoleCard>
    </SystemConsolePageFrame>
  );
}
