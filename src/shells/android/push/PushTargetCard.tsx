/*
 * Shows the pushTarget of the app's state as a card, with the kind of conversation and the number
 * of the message. Both buttons act by patching that shared state: one clears the target, the other
 * closes the settings.
 */
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { numberFormat } from "../../../lib/format";
import { Button } from "../../../ui/Button";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { pushKindLabels } from "./push-records";

/** The message that a notification has led to while the person is busy in the settings. */
export function PushTargetCard() {
  const t = useTranslate();
  const language = useLanguage();
  const app = useMobileCore();
  const target = useMobileState((state) => state.pushTarget);
  // Must come after the hooks above, which have to run in the same order in each render.
  if (target === undefined) return null;
  return (
    <MobileCard eyebrow={t("알림 대상 확인됨")} title={t(pushKindLabels[target.kind])} isNextStep>
      <dl className="mobile-card-facts">
        <dt>{t("대화")}</dt>
        <dd>{t(target.conversation.kind === "direct" ? "다이렉트 메시지" : "채널")}</dd>
        <dt>{t("메시지 위치")}</dt>
        <dd>#{numberFormat(language).format(target.message.sequence)}</dd>
      </dl>
      <p>{t("권한 검사를 통과했습니다. 대화를 열면 해당 메시지가 보입니다.")}</p>
      <div className="mobile-card-buttons">
        <Button onClick={() => app.patch({ pushTarget: undefined })}>{t("알림 닫기")}</Button>
        <Button kind="primary" onClick={() => app.patch({ settingsOpen: false })}>
          {t("메시지 열기")}
        </Button>
      </div>
    </MobileCard>
  );
}
