export const english = {
  "Pellora 사용 설명서": "Pellora user guide",
};

type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
