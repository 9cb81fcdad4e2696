/**
 * Pairs Korean interface texts with their English wording. The Korean text is itself the key, so
 * it must match the text given to the translate function to the character, including full stops
 * and the "…" sign.
 */
export const english = {
  거절: "Decline",
  "검색 결과 없음": "No results",
  "대기 중인 팀 초대가 없습니다.": "No team invitations are waiting.",
  만료: "Expires",
  "받은 팀 초대": "Invitations received",
  "사용자를 검색하지 못했습니다.": "Could not search for people.",
  "사용자를 초대할 수 있는지 확인하지 못했습니다.": "Could not check whether you can invite people.",
  "선택한 사용자": "Selected people",
  수락: "Accept",
  "온보딩 사용자 검색": "Search onboarding users",
  "온보딩 사용자의 이름 또는 이메일": "Onboarding user name or email",
  "전송 중…": "Sending…",
  "초대 보내기": "Send invitation",
  "초대 역할": "Invitation role",
  "초대를 보냈습니다.": "Invitation sent.",
  "초대할 사용자": "Invitee",
  "팀 초대": "Team invitations",
  "팀 초대를 거절하지 못했습니다.": "Could not decline the team invitation.",
  "팀 초대를 보내지 못했습니다.": "Could not send the team invitation.",
  "팀 초대를 수락하지 못했습니다.": "Could not accept the team invitation.",
  "현재 팀에 사용자를 초대하거나 내가 받은 초대를 관리합니다.":
    "Invite people to the current team or manage invitations you have received.",
  "현재 팀으로 사용자 초대": "Invite someone to this team",
};

type English = typeof english;
/**
 * Declaration merging adds these keys to the shared Texts type, so a new entry above is known
 * there without a second list.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
