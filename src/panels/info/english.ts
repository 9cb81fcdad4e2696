/**
 * Maps Korean texts of the info panels to English and makes them known to the type checker. The
 * Korean wording in the components is the key itself, so a text changed there must be changed here
 * letter for letter, punctuation included. The declaration at the end adds these keys to the
 * shared Texts interface.
 */
export const english = {
  "AI 요약 생성 중": "AI summary in progress",
  "AI 요약 실패": "AI summary failed",
  "AI 요약 있음": "AI summary available",
  "AI 요약 취소됨": "AI summary canceled",
  "고정 해제": "Unpin",
  "고정된 메시지가 없습니다.": "There are no pinned messages.",
  "고정된 메시지를 불러오는 중…": "Loading pinned messages…",
  "고정된 메시지를 불러오지 못했습니다.": "Could not load pinned messages.",
  "공유된 링크가 없습니다.": "No links have been shared.",
  "공유된 미디어가 없습니다.": "No media has been shared.",
  "공유된 파일이 없습니다.": "No files have been shared.",
  "구성원 관리": "Managing members",
  "나를 멘션한 메시지": "Messages that mention me",
  "내 표시 이름을 멘션한 메시지만 알립니다.": "Notify me only when a message mentions my display name.",
  "대화 정보로 돌아가기": "Back to conversation details",
  "링크 복사": "Copy link",
  "링크를 불러오는 중…": "Loading links…",
  "링크를 불러오지 못했습니다.": "Could not load links.",
  멤버: "Members",
  "모든 새 메시지": "All new messages",
  "미디어 목록을 불러오지 못했습니다.": "Could not load media.",
  "미디어를 불러오는 중…": "Loading media…",
  "보관된 채널은 복원한 뒤 구성원을 변경할 수 있습니다.":
    "Restore the archived channel before changing its members.",
  "알림 받지 않음": "No notifications",
  완료: "Done",
  음소거: "Mute",
  음소거됨: "Muted",
  "이 채널에서 받을 알림을 선택하세요.": "Choose which notifications to receive from this channel.",
  "이 채널의 모든 새 메시지를 알립니다.": "Notify me about every new message in this channel.",
  "이 채널의 배너와 소리를 끕니다.": "Disable banners and sounds for this channel.",
  "이미지 크게 보기": "View full-size image",
  "채널 구성원을 관리할 권한이 없습니다. 권한이 변경되었는지 확인해 주세요.":
    "You do not have permission to manage channel members. Check whether your permissions have changed.",
  "채널 구성원을 변경하지 못했습니다.": "Could not change the channel member.",
  "채널 또는 구성원을 찾을 수 없습니다. 목록을 다시 확인해 주세요.":
    "The channel or member could not be found. Check the refreshed member list.",
  "채널 목적 추가": "Add a channel purpose",
  "채널 정보로 돌아가기": "Back to channel details",
  "채널 헤더 추가": "Add a channel header",
  "파일 목록을 불러오는 중…": "Loading files…",
  "파일 목록을 불러오지 못했습니다.": "Could not load files.",
};

/**
 * An interface can extend only a named type, not typeof english directly. The object carries no
 * annotation, since a Record of strings would lose the single keys.
 */
type English = typeof english;
/**
 * Merges with the Texts of the language module instead of replacing it, which works because the
 * export above makes this file a module.
 */
declare module "../../language/texts" {
  interface Texts extends English {}
}
