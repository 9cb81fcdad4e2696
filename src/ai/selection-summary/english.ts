/**
 * Gives the English wording for the Korean texts of the selection summary. The Korean text itself
 * is the key, so changing it where it is used means changing it here as well.
 */
export const english = {
  "권한 확인 후 관리자가 설정한 AI 제공자로 전송됩니다.":
    "Sent to the AI provider chosen by your administrator once your access has been checked.",
  "답변과 원문 근거를 정리하고 있습니다.": "Putting the answer and its sources together.",
  "선택 영역 요약": "Summary of the selection",
  "선택한 메시지가 현재 대화에 없습니다. 메시지를 다시 선택해 주세요.":
    "The selected messages are not in this conversation. Please select them again.",
  "선택한 메시지를 안전하게 불러오고 있습니다.": "Loading the selected messages securely.",
  "선택한 메시지를 요약하지 못했습니다.": "Could not summarize the selected messages.",
  "요약 닫기": "Close summary",
  "요약 취소": "Cancel summary",
  "요약을 만들지 못했습니다.": "No summary could be made.",
  요약하기: "Summarize",
  "입력 한도까지 요약됨": "Summarized up to the input limit",
  "확인된 항목이 없습니다.": "Nothing found.",
  "응답 스트림이 없습니다.": "The server sent no answer.",
  "AI 결과가 없습니다.": "The AI sent no result.",
  "AI 응답 한도를 초과했습니다.": "The answer is too long.",
  "AI 응답을 해석하지 못했습니다.": "The answer could not be read.",
};

/**
 * An interface cannot extend a typeof expression directly, so the type needs a name.
 */
type English = typeof english;
/**
 * Merges these keys into the shared Texts interface. This affects types only and does nothing at
 * run time.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
