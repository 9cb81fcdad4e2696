/*
 * Puts the latest progress event into words: a fixed text for each phase but analyzing, which also
 * shows its steps.
 */
import type { AssistantStreamEvent } from "../../contracts/ai/assistant";
import type { Translate } from "../../language/translate";

type Progress = Extract<AssistantStreamEvent, { type: "progress" }>;

/** How far the answer has come. */
export function describeProgress(progress: Progress | undefined, isDirect: boolean, t: Translate): string {
  if (progress?.phase === "finalizing") return t("답변과 원문 근거를 정리하는 중…");
  // Covers both no event so far and any phase other than the two named here.
  if (progress?.phase !== "analyzing") return t("질문 범위의 메시지를 확인하는 중…");
  // A total of 0 is shown as 1, so the steps read 0/1 and not 0/0.
  const steps = `${progress.completed}/${progress.total || 1}`;
  return isDirect
    ? t(`DM 내용을 분석하는 중… ${steps}`, `Analyzing direct messages… ${steps}`)
    : t(`채널 내용을 분석하는 중… ${steps}`, `Analyzing channels… ${steps}`);
}
