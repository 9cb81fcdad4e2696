/**
 * Pairs the Korean texts of mail writing with their English wording. The Korean text is itself the
 * key: WriteMailButton passes "메일 쓰기" to the translator, so a key must match the text in the code
 * character for character, spaces and punctuation included. Limits such as 18 MB and 20 files
 * stand in both key and value and have to be changed together.
 */
export const english = {
  "새 메일": "New mail",
  "메일 쓰기": "Write a mail",
  답장: "Reply",
  전달: "Forward",
  "작성 중인 메일을 저장 후 닫고 다시 선택해 주세요.":
    "Save and close the mail that you are writing, then choose again.",
  "저장하지 못한 작성 내용을 복원했습니다.": "Here is what you wrote and was not saved yet.",
  "전송 대기함에 등록했습니다. 전송 상태를 확인할 수 있습니다.":
    "Placed in the outbox, where you can see how the sending goes.",
  "전체 답장": "Reply all",
  "메일 전달": "Forward mail",
  "메일 작성": "Write mail",
  "메일 전달 작성": "Forward a mail",
  "초안 저장 후 닫기": "Save draft and close",
  "보내는 계정": "From",
  "보내는 계정 선택": "Account to send from",
  "받는 사람": "To",
  참조: "Cc",
  제목: "Subject",
  "메일 제목": "Mail subject",
  "원본 메일과 첨부파일을 위 주소로 이메일 전달합니다. 수신자의 실제 주소를 확인하세요.":
    "The original mail goes to the addresses above with its attachments. Check that they are the right ones.",
  "메일 본문": "Mail text",
  "전달할 내용을 덧붙여 주세요.": "Add a note.",
  "메일 내용을 입력하세요.": "Write your mail.",
  첨부파일: "Attachments",
  "입력 내용은 유지됩니다.": "Your text has been kept.",
  "입력 중인 수신자를 선택하거나 주소 추가를 눌러 주세요.":
    "Choose whom you mean, or add the address that you are typing.",
  "이메일 또는 @이름": "Email or @name",
  "실제 이메일 주소를 입력하거나 @이름으로 구성원을 선택하세요.":
    "Enter an email address, or choose a member by @name.",
  "이 주소 추가": "Add this address",
  "참조 추가": "Add Cc",
  "메일 첨부파일 선택": "Choose attachments",
  "작성 중인 메일을 삭제할까요?": "Delete the mail that you are writing?",
  "계속 작성": "Keep writing",
  "메일 보내기": "Send",
  "초안 삭제": "Delete draft",
  "초안 저장됨": "Draft saved",
  "저장 대기 중…": "Waiting to save…",
  "초안을 저장하지 못했습니다": "The draft could not be saved",
  "전송 대기함에 등록했습니다.": "Placed in the outbox.",
  "첨부파일은 인코딩을 포함한 전송 한도를 위해 파일당 18 MB 이하여야 합니다.":
    "An attachment can have up to 18 MB: encoded for sending, it grows.",
  "첨부파일은 최대 20개까지 추가할 수 있습니다.": "You can attach up to 20 files.",
  "다른 곳에서 이 초안을 바꾸었거나 이미 보냈습니다. 여기에 쓴 내용은 새 초안으로 따로 저장했습니다.":
    "This draft was changed or sent elsewhere. What you wrote here is now a draft of its own.",
};

/**
 * An interface can extend a named type but not a typeof expression, hence the alias. The values
 * are typed as plain strings, so rewording the English leaves the type alone, while renaming a key
 * changes it.
 */
type English = typeof english;
/**
 * Merges these keys into the shared Texts interface. This concerns types only: it puts no wording
 * into the translator at runtime.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
