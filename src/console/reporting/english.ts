/**
 * Holds the English for the Korean texts of the reporting screens and makes those texts known to
 * the type system. The Korean text itself is the key, so changing its wording, even a space or a
 * full stop, means changing it where it is used as well.
 */
export const english = {
  봇: "Bot",
  "감사 기록": "Audit records",
  "감사 기록 상세": "Audit record details",
  "감사 기록을 불러오는 중…": "Loading audit records…",
  "감사 기록을 불러오지 못했습니다. 다시 조회해 주세요.": "Unable to load audit records. Please retry.",
  "감사 로그 페이지": "Audit log pages",
  "기록 ID": "Record ID",
  "기록 소속 팀": "Recorded team",
  대상: "Target",
  "대상 ID": "Target ID",
  "대상 이름": "Target name",
  "대상 종류": "Target type",
  "모든 결과": "All results",
  "모든 작업": "All actions",
  "사유 코드": "Reason code",
  상세: "Details",
  성공: "Success",
  시작일: "From",
  "시스템 / 미인증": "System / unauthenticated",
  "요청 ID": "Request ID",
  "이름 · 팀 · ID · IP · 이벤트 코드": "Name · team · ID · IP · event code",
  "이름 확인 불가": "Name unavailable",
  "이름은 현재 등록 정보입니다. 원본 ID·코드·시각은 기록 당시 값을 표시합니다. 기존 기록에는 설정 변경 전후 값이 저장되어 있지 않습니다.":
    "Names reflect current records. IDs, codes and timestamps are the original audit values. Earlier records do not contain before/after setting values.",
  일시: "Date / time",
  "작업 / 대상": "Action / target",
  "작업 코드": "Event code",
  작업자: "Actor",
  "작업자 / 팀": "Actor / team",
  "작업자 ID": "Actor ID",
  "저장된 로그인·인증, 관리자 설정 및 권한·구성원 변경 기록을 조회합니다. 시스템 관리자만 볼 수 있습니다.":
    "Shows recorded authentication, administration, permissions and membership events. Only system administrators can access these records.",
  "전체 팀 · 최신순 · 50건씩": "All teams · newest first · 50 per page",
  "전체 팀의 인증·관리 작업을 검색하고 작업자, 대상, 결과와 요청 정보를 확인합니다.":
    "Search authentication and administration records across all teams.",
  "접속 IP": "Source IP",
  "정확한 시각 (UTC)": "Exact time (UTC)",
  조회: "Search",
  "조건에 맞는 감사 기록이 없습니다.": "No audit records match these filters.",
  종료일: "Through",
  차단: "Blocked",
  초기화: "Reset",
  "팀 ID": "Team ID",
  "팀 미지정": "No team assigned",
  "팀 이름 확인 불가": "Team name unavailable",
  "표시 시간대": "Time zone",
};

/**
 * Taken from the object, so that a new entry needs no second declaration. The values are typed as
 * plain string; the keys are what counts.
 */
type English = typeof english;
declare module "../../language/texts" {
  // An interface because declarations of the same interface merge: other modules can add their own
  // texts to Texts in this way without touching this one.
  interface Texts extends English {}
}
