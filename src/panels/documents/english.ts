/**
 * Pairs each Korean text of the document panels with its English wording, the Korean text itself
 * being the key. The type of this object is then merged into the shared Texts interface, so these
 * keys become part of it at compile time. A key has to match the text handed to the translator
 * character for character, as in core.t("버전 기록을 새로 고치지 못했습니다."), so a change to one calls for the
 * same change to the other.
 */
export const english = {
  "공동 편집": "Shared editing",
  "공동 편집 권한": "Who can edit",
  "공동 편집 권한 설정": "Choose who can edit",
  "공동 편집 권한을 변경하지 못했습니다.": "Could not change who can edit.",
  "공동 편집 허용됨": "Shared editing allowed",
  "나만 편집": "Only I can edit",
  "대화 구성원 공동 편집": "Everyone in the conversation",
  "문서 버전 기록": "Document version history",
  "문서를 열지 못했습니다.": "Could not open the document.",
  "버전 기록": "Version history",
  "버전 기록을 새로 고치지 못했습니다.": "Could not refresh the version history.",
  "보기 전용": "View only",
  "보안 편집 세션을 준비하는 중…": "Preparing a secure session…",
  "선택한 문서 버전을 복구하지 못했습니다.": "Could not restore the selected version.",
  "알 수 없는 사용자": "Unknown user",
  "업로더만 수정하고 저장할 수 있습니다.": "Only the person who uploaded it can change and save it.",
  "온라인 문서 편집기": "Online document editor",
  "온라인 문서 편집기를 열지 못했습니다.": "Could not open the online document editor.",
  "온라인 보기": "Viewing online",
  "온라인 편집": "Editing online",
  "이 버전 복구": "Restore this version",
  "이전 버전에서 복구됨": "Restored from an earlier version",
  "저장과 복구 이력이 시간순으로 보존됩니다.": "Every save and restore is kept in order.",
  "파일 접근 권한과 Collabora 서버 서명을 확인하고 있습니다.":
    "Checking access to the file and the document server’s signature.",
  "파일을 올린 사람만 이 설정을 바꿀 수 있습니다.": "Only the person who uploaded the file can change this.",
  "파일을 올린 사람이 정한 권한입니다.": "Set by the person who uploaded the file.",
  "현재 채널 또는 DM에 참여하며 글을 쓸 수 있는 구성원에게 허용합니다.":
    "Members of this channel or direct message who can post may edit.",
};

/**
 * An interface can extend a named type but not a bare typeof expression, hence this alias.
 */
type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
