export const english = {
  다음: "Next",
  당첨: "Winner",
  "당첨 뽑기": "Prize draw",
  "대기 중": "Pending",
  돌림판: "Wheel",
  명: "users",
  "명 선택": "selected",
  미니게임: "Mini-game",
  "미니게임 결과": "Mini-game result",
  "사다리 타기": "Ladder",
  "순서 뽑기": "Order draw",
  "오늘 할 일": "To do today",
  "오늘의 메뉴": "Menu of the day",
  완료: "Done",
  이전: "Previous",
  종료: "End",
  지우기: "Clear",
  초: "s",
  "팀 나누기": "Team split",
  "포춘 쿠키 결과": "Fortune cookie",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
