import { getDesktopBridge } from "../../lib/desktop";

/** Takes what the shell knows of a matter, and all that it tells afterwards; returns the end. */
export function followReport<Report>(
  ask: "getDesktopShellState" | "getUpdateStatus",
  listen: "onDesktopShellState" | "onUpdateStatus",
  isReport: (value: unknown) => value is Report,
  accept: (report: Report) => void,
): () => void {
  const bridge = getDesktopBridge();
  let wantsAnswer = true;
  const take = (report: unknown) => {
    if (!isReport(report)) return;
    wantsAnswer = false;
    accept(report);
  };
  const stop = bridge?.[listen]?.(take);
  // What the shell has told meanwhile is newer than this answer.
  bridge?.[ask]?.().then(
    (answer) => wantsAnswer && take(answer),
    () => {},
  );
  return () => {
    wantsAnswer = false;
    stop?.();
  };
}
