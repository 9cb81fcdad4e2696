/*
 * Lists the choices that WritingPanel offers, each a pair of the value that goes into the request
 * and the label that is translated for display. The order here is the order on screen.
 */
import type { AiWritingAction, AiWritingRequest } from "../../contracts/ai/writing";
import type { KnownText } from "../../language/texts";

/**
 * Value ties an entry to the request's contract, and KnownText ties its label to the texts that
 * can be translated.
 */
type Choice<Value> = readonly [value: Value, label: KnownText];

/** Ways to rewrite a text that is there. */
export const writingRefineActions: readonly Choice<AiWritingAction>[] = [
  ["business", "비즈니스 문체"],
  ["polite", "더 공손하게"],
  ["concise", "더 간결하게"],
  ["detailed", "더 자세하게"],
  ["soften", "부드럽게"],
  ["strong_request", "명확한 업무 요청"],
  ["proofread", "맞춤법·문법 교정"],
  ["summarize", "요약해서 작성"],
  ["title", "제목 생성"],
  ["add_emoji", "이모지 적절히 추가"],
  ["natural", "자연스럽게"],
  ["action_items", "할 일로 정리"],
  ["translate_english", "영어로 번역"],
  ["translate_japanese", "일본어로 번역"],
];

/** What a new text can become. */
export const writingTemplates: readonly Choice<AiWritingAction>[] = [
  ["announcement", "공지 작성"],
  ["incident_notice", "장애 공지"],
  ["maintenance_notice", "점검 공지"],
  ["work_request", "업무 요청"],
  ["work_report", "업무 보고"],
  ["meeting_notice", "회의 안내"],
  ["meeting_result", "회의 결과"],
  ["project_status", "진행상황"],
  ["schedule_change", "일정 변경"],
  ["apology", "사과·양해 요청"],
  ["customer_response", "고객 대응"],
  ["idea", "아이디어 제안"],
  ["decision_request", "의사결정 요청"],
  ["appreciation", "칭찬·감사"],
  ["welcome", "신규 직원 환영"],
];

/**
 * The untouched state in writing.ts starts with “normal”, so that value has to stay among these
 * for a choice to show as selected.
 */
export const writingLengths: readonly Choice<AiWritingRequest["length"]>[] = [
  ["short", "짧게"],
  ["normal", "보통"],
  ["detailed", "자세히"],
];
