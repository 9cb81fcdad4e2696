import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { getActiveServer } from "../mobile-core";
import { formatUpdateSize } from "./update-state";
import { installUpdate } from "./updates";

/** A newer version of the app, as the active server offers it. */
export function UpdateCard() {
  const t = useTranslate();
  const language = useLanguage();
  const app = useMobileCore();
  const server = useMobileState(getActiveServer);
  const update = useMobileState((state) => state.update);
  const updateMessage = useMobileState((state) => state.updateMessage);
  const installing = useMobileState((state) => state.installing);
  const offered = update?.available ? update : undefined;
  const size = offered?.size === undefined ? t("크기 확인 중") : formatUpdateSize(offered.size);
  if (server === undefined || (offered === undefined && updateMessage === undefined)) return null;
  return (
    <MobileCard
      eyebrow={t("보안 업데이트")}
      title={
        offered
          ? t(`Pellora ${offered.versionName} 업데이트`, `Pellora ${offered.versionName}`)
          : t("앱 업데이트 확인")
      }
    >
      {offered && (
        <p>
          {t(
            `현재 ${offered.currentVersion} · 다운로드 ${size}`,
            `Now ${offered.currentVersion} · download ${size}`,
          )}
        </p>
      )}
      {updateMessage && <p role="status">{translateMessage(language, updateMessage)}</p>}
      {offered && (
        <ActionButton
          busy={installing}
          busyLabel={t("검증·다운로드 중…")}
          onClick={() => void installUpdate(app, server)}
        >
          {t("안전하게 업데이트")}
        </ActionButton>
      )}
    </MobileCard>
  );
}
