/**
 * Maps the Korean texts that this feature passes to its translator to their English wording, with
 * the Korean text itself as the key. A text changed in a component must be changed here as well.
 */
export const english = {
  "24시간 후": "In 24 hours",
  "7일 후": "In 7 days",
  "게시 중…": "Posting…",
  "결과 공개": "Show results",
  "마감 시각은 현재보다 이후여야 합니다.": "Closing time must be in the future.",
  "마감 일시": "Closing date and time",
  "마감 전까지 선택을 바꿀 수 있습니다.": "Choices can be changed before closing.",
  "마감 후 공개": "After closing",
  "무엇을 물어볼까요?": "What would you like to ask?",
  "복수 선택": "Multiple choice",
  "사용 안 함": "Never",
  선택지: "Options",
  "선택지 삭제": "Remove option",
  "선택지 추가": "Add option",
  "설문 게시": "Post poll",
  "설문을 만들지 못했습니다.": "Could not create the poll.",
  "설문조사 만들기": "Create a poll",
  "응답 방식": "Response type",
  "응답 변경 허용": "Allow vote changes",
  "응답 후 공개": "After voting",
  "응답자 이름을 표시하지 않습니다.": "Voter names are hidden.",
  "익명 설문": "Anonymous poll",
  "자동 마감": "Automatic close",
  "직접 설정": "Custom",
  질문: "Question",
  "질문과 서로 다른 선택지를 입력해 주세요.": "Enter a question and unique options.",
  "최대 선택 수": "Maximum choices",
  "하나만 선택": "Single choice",
  "항상 공개": "Always",
};

/**
 * An interface can extend a named type but not a typeof expression.
 */
type English = typeof english;
/**
 * Merges these keys into the shared Texts interface.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
