export const english = {
  메일: "Mail",
  메일함: "Mail",
  "멘션을 불러오는 중…": "Loading mentions…",
  "멘션을 불러오지 못했습니다.": "Could not load mentions.",
  "모두 읽음": "Mark all read",
  "모두 읽음으로 표시하지 못했습니다.": "Could not mark everything as read.",
  "아직 나를 멘션한 메시지가 없어요.": "No messages mention you yet.",
  "아직 알림이 없어요.": "No notifications yet.",
  "제목 없음": "No subject",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
