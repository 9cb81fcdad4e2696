/**
 * Holds the English for the texts of the file summary cards, keyed by the Korean ones, and adds
 * these keys to the shared Texts interface.
 */
export const english = {
  "AI 요약 보기": "Show AI summaries",
  "AI 요약 생성 중": "AI summary in progress",
  "AI 파일 요약": "AI file summary",
  "AI 파일 요약 닫기": "Close AI file summary",
  결정: "Decision",
  "곧 완료 예정": "Almost done",
  "내용 추출 및 색인 중": "Extracting and indexing the content",
  위험: "Risk",
  일정: "Date",
  "작업 준비 중": "Preparing",
  접기: "Show less",
  "파일 내용을 안전하게 분석하고 있습니다.": "The file is being analyzed securely.",
  "파일 요약 취소 요청을 처리하지 못했습니다.": "Could not cancel the file summary.",
  "파일 요약을 다시 요청하지 못했습니다.": "Could not request the file summary again.",
  "파일 요약이 취소되었습니다.": "The file summary was cancelled.",
  "할 일": "Action items",
  핵심: "Key point",
};

/**
 * Taken from the object, so a new line above becomes a known key without further work.
 */
type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
