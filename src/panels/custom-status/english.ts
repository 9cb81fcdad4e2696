/**
 * Maps the Korean texts of this panel, which serve as keys, to English, and adds those keys to the
 * shared `Texts` interface.
 */
export const english = {
  "1시간": "1 hour",
  "1주일": "1 week",
  "1주일 후": "In 1 week",
  "30분": "30 minutes",
  "4시간": "4 hours",
  "4시간 후": "In 4 hours",
  병가: "Out sick",
  "상태 변경": "Set a status",
  "상태 지우기": "Clear status",
  "상태를 저장하지 못했습니다. 잠시 후 다시 시도해 주세요.":
    "Could not save your status. Please try again shortly.",
  "오늘 자정": "At midnight",
  제안: "Suggestions",
  "해제하지 않음": "Never",
  "현재 상황과 자동 해제 시간을 동료에게 알려주세요.":
    "Let coworkers know your current situation and when the status should clear.",
  "현재 설정된 시간까지": "Keep current expiration",
};

/**
 * Needed as a name of its own: an interface can extend a named type, but not a bare `typeof`
 * expression.
 */
type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
