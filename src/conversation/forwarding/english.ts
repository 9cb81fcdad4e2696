/**
 * Gives the English wording for the Korean texts of forwarding, and adds those keys to the shared
 * Texts type at compile time.
 */
export const english = {
  "메시지를 전달하지 못했습니다. 다시 시도해 주세요.": "Could not forward the message. Please try again.",
  "이 대화에는 메시지를 보낼 권한이 없습니다.": "You do not have permission to post in this conversation.",
  "읽기 전용": "Read only",
  "전달 중…": "Forwarding…",
  "전달할 채널이나 다이렉트 메시지를 선택하세요.": "Choose a channel or direct message to forward to.",
  "채널 또는 다이렉트 메시지 검색": "Search channels or direct messages",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
