import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { KnownText } from "../language/texts";
import { askShell } from "../lib/shell";
import { findReachableLayer, modalChangeEvent } from "../ui/modal-layer";

/** Dispatched when the window has moved between documents: media stop on the way and have to play again. */
export const windowChangeEvent = "pellora:call-window-change";

const closedCheckMs = 500;

/** Where the desktop shell draws over the page: the call's window keeps to the place that is left free beside it. */
const shellView = "[data-shell-view]";

/** Gives the other window the look of the page. */
function dress(other: Window, title: string, onFailure: () => void): void {
  const root = other.document.documentElement;
  for (const { name, value } of document.documentElement.attributes) root.setAttribute(name, value);
  other.document.title = title;
  other.document.body.className = "call-window-page";
  for (const sheet of document.querySelectorAll('link[rel="stylesheet"], style')) {
    const copy = other.document.importNode(sheet, true);
    if (sheet instanceof HTMLLinkElement) {
      copy.setAttribute("href", sheet.href);
      copy.addEventListener("error", onFailure);
    }
    other.document.head.append(copy);
  }
}

/**
 * The element that holds the call's window. It is one and the same in the page and in a window of its own: what it
 * shows goes on when it moves.
 */
export function useCallWindowHost(title: string, rings: boolean) {
  const [host] = useState(() => document.createElement("div"));
  const [isDetached, setDetached] = useState(false);
  const [isPinned, setPinned] = useState(false);
  const [error, setError] = useState<KnownText>();
  const popup = useRef<Window>(undefined);

  const bringBack = () => {
    const other = popup.current;
    popup.current = undefined;
    findReachableLayer().append(host);
    setDetached(false);
    if (other === undefined) return;
    other.close();
    dispatchEvent(new Event(windowChangeEvent));
  };

  function detach(): void {
    if (popup.current) {
      popup.current.focus();
      return;
    }
    setError(undefined);
    const other = open("", "ondrel-direct-call", "popup,width=720,height=560");
    if (other === null) {
      setError(
        askShell("letsAllowWindows")
          ? "통화창을 열 수 없습니다. 이 사이트의 팝업을 허용해 주세요."
          : "별도 통화창을 열려면 데스크톱 앱을 업데이트해 주세요.",
      );
      return;
    }
    popup.current = other;
    const isCurrent = () => popup.current === other;
    dress(other, title, () => {
      if (!isCurrent()) return;
      bringBack();
      setError("통화창을 표시하지 못했습니다. 다시 시도해 주세요.");
    });
    other.document.body.append(host);
    setDetached(true);
    const comeBack = () => {
      if (!isCurrent()) return;
      bringBack();
      focus();
    };
    other.addEventListener("pagehide", comeBack);
    const timer = setInterval(() => {
      if (other.closed) comeBack();
      if (!isCurrent()) clearInterval(timer);
    }, closedCheckMs);
    dispatchEvent(new Event(windowChangeEvent));
  }

  useEffect(() => {
    // A dialog that opens or goes must neither cover a call nor take it along.
    const follow = () => {
      const layer = findReachableLayer();
      setPinned(layer.querySelector(shellView) !== null);
      if (popup.current || host.parentElement === layer) return;
      layer.append(host);
      dispatchEvent(new Event(windowChangeEvent));
    };
    follow();
    const closePopup = () => popup.current?.close();
    addEventListener(modalChangeEvent, follow);
    addEventListener("pagehide", closePopup);
    return () => {
      removeEventListener(modalChangeEvent, follow);
      removeEventListener("pagehide", closePopup);
      const other = popup.current;
      popup.current = undefined;
      other?.close();
      host.remove();
    };
  }, [host]);

  // A call that rings has to be seen by whoever looks at the page; the last one's window may lie behind it.
  const showRing = useEffectEvent(() => {
    if (popup.current) bringBack();
    // What fills the screen hides everything else; a browser that keeps it there still rings.
    if (document.fullscreenElement) document.exitFullscreen().catch(() => {});
  });
  useEffect(() => {
    if (rings) showRing();
  }, [rings]);

  return { host, isDetached, isPinned, error, detach, bringBack };
}
