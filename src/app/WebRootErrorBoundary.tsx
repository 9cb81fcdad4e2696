/*
 * Replaces the whole tree with a message and a reload button once something below throws while it
 * renders. `getDerivedStateFromError` sets `failed`, `render` reads it, and nothing sets it back.
 */
import { Component, type ReactNode } from "react";
import { initialLanguage } from "../language/initial-language";
import { translate } from "../language/translate";

/** The last resort: whatever fails while it is drawn leaves a way back. Its texts need no English table. */
export class WebRootErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override render() {
    if (!this.state.failed) return this.props.children;
    // This boundary stands outside the `LanguageProvider`, and a class cannot use hooks, so it
    // reads the language itself and hands both texts to `translate`.
    const language = initialLanguage();
    const t = (korean: string, english: string) => translate(language, korean, english);
    return (
      <div className="app-bootstrap-fallback" role="alert">
        <span aria-hidden="true">P</span>
        <strong>{t("Pellora 화면을 불러오지 못했습니다.", "Could not load Pellora.")}</strong>
        <p>
          {t(
            "새 버전 적용 중 문제가 발생했습니다. 다시 불러오면 안전하게 복구됩니다.",
            "Something went wrong while a new version was applied. Reloading fixes it safely.",
          )}
        </p>
        <button type="button" onClick={() => location.reload()}>
          {t("다시 불러오기", "Reload")}
        </button>
      </div>
    );
  }
}
