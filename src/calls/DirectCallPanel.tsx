import "./DirectCallPanel.css";
import { type CSSProperties, useId, useRef } from "react";
import { createPortal } from "react-dom";
import type { DirectCall } from "../contracts/calls";
import { usePreferences } from "../core/context";
import { useFeatureState } from "../core/feature-state";
import type { Translate } from "../language/translate";
import { useProductName, useTranslate } from "../language/useTranslate";
import { CallControls } from "./CallControls";
import { CallControlIcon, CallIcon } from "./CallIcon";
import { CallStage } from "./CallStage";
import { type CallState, callState } from "./call-state";
import { MediaHealthChips } from "./MediaHealthChips";
import { useCallWindowHost } from "./useCallWindowHost";
import { useRinging } from "./useRinging";
import { useWindowDrag } from "./useWindowDrag";

const canDetach = !/android|iphone|ipad|ipod/i.test(navigator.userAgent);

/** The window of the call: who is on the line, how it goes, and what can be done about it. */
export function DirectCallPanel() {
  const t = useTranslate();
  const { notificationSound } = usePreferences();
  const state = useFeatureState(callState, (whole) => whole);
  const { phase, call, mode, error } = state;
  const element = useRef<HTMLElement>(null);
  const titleId = useId();
  const drag = useWindowDrag(element);
  const window = useCallWindowHost(`${useProductName()} ${t("통화")}`);
  const rings = phase === "ringing";
  useRinging(rings && notificationSound);

  const isVideo = mode === "video";
  const isMovable = !window.isDetached;
  const place = isMovable ? drag.place : undefined;
  const style: CSSProperties | undefined = place && { ...place, right: "auto", bottom: "auto" };
  const classes = ["call-window", isVideo && "video", rings && "ringing", window.isDetached && "detached"];
  const detachLabel = window.isDetached ? t("원래 화면으로 돌아가기") : t("통화창 분리");

  return createPortal(
    <section
      ref={element}
      className={classes.filter(Boolean).join(" ")}
      style={style}
      aria-label={t("1:1 통화")}
    >
      {isVideo && isMovable && (
        <button
          type="button"
          className="call-resize-handle"
          aria-label={t("통화창 크기 조절")}
          title={t("왼쪽 위 모서리를 드래그하거나 방향키로 크기 조절")}
          {...drag.handlersFor("resize")}
        />
      )}
      <header className="call-window-header">
        <button
          type="button"
          className="call-move-handle"
          aria-label={t("통화창 이동")}
          aria-describedby={titleId}
          title={t("제목을 드래그하거나 방향키로 이동")}
          {...(isMovable && drag.handlersFor("move"))}
        >
          <CallIcon mode={mode ?? "audio"} />
          <span id={titleId}>{nameCall(state, t)}</span>
        </button>
        {canDetach && (
          <button
            type="button"
            className="call-window-button"
            aria-label={detachLabel}
            title={window.isDetached ? detachLabel : t("별도 창에서 통화")}
            onClick={window.isDetached ? window.bringBack : window.detach}
          >
            <CallControlIcon name={window.isDetached ? "restore" : "open"} size={18} />
          </button>
        )}
        {isMovable && (
          <button
            type="button"
            className="call-window-button"
            aria-label={t("통화창 위치·크기 초기화")}
            title={t("통화창 위치·크기 초기화")}
            onClick={drag.reset}
          >
            <CallControlIcon name="reset" size={18} />
          </button>
        )}
      </header>
      <div className="call-window-lines">
        {/* While the connection is being mended, the stage says so. */}
        <p className="call-status" role={phase === "recovering" ? undefined : "status"}>
          {describePhase(state, t)}
        </p>
        {call?.status === "accepted" && <MediaHealthChips {...state} />}
        {window.error && (
          <p className="call-error" role="alert">
            {t(window.error)}
          </p>
        )}
        {error && (
          <p className="call-error" role="alert">
            {error}
          </p>
        )}
      </div>
      {phase !== "none" && <CallStage state={state} />}
      <CallControls state={state} />
      {window.isDetached && <p className="call-note">{t("통화 중에는 원래 앱 창을 열어 두세요")}</p>}
    </section>,
    window.host,
  );
}

/** Says in one line where the call stands. */
function describePhase({ phase, call, step, outcome }: CallState, t: Translate): string {
  switch (phase) {
    case "none":
      return outcome;
    case "placing":
    case "answering":
      return step ? t(step) : "";
    case "ringing":
      return call ? nameCaller(call, t) : "";
    case "calling":
      return t("상대방의 응답을 기다리는 중…");
    case "connecting":
      return t("통화 연결 중…");
    case "talking":
      return t("통화 중");
    case "recovering":
      return t("연결 복구 중…");
  }
}

function nameCaller({ caller: { displayName }, mode }: DirectCall, t: Translate): string {
  return mode === "video"
    ? t(`${displayName} 님의 화상 통화`, `Video call from ${displayName}`)
    : t(`${displayName} 님의 음성 통화`, `Audio call from ${displayName}`);
}

function nameCall({ call, mode }: CallState, t: Translate): string {
  if (call) return `${call.caller.displayName} · ${call.callee.displayName}`;
  if (mode === null) return t("1:1 통화");
  return mode === "video" ? t("1:1 화상 통화") : t("1:1 음성 통화");
}
