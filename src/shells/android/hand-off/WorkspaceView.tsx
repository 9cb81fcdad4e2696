/*
 * Tells the person why the web client has not opened yet and offers the ways on. `findHindrance`
 * reduces the shared state to one hindrance, which picks the title, the explanation and the main
 * button from the tables here. The buttons change the state or start another try; the opening
 * itself is done in `hand-off`. Without a hindrance the view just shows that it is waiting.
 */
import type { KnownText } from "../../../language/texts";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { BrandMark } from "../../../ui/BrandMark";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { useMobileCore, useMobileState } from "../context";
import type { MobileCore } from "../mobile-core";
import { dropPush } from "../push/push-navigation";
import { findHindrance, findReason, type Hindrance, retryHandOff } from "./hand-off";

const titles = {
  offline: "연결을 기다리고 있습니다.",
  "hand-off": "웹 화면을 열지 못했습니다.",
  push: "알림을 열지 못했습니다.",
  "lost-push": "알림을 열지 못했습니다.",
  registration: "이 기기의 알림을 켜지 못하고 있습니다.",
} satisfies Record<Hindrance, KnownText>;

/**
 * Covers the hindrances for which `findReason` has nothing to say; the other three show the
 * recorded error instead.
 */
const explanations: Partial<Record<Hindrance, KnownText>> = {
  offline: "대화 화면을 열려면 인터넷 연결이 필요합니다.",
  registration: "잠시 후 알림 없이 대화를 엽니다. 앱을 다시 시작하면 알림을 다시 켭니다.",
};

interface WayOn {
  label: KnownText;
  run: (app: MobileCore) => unknown;
}
/**
 * For a failed hand-off this opens the web client again. When offline or after a failed
 * notification no hand-off is possible yet, so `retryHandOff` reads the session again instead.
 */
const retry: WayOn = { label: "다시 시도", run: retryHandOff };
const goOnWithoutPush: WayOn = { label: "알림 닫기", run: dropPush };

/**
 * `lost-push` has no pending notification left to try again, so its main button closes it. For
 * `registration`, setting `opensWithoutPush` lifts the condition in `findHandOffKey`, and the
 * watcher in `handOffWhenSettled` then opens the page.
 */
const waysOn: Record<Hindrance, WayOn> = {
  offline: retry,
  push: retry,
  "lost-push": goOnWithoutPush,
  "hand-off": retry,
  registration: { label: "지금 열기", run: (app) => app.patch({ opensWithoutPush: true }) },
};

/** Stands until the server's web client takes the page over, and says what keeps it from doing so. */
export function WorkspaceView() {
  const t = useTranslate();
  const language = useLanguage();
  const app = useMobileCore();
  const hindrance = useMobileState(findHindrance);
  const reason = useMobileState(findReason);
  const explanation = hindrance && explanations[hindrance];
  // Selecting the comparison instead of the number avoids drawing again when the count goes from 1
  // to 2.
  const authBusy = useMobileState(({ authRuns }) => authRuns > 0);
  return (
    <main className="mobile-wait" aria-busy={hindrance === undefined}>
      <BrandMark letters="P" size="large" />
      <h1>{t(hindrance ? titles[hindrance] : "Pellora를 여는 중…")}</h1>
      {explanation && <p role="status">{t(explanation)}</p>}
      {reason && <Callout kind="danger">{translateMessage(language, reason)}</Callout>}
      {hindrance && (
        <div className="mobile-wait-buttons">
          <Button kind="primary" disabled={authBusy} onClick={() => void waysOn[hindrance].run(app)}>
            {t(waysOn[hindrance].label)}
          </Button>
          {hindrance === "push" && (
            <Button onClick={() => void dropPush(app)}>{t(goOnWithoutPush.label)}</Button>
          )}
          <Button onClick={() => app.patch({ settingsOpen: true })}>{t("앱 및 서버 설정")}</Button>
        </div>
      )}
    </main>
  );
}
