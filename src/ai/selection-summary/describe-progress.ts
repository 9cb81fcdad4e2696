import type { LocalAiProgress } from "../../contracts/ai/summaries";
import type { Translate } from "../../language/translate";

/** How far a summary is, in per cent; never as much as 100 before the result is there. */
export function measureProgress(progress: LocalAiProgress | undefined): number {
  if (!progress?.totalChunks) return 5;
  return Math.min(95, Math.round((progress.completedChunks / progress.totalChunks) * 90) + 5);
}

export function describeSummaryProgress(progress: LocalAiProgress | undefined, t: Translate): string {
  if (progress?.phase === "finalizing") return t("답변과 원문 근거를 정리하고 있습니다.");
  if (progress?.phase !== "summarizing") return t("선택한 메시지를 안전하게 불러오고 있습니다.");
  const part = `${progress.completedChunks}/${progress.totalChunks || 1}`;
  return t(`대화 묶음을 요약하고 있습니다. ${part}`, `Summarizing the conversation. ${part}`);
}
