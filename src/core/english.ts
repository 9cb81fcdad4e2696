/**
 * Maps Korean sentences, which are themselves the keys, to their English wording, and adds those
 * keys to the shared `Texts` interface. Property names match character for character, so changing
 * even a full stop in the Korean makes another key, and whatever asks for the sentence has to
 * change along with it. The English side can be reworded freely, since no type depends on it.
 */
export const english = {
  "권한이 바뀌어 시스템 콘솔을 닫았습니다.": "Your role has changed, so the system console was closed.",
  "다이렉트 메시지를 다시 열지 못했습니다.": "Could not reopen the direct message.",
  "누락된 메시지를 동기화하지 못했습니다.": "Could not synchronize missing messages.",
  "더 이상 참여하지 않는 팀의 알림입니다.": "This notification is from a team that you are no longer in.",
  "다른 탭이나 창에서 통화 중이거나 저장되지 않은 글이 있습니다. 로그아웃하면 함께 끝납니다. 계속할까요?":
    "Another tab or window is in a call or holds unsaved text. It ends as you sign out. Continue?",
  "답글을 더 불러오지 못했습니다.": "Could not load more replies.",
  "답글을 불러오지 못했습니다.": "Could not load the replies.",
  "대기 메시지가 전송되고 연결이 복구된 뒤 첨부 메시지를 다시 보내 주세요.":
    "Send the message with its files again once you are connected and waiting messages have gone out.",
  "찾는 메시지가 더 이상 없습니다.": "The message you are looking for is no longer there.",
  "메시지를 보내지 못했습니다.": "Could not send the message.",
  "메시지를 보내지 못했습니다. 파일 업로드 상태를 확인해 주세요.":
    "Could not send the message. Check the file upload.",
  "메시지를 불러오지 못했습니다.": "Could not load messages.",
  "시스템 콘솔 접근 권한이 없습니다.": "You do not have access to the System Console.",
  "알림이 도착한 팀으로 이동하지 못했습니다. 잠시 후 다시 시도해 주세요.":
    "Could not switch to the notification’s team. Please try again shortly.",
  "온보딩 공간에서는 새 채널을 만들 수 없습니다.": "New channels cannot be created in the onboarding space.",
  "이 다이렉트 메시지를 찾을 수 없습니다.": "This direct message could not be found.",
  "이 메시지부터 읽지 않음으로 표시했습니다.": "Marked unread from this message.",
  "이 부분을 표시하지 못했습니다.": "This part could not be shown.",
  "이 채널을 찾을 수 없거나 접근 권한이 없습니다.":
    "This channel could not be found or you do not have access.",
  "이 화면을 표시하지 못했습니다. 다시 열어 보세요.": "This screen could not be shown. Try opening it again.",
  "읽음 위치를 저장하지 못했습니다.": "Could not save how far you have read.",
  "읽지 않음 위치를 저장하지 못했습니다.": "Could not save the unread position.",
  "전송 중인 메시지가 있습니다. 대기 중인 전송을 취소하고 계속할까요? 이미 전송된 메시지는 남습니다.":
    "Messages are still sending. Cancel pending sends and continue? Messages already sent will remain.",
  "전송함에 보관된 글이 있거나 전송함 상태를 확인하지 못했습니다. 계속하면 보관된 글과 대기 중인 전송이 삭제됩니다. 계속할까요?":
    "There are saved messages, or the outbox status is unknown. Continuing deletes saved messages and pending sends. Continue?",
  "지금은 연결되어 있지 않습니다.": "There is no connection right now.",
  "지금은 연결되어 있지 않습니다. 다시 연결되면 바로 열립니다.":
    "You are not connected. This opens as soon as you are again.",
  "팀 순서를 저장하지 못했습니다. 다시 시도해 주세요.": "Could not save the team order. Please try again.",
  "팀을 전환하지 못했습니다. 잠시 후 다시 시도해 주세요.":
    "Could not switch teams. Please try again shortly.",
};

/**
 * Without `as const` the keys stay literal in this type while the values widen to `string`: a new
 * entry changes the type, a new wording does not.
 */
type English = typeof english;
/**
 * Merges into the interface that this module already declares instead of replacing it. That works
 * because the export above makes this file a module; the path is resolved from here, so it has to
 * follow when either file moves.
 */
declare module "../language/texts" {
  // The body stays empty because the keys all come from `English`; `extends` needs a name, hence
  // the alias.
  interface Texts extends English {}
}
