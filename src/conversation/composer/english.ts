/**
 * Maps Korean texts of the composer, which serve as their own keys, to their English wording. The
 * module declaration below merges these keys into the shared Texts interface, so the known texts
 * follow this object without a second list. A key must therefore match the Korean string where it
 * is used, character for character.
 */
export const english = {
  "권한 없음": "No permission",
  "대화 구성원이 아니므로 현재는 메시지와 알림을 받을 수 없습니다.":
    "They are not in this conversation and will not see the message or be notified.",
  "대화에 없음 · 알림 안 됨": "Not in this conversation · will not be notified",
  "멘션 알림 없이 저장": "Save without mention notification",
  "멘션 알림 없이 전송": "Send without notifying them",
  "멘션할 사용자": "People to mention",
  명령어: "Commands",
  "사용자를 채널에 추가하지 못했습니다.": "Could not add them to the channel.",
  "슬래시 명령어": "Slash commands",
  "채널 전체 구성원": "All channel members",
  "채널 전체 구성원 멘션": "Mention all channel members",
  "채널에 없는 사용자가 멘션되어 있습니다.": "You mentioned people who are not in this channel.",
  "채널에 없음 · 추가 가능": "Not in this channel · can be added",
  "채널에 추가하고 계속": "Add to channel and continue",
  "채널에 추가하고 저장": "Add to channel and save",
  "채널에 추가하고 전송": "Add to channel and send",
  "해당 사용자 알림 없이 계속": "Continue without notifying those users",
  "현재 접속 중인 구성원": "Currently connected members",
  "현재 접속 중인 구성원 멘션": "Mention connected members",
  "확인하고 저장": "Confirm and save",
  "확인하고 전송": "Confirm and send",
};

/**
 * An interface can extend a named type but not a bare typeof expression, so the merge below needs
 * this alias.
 */
type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
