/*
 * Assembles the call window and portals it into the host that useCallWindowHost gives, in the page
 * or in a window of its own. The call state is read once here and handed down to the stage, the
 * controls and the health chips. Hooks around the one section element work out its corner, its
 * dragged place, its focus and what it leaves behind when it closes. Whether the window is
 * detached or pinned decides which of these apply.
 */
import "./DirectCallPanel.css";
import { type CSSProperties, type RefObject, useEffect, useId, useLayoutEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { usePreferences } from "../core/context";
import { useFeatureState } from "../core/feature-state";
import type { Translate } from "../language/translate";
import { useProductName, useTranslate } from "../language/useTranslate";
import { isTouchScreen, useLowScreen } from "../lib/screen";
import { keepTabInside } from "../ui/keep-tab-inside";
import { findReachableLayer } from "../ui/modal-layer";
import { useReturnedFocus } from "../ui/useDialogFocus";
import { CallControls } from "./CallControls";
import { CallElsewhere } from "./CallElsewhere";
import { CallControlIcon, CallIcon } from "./CallIcon";
import { CallStage } from "./CallStage";
import { type CallState, callState, isInCall } from "./call-state";
import { describePhase } from "./describe-phase";
import { MediaHealthChips } from "./MediaHealthChips";
import { useCallWindowHost } from "./useCallWindowHost";
import { useHasJustCome } from "./useHasJustCome";
import { useOpenCorner } from "./useOpenCorner";
import { useRinging } from "./useRinging";
import { useWindowDrag } from "./useWindowDrag";

/**
 * Judged once, when the module loads. On devices whose user agent has one of these names the
 * button for detaching is left out.
 */
const canDetach = !/android|iphone|ipad|ipod/i.test(navigator.userAgent);

/** The window of the call: who is on the line, how it goes, and what can be done about it. */
export function DirectCallPanel() {
  const t = useTranslate();
  const { notificationSound } = usePreferences();
  const state = useFeatureState(callState, (whole) => whole);
  const { phase, call, mode, error } = state;
  const element = useRef<HTMLElement>(null);
  const titleId = useId();
  // Only a call that comes in here rings. One that this device places has the phase "calling" and
  // gets neither the sound, nor the alert role, nor the "new" class.
  const rings = phase === "ringing";
  // Hides the browser's global of the same name for the rest of this component: window.error and
  // window.host below belong to the call window's host.
  const window = useCallWindowHost(`${useProductName()} ${t("통화")}`, rings);
  // A window that is detached or pinned gets no position from here: the style is left out, the
  // handle in the header loses its drag handlers, and the buttons for resizing and resetting
  // disappear.
  const isMovable = !window.isDetached && !window.isPinned;
  const { corner, isScreenFilled } = useOpenCorner(element, isMovable, isInCall(state));
  const isLowScreen = useLowScreen();
  // A filled screen goes before a low one: both together give "low aside", a low screen alone
  // gives "low", and neither gives false, which the filter over the classes drops. The drag hook
  // gets the same value.
  const form = isScreenFilled ? "low aside" : isLowScreen && "low";
  const drag = useWindowDrag(element, form);
  useRinging(rings && notificationSound);
  useReturnedFocus(element);
  useFocusOnEntering(element, isInCall(state));
  useSparedPlace(element);

  const isVideo = mode === "video";
  // With right and bottom at auto, no offset from a stylesheet can pull against the place that was
  // dragged to. That place goes before the corner that was found automatically, which serves only
  // until there is one.
  const place = drag.place && { ...drag.place, right: "auto", bottom: "auto" };
  const style: CSSProperties | undefined = isMovable ? (place ?? corner) : undefined;
  const classes = [
    "call-window",
    phase,
    isVideo && "video",
    useHasJustCome(rings) && "new",
    window.isDetached ? "detached" : form,
  ];
  const detachLabel = window.isDetached ? t("원래 화면으로 돌아가기") : t("통화창 분리");

  const panel = createPortal(
    <section
      ref={element}
      className={classes.filter(Boolean).join(" ")}
      style={style}
      aria-label={t("1:1 통화")}
      tabIndex={-1}
      data-in-reach=""
      // Whoever was writing writes on: a space must not press the button for the microphone once more.
      onMouseDown={(event) => event.preventDefault()}
      onKeyDown={(event) => {
        // The last match in document order is taken for the topmost dialog. The panel lies outside
        // it in the page, so keys pressed here are passed on with that dialog to keepTabInside.
        // The query looks at the main page, whose dialogs have no bearing on the keys of a
        // detached window.
        const dialog = [...document.querySelectorAll<HTMLElement>('[aria-modal="true"]')].at(-1);
        if (dialog && !window.isDetached) keepTabInside(event.nativeEvent, dialog);
      }}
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
        {/* A ring is news to whoever cannot see it; while the connection is being mended, the stage says so. */}
        <p className="call-status" role={rings ? "alert" : phase === "recovering" ? undefined : "status"}>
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
  // Both parts are portals, so nothing appears at the spot where this component itself is
  // rendered.
  return (
    <>
      {panel}
      {window.isDetached && <CallElsewhere state={state} onReturn={window.bringBack} />}
    </>
  );
}

/**
 * How long the empty place stays after the window has gone.
 */
const sparedForMs = 400;

/** Both often end a call in the same moment: the finger that is late presses nothing that lay behind the window. */
function useSparedPlace(element: RefObject<HTMLElement | null>): void {
  // This has to be a layout effect: its cleanup runs while the section is still in the document
  // and can be measured. The cleanup of a plain effect may come after the removal, when the
  // rectangle is all zeros. The element is captured on mounting because the ref may be cleared by
  // then.
  useLayoutEffect(() => {
    const own = element.current;
    return () => {
      if (own === null || !isTouchScreen()) return;
      // A window of 300 by 200 pixels at left 20 and top 400 leaves a div of just that size and
      // position, which takes the touches meant for the window.
      const { left, top, width, height } = own.getBoundingClientRect();
      const place = document.createElement("div");
      place.className = "call-spared-place";
      place.style.cssText = `left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px`;
      findReachableLayer().append(place);
      // The component is gone by now, so the timer has to clear the div away without its help.
      setTimeout(() => place.remove(), sparedForMs);
    };
  }, [element]);
}

/** Whoever begins or takes a call is in it with their keys, too: the button that they pressed has done its work or gone. */
function useFocusOnEntering(element: RefObject<HTMLElement | null>, isInCall: boolean): void {
  // Runs when isInCall changes, not on each render, so that focus which the person moves elsewhere
  // during the call is left alone.
  useEffect(() => {
    const focused = document.activeElement;
    // Focus counts as free when it rests on the body, where browsers put it once the focused
    // button has been removed, or on a button that starts a call. Somebody who is writing in a
    // field keeps it.
    const isFree = focused === document.body || focused?.matches(".call-button");
    // The section can take focus from a script because of its tabIndex of -1, which also keeps it
    // out of the Tab order.
    if (isInCall && isFree) element.current?.focus({ preventScroll: true });
  }, [element, isInCall]);
}

/**
 * Uses the best that is known so far. With a record of the call, the title names the caller first
 * and the callee second, on both sides alike. While a call is still being placed only its mode is
 * known, and when just an outcome or a missed call is left to read, not even that.
 */
function nameCall({ call, mode }: CallState, t: Translate): string {
  if (call) return `${call.caller.displayName} · ${call.callee.displayName}`;
  if (mode === undefined) return t("1:1 통화");
  return mode === "video" ? t("1:1 화상 통화") : t("1:1 음성 통화");
}
