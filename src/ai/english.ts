/**
 * Gives the English for Korean interface texts, which are themselves the keys, and adds those keys
 * to the shared Texts interface so that the compiler knows them.
 */
export const english = {
  "AI 도우미": "AI assistant",
  "AI 도우미는 채널에서 사용할 수 있습니다.": "The AI assistant is available in channels.",
  "AI 파일 요약": "AI file summary",
  개: " files",
  "개 메시지": "messages",
  결정사항: "Decisions",
  "모든 팀": "All teams",
  "미해결 질문": "Open questions",
  보통: "Medium",
  분: "min",
  "사용 중": "Active",
  새로고침: "Refresh",
  설명: "Description",
  시간대: "Time zone",
  시작: "Start",
  실패: "Failed",
  "실행 중": "Running",
  완료: "Done",
  이름: "Name",
  작업: "Actions",
  전체: "All",
  "조회 기간": "Time range",
  종료: "End",
  "주요 내용": "Highlights",
  중지: "Stopped",
  "최근 30일": "Past 30 days",
  "최근 7일": "Past 7 days",
  "할 일": "Action items",
};

/**
 * The values widen to string, so a key that two tables share, such as "할 일", merges without a type
 * conflict.
 */
type English = typeof english;
declare module "../language/texts" {
  interface Texts extends English {}
}
