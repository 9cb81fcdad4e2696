import { Component, type ReactNode } from "react";
import { useTranslate } from "../language/useTranslate";
import { forgetFailedScreens } from "../lib/lazy";
import { Callout } from "../ui/Callout";
import { IconButton } from "../ui/IconButton";

interface ApartProps {
  /** Leaves room for a button alone. */
  isSmall?: boolean;
  /** What is drawn: something else begins anew. */
  subject?: unknown;
  /** Takes the part away instead of showing anything in its place. */
  onFail?: () => void;
  children: ReactNode;
}

interface ApartState {
  readonly hasFailed: boolean;
  readonly subject: unknown;
}

/** Draws one part among several: its mistake costs its own place alone, where the person can try again. */
export class Apart extends Component<ApartProps, ApartState> {
  override state: ApartState = { hasFailed: false, subject: this.props.subject };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  static getDerivedStateFromProps({ subject }: ApartProps, state: ApartState): ApartState | null {
    return subject === state.subject ? null : { hasFailed: false, subject };
  }

  override componentDidCatch(): void {
    forgetFailedScreens();
    this.props.onFail?.();
  }

  override render() {
    const { isSmall = false, onFail, children } = this.props;
    if (!this.state.hasFailed) return children;
    return onFail ? null : <Failed isSmall={isSmall} onRetry={() => this.setState({ hasFailed: false })} />;
  }
}

function Failed({ isSmall, onRetry }: { isSmall: boolean; onRetry: () => void }) {
  const t = useTranslate();
  const text = t("이 부분을 표시하지 못했습니다.");
  if (isSmall) return <IconButton icon="refresh" label={`${text} ${t("다시 시도")}`} onClick={onRetry} />;
  return (
    <Callout kind="danger" onRetry={onRetry}>
      {text}
    </Callout>
  );
}
