export const english = {
  개: " files",
  "로딩…": "Loading…",
  만들기: "Create",
  메일: "Mail",
  메일함: "Mail",
  보관: "Archive",
  복원: "Restore",
  "사용자 이름": "Username",
  새로고침: "Refresh",
  "서버 주소": "Server address",
  실패: "Failed",
  연결됨: "Connected",
  이름: "Name",
  포트: "Port",
  한국어: "Korean",
  "확인 필요": "Permission required",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
