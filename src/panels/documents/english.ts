export const english = {
  "공동 편집 권한을 변경하지 못했습니다.": "Could not change who can edit.",
  "버전 기록을 새로 고치지 못했습니다.": "Could not refresh the version history.",
  "선택한 문서 버전을 복구하지 못했습니다.": "Could not restore the selected version.",
  "온라인 문서 편집기를 열지 못했습니다.": "Could not open the online document editor.",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
