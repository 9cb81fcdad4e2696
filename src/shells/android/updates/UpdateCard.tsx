/*
 * Shows the update that the shared state holds, with its versions, its size and a button that
 * installs it. Without an available update, only a message, such as a failed check, brings up a
 * card, and with neither nothing is rendered. The button starts installUpdate, whose progress
 * returns through the same state.
 */
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { formatUpdateSize } from "./update-state";
import { installUpdate } from "./updates";

/** A newer version of the app, as the active server offers it. */
export function UpdateCard() {
  const t = useTranslate();
  const language = useLanguage();
  const app = useMobileCore();
  const update = useMobileState((state) => state.update);
  const updateMessage = useMobileState((state) => state.updateMessage);
  const installing = useMobileState((state) => state.installing);
  // The message is stored untranslated and translated on rendering, so it follows a change of
  // language.
  const message = updateMessage && <p role="status">{translateMessage(language, updateMessage)}</p>;
  // Covers both an update not yet known and an answer without one. Past this point the type
  // guarantees the version name and size read below.
  if (!update?.available) {
    return (
      message && (
        <MobileCard eyebrow={t("보안 업데이트")} title={t("앱 업데이트 확인")}>
          {message}
        </MobileCard>
      )
    );
  }

  const { versionName, currentVersion } = update;
  const size = formatUpdateSize(update.size);
  return (
    <MobileCard
      eyebrow={t("보안 업데이트")}
      title={t(`Pellora ${versionName} 업데이트`, `Pellora ${versionName}`)}
    >
      <p>{t(`현재 ${currentVersion} · 다운로드 ${size}`, `Now ${currentVersion} · download ${size}`)}</p>
      {message}
      <ActionButton
        busy={installing}
        busyLabel={t("검증·다운로드 중…")}
        onClick={() => void installUpdate(app)}
      >
        {t("안전하게 업데이트")}
      </ActionButton>
    </MobileCard>
  );
}
