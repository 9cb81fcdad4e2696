/**
 * Pairs the Korean texts of the channel notices with English ones and adds their keys to the
 * shared Texts interface.
 */
export const english = {
  공지: "Announcement",
  "공지 목록": "Announcements",
  "공지를 선택하면 해당 원문으로 이동합니다.": "Choose an announcement to go to its message.",
  "채널 공지": "Channel announcements",
  "최신 공지": "Latest",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
