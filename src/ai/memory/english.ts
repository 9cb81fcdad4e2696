/**
 * Maps the Korean texts of the memory views to English, with the Korean text itself as the key. A
 * key has to match the text at its place of use character for character, so rewording one means
 * changing both.
 */
export const english = {
  "AI 질문": "AI questions",
  ChatGPT: "ChatGPT",
  "ChatGPT·Claude 메모리 가져오기": "Import ChatGPT or Claude memory",
  Claude: "Claude",
  "JSON 내보내기": "Export JSON",
  "가져오기 출처": "Source",
  "가져오기 폐기": "Discard",
  "가져온 후보 검토": "Review imported candidates",
  "개인 메모리를 불러오는 중…": "Loading private memory…",
  "검토한 개인 메모리를 저장했습니다.": "Private memory was saved.",
  "검토할 메모리 텍스트만 붙여넣으세요. 파일은 업로드하지 않습니다.":
    "Paste only the memory text you want to review. Files are not uploaded.",
  "검토할 메모리를 붙여넣으세요…": "Paste memories to review…",
  "관리자는 기능 사용 여부만 설정하며 내용을 볼 수 없습니다. 가져온 원문은 저장하지 않습니다.":
    "Administrators can enable this feature but cannot read your memory. Imported originals are not retained.",
  "글쓰기 보조": "Writing aid",
  기타: "Other",
  "기타·일반 텍스트": "Other / plain text",
  "나만의 암호화 메모리": "Private encrypted memory",
  도구: "Tool",
  "메모리 내용": "Memory content",
  "메모리 유형": "Memory type",
  "메모리 제목": "Memory title",
  "메모리를 불러오지 못했습니다.": "Could not load your memory.",
  "메모리를 수정했습니다.": "Memory updated.",
  "반복 업무": "Recurring work",
  "붙여넣은 내용 검토": "Review pasted text",
  "선택한 메모리 확정": "Confirm memory",
  선호: "Preference",
  "업무 규칙": "Work rule",
  역할·직책: "Role and position",
  "저장된 개인 메모리": "Saved memory",
  "텍스트는 최대 2 MiB이며, 비밀키·토큰·주민번호·카드번호 후보는 검토 전에 마스킹합니다.":
    "Up to 2 MiB of text. Secrets, tokens, ID numbers, and payment-card candidates are masked before review.",
  프로젝트: "Project",
  "확정한 메모리가 아직 없습니다.": "No confirmed memory yet.",
};

/**
 * An interface can extend a named type but not a bare `typeof`, so the type gets its name first.
 */
type English = typeof english;
/**
 * Merges these keys into the `Texts` interface of that module. The values are typed as plain
 * strings, so rewording the English changes no type.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
