/**
 * Gives the English for the switcher's Korean texts. The Korean sentence itself is the key, so a
 * change to its wording in a component must be made here too.
 */
export const english = {
  "검색어 지우기": "Clear search",
  "그룹 메시지": "Group message",
  "나에게 보내는 메시지 · 개인 메모": "Message yourself · Personal notes",
  "다른 이름이나 키워드로 검색해 보세요.": "Try another name or keyword.",
  "대화 목록": "Conversation list",
  "대화 찾기": "Find a conversation",
  "모든 단축키": "All shortcuts",
  "서버의 다이렉트 메시지 정책에 따라 검색합니다.":
    "Searching according to the server direct-message policy.",
  "이름을 입력해 찾고, 방향키로 이동한 다음 Enter로 선택하세요.":
    "Type to find a conversation, use the arrow keys to move, then press Enter to select.",
  "일치하는 채널, 다이렉트 메시지 또는 사용자가 없습니다.":
    "No matching channels, direct messages, or users.",
  "채널, 다이렉트 메시지 또는 사용자 찾기": "Find a channel, direct message, or user",
};

type English = typeof english;
/**
 * Merges the keys into the shared `Texts`, whose type thus follows the object above.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
