import { Component, type ReactNode } from "react";
import { MobileApp } from "../shells/android/MobileApp";

/** The Android app's own screen, in place of the web client. Its texts are Korean in every language. */
export function MobileRoot() {
  return (
    <MobileRootErrorBoundary>
      <MobileApp />
    </MobileRootErrorBoundary>
  );
}

class MobileRootErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <div className="app-bootstrap-fallback" role="alert">
        <strong>Pellora 화면을 시작하지 못했습니다.</strong>
        <p>Android System WebView를 업데이트한 뒤 다시 시도해 주세요.</p>
        <button type="button" onClick={() => location.reload()}>
          다시 시도
        </button>
      </div>
    );
  }
}
