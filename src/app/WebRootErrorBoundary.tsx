import { Component, type ReactNode } from "react";

/** The last resort: whatever fails while it is drawn leaves a way back. Its texts need no dictionary. */
export class WebRootErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };

  static getDerivedStateFromError() {
    return { failed: true };
  }

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <div className="app-bootstrap-fallback" role="alert">
        <span aria-hidden="true">P</span>
        <strong>Pellora 화면을 불러오지 못했습니다.</strong>
        <p>새 버전 적용 중 문제가 발생했습니다. 다시 불러오면 안전하게 복구됩니다.</p>
        <button type="button" onClick={() => location.reload()}>
          다시 불러오기
        </button>
      </div>
    );
  }
}
