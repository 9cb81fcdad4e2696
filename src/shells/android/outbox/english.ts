/**
 * Maps the Korean texts of the Android outbox, session and attachments to English. The Korean
 * sentence is itself the key, so changing a sentence where it is thrown or shown means changing it
 * here to the letter. The object's type is then merged into the shared Texts interface, which lets
 * this folder bring its own texts without the language module importing it.
 */
export const english = {
  "서버의 메시지 생성 응답 범위가 올바르지 않습니다.": "The server’s answer does not belong to this message.",
  "앱의 오프라인 메시지 목록이 올바르지 않습니다.": "The app gave an invalid list of waiting messages.",
  "앱의 오프라인 메시지 상태가 올바르지 않습니다.": "The app gave an invalid status for the message.",
  "앱의 오프라인 메시지 응답이 올바르지 않습니다.": "The app gave an invalid answer for the message.",
  "앱의 오프라인 메시지 처리 결과가 올바르지 않습니다.":
    "The app gave an invalid result for waiting messages.",
  "오프라인으로 보관할 수 없는 메시지입니다.": "This message cannot be kept while offline.",
  "첨부 메시지는 오프라인으로 보관할 수 없습니다. 연결 후 다시 보내 주세요.":
    "Messages with files cannot be kept while offline. Send it again once you are connected.",
  "내용 복사": "Copy text",
  "보관함에서 삭제": "Remove from outbox",
  "앱과 웹의 계정 또는 팀이 일치하지 않습니다. 앱을 다시 열어 주세요.":
    "The app and this page are signed in to different accounts or teams. Reopen the app.",
  "앱의 보안 세션 상태가 올바르지 않습니다.": "The app’s secure session is not valid.",
  "앱의 보안 세션을 확인하지 못했습니다.": "Could not verify the app’s secure session.",
  "앱의 인증 모듈을 불러오지 못했습니다. 최신 Android 앱으로 업데이트해 주세요. 작성 중인 내용은 유지됩니다.":
    "The app authentication module could not be loaded. Update the Android app. Your draft is preserved.",
  "앱의 전송함 저장소를 열지 못했습니다. 최신 Android 앱으로 업데이트한 뒤 다시 시도해 주세요. 앱 데이터는 삭제하지 마세요.":
    "The app could not open its outbox storage. Update the Android app and try again. Do not clear app data.",
  "앱의 첨부 공유 응답 형식이 올바르지 않습니다.":
    "The app gave an invalid answer when sharing the attachment.",
  "앱의 첨부 다운로드 응답 형식이 올바르지 않습니다.":
    "The app gave an invalid answer when downloading the attachment.",
  "오프라인 전송 대기 중": "Waiting to send when connected",
  "이 글을 전송 실패 보관함에서 삭제할까요?": "Remove this message from the failed outbox?",
  "이 첨부 파일을 내보낼 수 없습니다.": "This attachment cannot be exported.",
  "전송 실패 보관함": "Messages that could not be sent",
  "전송함을 확인하지 못했습니다. 연결 후 다시 시도해 주세요.":
    "The outbox could not be checked. Reconnect and try again.",
  "최신 Android 앱 다운로드": "Download the latest Android app",
  "클립보드에 복사하지 못했습니다. 내용을 직접 선택해 복사하세요.":
    "Copy failed. Select the text and copy it manually.",
};

/**
 * An interface cannot extend a typeof expression directly, so the type needs a name first.
 */
type English = typeof english;
/**
 * The export above makes this a module, so the declaration adds to the existing language module
 * instead of declaring a new one. The empty interface merges every key of the object into Texts.
 */
declare module "../../../language/texts" {
  interface Texts extends English {}
}
