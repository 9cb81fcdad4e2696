/**
 * English wording for the assistant's panel and answer card. Each key is the exact Korean text
 * that the components hand to the translator, so a change to the wording there needs the same
 * change here.
 */
export const english = {
  "메일 AI 닫기": "Close the mail assistant",
  "메일을 열면 내용을 요약하거나 번역하고 답장 초안을 작성할 수 있습니다.":
    "Open a mail to have it summarized or translated, or to draft a reply.",
  "발신자 없음": "No sender",
  "현재 메일": "Current mail",
  "AI로 분석할 메일": "Mail to analyze",
  "실행할 때 선택한 메일 본문과 요청이 관리자가 설정한 AI 제공자로 전송됩니다. 첨부파일과 다른 메일은 포함하지 않습니다.":
    "What you ask for is sent with this mail's text to the AI provider that your administrator has chosen. Attachments and other mails are not.",
  "요청 내용": "Request",
  "궁금한 내용이나 답장에 넣을 내용을 적어 주세요.": "What do you want to know, or to say in the reply?",
  "메일에 질문": "Ask about the mail",
  "메일 요약": "Summarize",
  "답장 초안": "Draft a reply",
  "메일 번역 언어": "Translate into",
  영어: "English",
  일본어: "Japanese",
  번역: "Translate",
  "메일을 분석하고 있습니다…": "Reading the mail…",
  중단: "Stop",
  복사: "Copy",
  "메일이 길어 앞부분만 분석했습니다. 전체 메일에 대한 결과가 아닙니다.":
    "The mail is long: only its beginning was read, and this does not cover the rest.",
  "복사하지 못했습니다. 결과를 선택해 복사해 주세요.": "Could not copy. Select the text and copy it.",
  "답장 작성창에 넣기": "Put into a reply",
  "작성 중인 메일을 저장 후 닫으면 새 답장에 적용할 수 있습니다.":
    "Save and close the mail that you are writing to use this in a new reply.",
  "AI 결과를 확인해 주세요. 답장은 자동으로 전송되지 않습니다.":
    "Check what the AI has written. Replies are never sent by themselves.",
};

/**
 * Derived from the object, so a new entry needs no second list of keys.
 */
type English = typeof english;
/**
 * Interfaces of the same name merge, so this adds the keys to Texts beside those that other
 * features declare.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
