export const english = {
  "AI 파일 요약": "AI file summary",
  "검색 결과 닫기": "Close search results",
  "검색 결과 종류": "Result types",
  "검색어를 입력해 주세요.": "Type something to search for.",
  "관련도가 높은 첨부파일 50개를 표시했습니다. 검색어나 필터를 좁혀 보세요.":
    "Showing the 50 most relevant attachments. Narrow your search or filters to see others.",
  기간: "Date",
  "다른 검색어나 필터를 사용해 보세요.": "Try other words or filters.",
  "다이렉트 메시지를 다시 열지 못했습니다.": "Could not reopen the direct message.",
  "대화 필터는 메시지와 파일에 적용됩니다. 메일은 내 메일함에서 검색합니다.":
    "The conversation filter applies to messages and files. Mail searches your own mailbox.",
  "두 글자 이상 입력해 주세요.": "Enter at least two characters.",
  "메시지 더 보기": "Show more messages",
  "메시지, 파일, 내 메일을 검색합니다.": "Search messages, files, and your mail.",
  "모든 대화": "All conversations",
  "이름으로 필터": "Filter by name",
  "일치하는 메시지가 없습니다.": "No matching messages.",
  "일치하는 첨부파일이 없습니다.": "No matching attachments.",
  작성자: "Author",
  전체: "All",
  "전체 기간": "Any time",
  "첨부파일 검색 중…": "Searching attachments…",
  "첨부파일 내용을 검색하지 못했습니다.": "Could not search the attachments.",
  "최근 24시간": "Past 24 hours",
  "최근 30일": "Past 30 days",
  "최근 7일": "Past 7 days",
  "파일 검색 요청이 너무 많습니다. 잠시 후 다시 시도해 주세요.":
    "Too many file searches. Please try again shortly.",
  "파일 이름과 PDF, 문서, 스프레드시트 등의 본문을 검색합니다.":
    "Searches file names and the contents of PDFs, documents, spreadsheets, and more.",
  "필터 초기화": "Reset filters",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
