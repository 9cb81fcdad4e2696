/*
 * Wraps the Android screens in a language provider and, inside that, an error boundary. When
 * something below the boundary throws while it renders, `failed` turns true and `StartFailure`
 * takes the place of the tree. The provider stands outside the boundary, so the fallback can still
 * call `useTranslate`.
 */
import { Component, type ReactNode } from "react";
import { initialLanguage } from "../language/initial-language";
import { LanguageProvider } from "../language/LanguageProvider";
import { useTranslate } from "../language/useTranslate";
import { MobileApp } from "../shells/android/MobileApp";

/** The Android app's own screen, in place of the web client. It speaks the language of the device. */
export function MobileRoot() {
  return (
    <LanguageProvider language={initialLanguage()}>
      <MobileRootErrorBoundary>
        <MobileApp />
      </MobileRootErrorBoundary>
    </LanguageProvider>
  );
}

/**
 * Nothing sets `failed` back, so once the fallback shows, its button, which reloads the page, is
 * the way on.
 */
class MobileRootErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  /**
   * React calls this for a throw during rendering below; one in an event handler or a promise does
   * not come here.
   */
  static getDerivedStateFromError() {
    return { failed: true };
  }

  override render() {
    return this.state.failed ? <StartFailure /> : this.props.children;
  }
}

/** Whatever has failed, it needs no English table. */
function StartFailure() {
  const t = useTranslate();
  return (
    <div className="app-bootstrap-fallback" role="alert">
      <strong>{t("Pellora 화면을 시작하지 못했습니다.", "Pellora could not start.")}</strong>
      <p>
        {t(
          "Android System WebView를 업데이트한 뒤 다시 시도해 주세요.",
          "Update Android System WebView and try again.",
        )}
      </p>
      <button type="button" onClick={() => location.reload()}>
        {t("다시 시도", "Try again")}
      </button>
    </div>
  );
}
