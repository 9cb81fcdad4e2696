/**
 * Gives English words for Korean texts and adds their keys to the `Texts` type.
 */
export const english = {
  다음: "Next",
  "대기 중": "Pending",
  명: "users",
  "명 선택": "selected",
  완료: "Done",
  이전: "Previous",
  종료: "End",
  지우기: "Clear",
  초: "s",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
