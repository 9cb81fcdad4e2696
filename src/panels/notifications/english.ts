/**
 * Maps the Korean texts of this panel to their English ones. Declaration merging adds the same
 * keys to the shared Texts interface, so that an entry added here extends that type too, without a
 * second list.
 */
export const english = {
  "다른 팀": "Another team",
  "데스크톱 알림을 표시하려면 브라우저 권한이 필요합니다.":
    "We need your permission to show desktop notifications.",
  "메시지 알림": "Message reminder",
  "멘션을 불러오는 중…": "Loading mentions…",
  "멘션을 불러오지 못했습니다.": "Could not load mentions.",
  "모두 읽음": "Mark all read",
  "모두 읽음으로 표시하지 못했습니다.": "Could not mark everything as read.",
  "새 메시지가 도착했습니다.": "You have a new message.",
  "아직 나를 멘션한 메시지가 없어요.": "No messages mention you yet.",
  "아직 알림이 없어요.": "No notifications yet.",
  "알림을 불러오는 중…": "Loading notifications…",
  "알림을 불러오지 못했습니다.": "Could not load notifications.",
  "알림 켜기": "Turn on notifications",
  "제목 없음": "No subject",
  "첨부 파일이 도착했습니다.": "You received an attachment.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
