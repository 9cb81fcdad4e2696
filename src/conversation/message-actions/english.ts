export const english = {
  "3시간 후": "In 3 hours",
  "공지 해제": "Remove announcement",
  "공지로 등록": "Make an announcement",
  "나중에 보기로 저장": "Save for later",
  내일: "Tomorrow",
  "다음 주": "Next week",
  답글: "Reply",
  "메시지 고정": "Pin message",
  "메시지 고정 해제": "Unpin message",
  "메시지 링크 복사": "Copy message link",
  "메시지 본문 복사": "Copy message text",
  "메시지 삭제": "Delete message",
  "메시지 알림 받기": "Remind me about this",
  "메시지 알림을 설정하지 못했습니다.": "Could not set the message reminder.",
  "메시지 알림을 설정했습니다.": "Message reminder set for",
  "메시지 알림을 취소하지 못했습니다.": "Could not cancel the message reminder.",
  "메시지 작업": "Message actions",
  "메시지를 삭제하지 못했습니다. 삭제 가능 시간이 지났을 수 있습니다.":
    "Could not delete the message. The deletion window may have passed.",
  "메시지를 삭제하지 못했습니다. 잠시 후 다시 시도해 주세요.":
    "Could not delete the message. Please try again shortly.",
  "반응 추가": "Add reaction",
  "설정된 메시지 알림을 취소했습니다.": "Message reminder canceled.",
  "설정된 알림 취소": "Cancel reminder",
  "알림 시간": "Reminder time",
  "여기서부터 안 읽음 표시": "Mark unread from here",
  "이 메시지를 삭제하면 대화에 참여한 모든 사람에게서 사라집니다. 되돌릴 수 없습니다.":
    "Deleting removes this message for everyone in the conversation. This cannot be undone.",
  "좋아요 반응": "React with like",
  "중요 지정": "Mark as important",
  "중요 지정 해제": "Remove important mark",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
