/**
 * Gives the English for the Korean texts of the channel panels, with the Korean text itself as the
 * key. Its type is merged into the shared Texts interface below, so the entries serve both as
 * translations and as a list of texts for the type checker. A key has to match the text used in
 * the code to the letter, down to spaces, the final period and the ellipsis character.
 */
export const english = {
  "공개 전환 후 조직 구성원이 채널을 찾아 참여할 수 있습니다.":
    "Once public, organization members can find and join the channel.",
  "관리 권한이 있는 채널이 없습니다.": "You do not manage any channels.",
  "관리할 채널": "Channel to manage",
  "관리할 채널을 불러오는 중…": "Loading managed channels…",
  "관리할 채널을 불러오지 못했습니다.": "Could not load managed channels.",
  "구성원 검색": "Search members",
  "구성원을 추가하고 채널 관리자 권한을 지정합니다.": "Add members and assign channel-admin access.",
  "구성원이 항상 확인할 안내를 입력하세요.": "Add guidance members should always see.",
  "기존 기록은 보존하고 채널을 읽기 전용으로 전환합니다.":
    "Keep existing history and make the channel read-only.",
  "대화 공간 설정": "Conversation settings",
  봇: "Bot",
  "비공개 전환 후에도 현재 구성원은 유지됩니다.": "Current members remain after the channel becomes private.",
  "새 구성원 역할": "New member role",
  "선택한 구성원": "Selected members",
  "이 채널에서 다루는 내용을 설명하세요.": "Describe what this channel is for.",
  "이름 또는 이메일 검색": "Search by name or email",
  "이미 추가된 구성원입니다": "This member has already been added.",
  "일부 구성원을 추가하지 못했습니다. 다시 시도해 주세요.":
    "Some members could not be added. Please try again.",
  "일치하는 사용자가 없습니다.": "No matching users.",
  "채널 관리": "Manage channels",
  "채널 관리 정보를 불러오지 못했습니다.": "Could not load channel management details.",
  "채널 구성원": "Channel members",
  "채널 복원": "Restore channel",
  "채널 이름과 ID를 변경합니다.": "Change the channel name and ID.",
  "채널 정보 저장": "Save channel details",
  "채널 정보를 불러오는 중…": "Loading channel details…",
  "채널을 다시 목록에 표시하고 메시지 작성을 허용합니다.":
    "Return the channel to the list and allow new messages.",
  "채널을 보관하면 메시지를 새로 보낼 수 없습니다. 계속할까요?":
    "Archiving prevents new messages. Do you want to continue?",
  "추가 가능한 구성원을 불러오지 못했습니다.": "Could not load available members.",
  "추가 중…": "Adding…",
  추가됨: "Added",
};

type English = typeof english;
/**
 * Extending the type of the object keeps the two in step: an entry added above widens Texts, and
 * one removed there disappears from it, without a second list.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
