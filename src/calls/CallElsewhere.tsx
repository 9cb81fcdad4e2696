/*
 * Puts a small section into the page that tells the call's phase in words and offers one button,
 * which calls onReturn. It is portalled into the layer that useReachableLayer gives and placed at
 * the corner that useOpenCorner finds for its element. The press of the mouse is cancelled so that
 * a click here does not take the focus from a field in which somebody writes.
 */
import { useRef } from "react";
import { createPortal } from "react-dom";
import { useTranslate } from "../language/useTranslate";
import { Button } from "../ui/Button";
import { useReachableLayer } from "../ui/modal-layer";
import { CallIcon } from "./CallIcon";
import type { CallState } from "./call-state";
import { describePhase } from "./describe-phase";
import { useOpenCorner } from "./useOpenCorner";

interface CallElsewhereProps {
  state: CallState;
  /**
   * DirectCallPanel passes the bringBack of its window host and renders this component only while
   * the window is detached.
   */
  onReturn: () => void;
}

/** What the page shows of a call that has a window of its own, which may lie behind it. */
export function CallElsewhere({ state, onReturn }: CallElsewhereProps) {
  const t = useTranslate();
  const element = useRef<HTMLElement>(null);
  const { corner } = useOpenCorner(element, true, true);
  return createPortal(
    <section
      ref={element}
      className="call-window call-elsewhere"
      style={corner}
      aria-label={t("1:1 통화")}
      data-in-reach=""
      onMouseDown={(event) => event.preventDefault()}
    >
      <CallIcon mode={state.mode ?? "audio"} />
      <p className="call-status">{describePhase(state, t)}</p>
      <Button small onClick={onReturn}>
        {t("원래 화면으로 돌아가기")}
      </Button>
    </section>,
    useReachableLayer(),
  );
}
