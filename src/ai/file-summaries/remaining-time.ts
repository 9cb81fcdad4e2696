import type { Translate } from "../../language/translate";

/** How long a summary will still take, by what was estimated so many milliseconds ago. */
export function describeRemainingTime(estimatedSeconds: number, elapsedMs: number, t: Translate): string {
  const seconds = Math.max(0, estimatedSeconds - Math.floor(elapsedMs / 1000));
  if (seconds === 0) return t("곧 완료 예정");
  if (seconds < 60) return t(`예상 ${seconds}초`, `About ${seconds} s left`);
  const minutes = Math.ceil(seconds / 60);
  return t(`예상 ${minutes}분`, `About ${minutes} min left`);
}
