/**
 * Gives the English for Korean texts of the saved messages panel; merging the table's type into
 * Texts makes its keys known to the language module.
 */
export const english = {
  "나중에 보기 닫기": "Close saved messages",
  "나중에 볼 메시지를 불러오지 못했습니다.": "Could not load your saved messages.",
  "메시지의 책갈피 버튼을 눌러 나중에 다시 볼 수 있습니다.":
    "Press the bookmark button on a message to keep it for later.",
  "저장한 메시지가 없습니다.": "No saved messages.",
  "저장한 메시지를 불러오는 중…": "Loading saved messages…",
  "접근할 수 없는 대화": "Unavailable conversation",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
