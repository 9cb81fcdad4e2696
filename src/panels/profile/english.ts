/**
 * Gives the English wording for the profile panel's texts, with the Korean text itself as the key.
 */
export const english = {
  "구성원 프로필": "Member profile",
  "내 프로필 메뉴": "My profile menu",
  생성자: "Created by",
  "여는 중…": "Opening…",
  "프로필 이미지": "profile image",
  "프로필 이미지 미리보기": "Profile image preview",
  "프로필 이미지 크게 보기": "View full-size profile image",
  "프로필을 불러오지 못했습니다.": "Could not load this profile.",
  "현지 시간": "Local time",
  "활동 기록 없음": "No recent activity",
  "활동 상태를 변경하지 못했습니다.": "Could not change your availability.",
};

type English = typeof english;
/**
 * Merges these keys into the shared Texts interface, so the compiler knows them.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
