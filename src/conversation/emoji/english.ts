/**
 * Maps the Korean texts of the emoji picker, which serve as keys, to their English wording.
 */
export const english = {
  "갈색 피부": "Medium",
  "검은색 피부": "Dark",
  기본: "Default",
  기호: "Symbols",
  깃발: "Flags",
  "동물과 자연": "Animals & nature",
  사물: "Objects",
  "여행과 장소": "Travel & places",
  "연한 갈색 피부": "Medium-light",
  "음식과 음료": "Food & drink",
  이모지: "Emoji",
  "이모지 검색": "Search emoji",
  "이모지 선택": "Choose emoji",
  "이모지를 선택하세요": "Choose an emoji",
  "진한 갈색 피부": "Medium-dark",
  "찾은 이모지가 없습니다.": "No emoji found.",
  "최근 사용": "Recently used",
  커스텀: "Custom",
  "커스텀 이모지 관리": "Manage custom emoji",
  "표정과 사람": "Smileys & people",
  피부색: "Skin tone",
  "하얀 피부": "Light",
  활동: "Activities",
};

type English = typeof english;
/**
 * Merging the type into Texts works at compile time alone and adds nothing to the running program.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
