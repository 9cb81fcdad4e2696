import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { numberFormat } from "../../../lib/format";
import { Button } from "../../../ui/Button";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { pushKindLabels } from "./push-records";

/** The message that a notification has led to. */
export function PushTargetCard() {
  const t = useTranslate();
  const language = useLanguage();
  const app = useMobileCore();
  const target = useMobileState((state) => state.pushTarget);
  if (target === undefined) return null;
  return (
    <MobileCard eyebrow={t("알림 대상 확인됨")} title={t(pushKindLabels[target.kind])}>
      <dl className="mobile-card-facts">
        <dt>{t("대화")}</dt>
        <dd>{t(target.conversation.kind === "direct" ? "다이렉트 메시지" : "채널")}</dd>
        <dt>{t("메시지 위치")}</dt>
        <dd>#{numberFormat(language).format(target.message.sequence)}</dd>
      </dl>
      <p>{t("권한 검사를 통과했으며 아래 대화에서 해당 메시지 위치를 열었습니다.")}</p>
      <Button onClick={() => app.patch({ pushTarget: undefined })}>{t("알림 닫기")}</Button>
    </MobileCard>
  );
}
