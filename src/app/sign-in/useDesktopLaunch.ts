import { useCallback, useEffect, useRef, useState } from "react";

const fallbackDelay = 1800;

/** Opens this page in the desktop app; the browser cannot tell whether there is one. */
function openInDesktopApp(): void {
  location.assign(buildDesktopOpenLink(location.href));
}

export function buildDesktopOpenLink(address: string): string {
  return `pellora://open?url=${encodeURIComponent(address.replace(/#.*/s, ""))}`;
}

/**
 * Tries the desktop app. A page that is still in front after a while was not left, so the state becomes
 * `fallback`; a page that gets hidden has handed over.
 */
export function useDesktopLaunch() {
  const [state, setState] = useState<"idle" | "trying" | "fallback">("idle");
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    const handOver = () => {
      if (!document.hidden) return;
      clearTimeout(timer.current);
      setState("idle");
    };
    document.addEventListener("visibilitychange", handOver);
    return () => {
      document.removeEventListener("visibilitychange", handOver);
      clearTimeout(timer.current);
    };
  }, []);

  const launch = useCallback(() => {
    clearTimeout(timer.current);
    setState("trying");
    openInDesktopApp();
    timer.current = setTimeout(() => {
      if (!document.hidden) setState("fallback");
    }, fallbackDelay);
  }, []);

  return { state, launch };
}
