export const english = {
  "Pellora 사용 설명서": "Pellora user guide",
  "채널 구성원": "Channel members",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
