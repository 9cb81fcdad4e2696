/*
 * Turns whatever a plug-in call has thrown into one Korean sentence for the screen.
 * `describeNativeFailure` looks the error's code up in the table first, then falls back on the
 * error's own message, and last on a general sentence. It keeps no state and accepts any value,
 * `undefined` included, so a `catch` block can pass on what it caught without checking it.
 */
import type { KnownText } from "../../language/texts";
import { getNativeErrorCode } from "../../lib/native-plugins";

/** What the app's plug-ins fail with, in words that tell the person what to do. */
const sentences = new Map<string, KnownText>(
  Object.entries({
    // Finding a server
    SERVER_URL_INVALID: "https://로 시작하는 서버 주소만 입력할 수 있습니다.",
    SERVER_TLS_INVALID: "서버 인증서를 신뢰할 수 없습니다. 관리자에게 인증서를 확인해 달라고 요청하세요.",
    SERVER_TIMEOUT: "서버 응답 시간이 초과되었습니다. 네트워크와 주소를 확인하세요.",
    SERVER_HTTP_ERROR: "해당 주소에서 호환되는 Pellora 서버를 찾지 못했습니다.",
    SERVER_CAPABILITIES_INVALID: "서버의 모바일 호환성 응답이 올바르지 않습니다.",
    SERVER_DISCOVERY_LIMITED: "서버 확인 요청이 너무 많습니다. 잠시 후 다시 시도하세요.",
    SERVER_IDENTITY_CHANGED: "같은 서버 ID가 다른 주소에서 확인되어 저장을 차단했습니다.",
    SERVER_REPLACED: "기존 주소의 서버 ID가 변경되어 자동 연결을 차단했습니다.",

    // Updating the app
    MOBILE_UPDATE_REQUIRED: "이 서버를 사용하려면 Pellora 앱을 먼저 업데이트해야 합니다.",
    MOBILE_UPDATE_NOT_CONFIGURED: "이 앱 빌드에는 공식 업데이트 검증 키가 없습니다.",
    MOBILE_UPDATE_UNAVAILABLE: "이 서버는 지금 앱 업데이트를 제공하지 않습니다.",
    MOBILE_UPDATE_INVALID: "서버의 앱 업데이트 정보가 올바르지 않습니다.",
    MOBILE_UPDATE_SIGNATURE_INVALID: "업데이트 서명을 확인할 수 없어 설치를 차단했습니다.",
    MOBILE_UPDATE_CERTIFICATE_MISMATCH: "업데이트 APK의 서명 인증서가 현재 앱과 달라 설치를 차단했습니다.",
    MOBILE_UPDATE_CHECKSUM_INVALID: "다운로드한 APK의 무결성 검증에 실패했습니다.",
    MOBILE_UPDATE_BUSY: "다른 앱 업데이트를 이미 처리하고 있습니다.",
    MOBILE_UPDATE_LIMITED: "앱 업데이트 요청이 너무 많습니다. 잠시 후 다시 시도하세요.",
    MOBILE_UPDATE_TIMEOUT: "앱 업데이트 서버의 응답 대기 시간이 초과되었습니다.",
    MOBILE_UPDATE_NETWORK_FAILED: "앱 업데이트 서버에 연결할 수 없습니다.",
    MOBILE_UPDATE_DOWNLOAD_FAILED: "앱 업데이트 파일을 다운로드하지 못했습니다.",

    // Signing in
    MOBILE_AUTH_BUSY: "다른 로그인 요청을 처리하고 있습니다. 잠시 후 다시 시도하세요.",
    MOBILE_AUTH_MODE_MISMATCH: "선택한 서버의 로그인 방식과 앱 로그인 화면이 일치하지 않습니다.",
    MOBILE_LOGIN_INPUT_INVALID: "아이디, 비밀번호, 기기 이름을 확인하세요.",
    MOBILE_CREDENTIALS_INVALID: "아이디 또는 비밀번호가 올바르지 않습니다.",
    MOBILE_LOGIN_LIMITED: "로그인 시도가 너무 많습니다. 잠시 후 다시 시도하세요.",
    MOBILE_REFRESH_LIMITED: "로그인 갱신 요청이 너무 많습니다. 잠시 후 다시 시도하세요.",
    MOBILE_AUTH_UNSUPPORTED: "이 서버는 앱 로그인을 지원하지 않습니다.",
    MOBILE_LOCAL_LOGIN_UNSUPPORTED: "이 서버를 업데이트해야 로컬 계정으로 로그인할 수 있습니다.",
    MOBILE_AUTH_TIMEOUT: "로그인 서버의 응답 대기 시간이 초과되었습니다.",
    MOBILE_AUTH_NETWORK_FAILED: "로그인 서버에 연결할 수 없습니다.",
    MOBILE_AUTH_UNAVAILABLE: "서버가 지금 로그인을 처리하지 못합니다.",
    MOBILE_TLS_INVALID: "로그인 서버의 인증서를 신뢰할 수 없어 연결을 차단했습니다.",
    MOBILE_SECURE_STORAGE_FAILED: "기기의 보안 저장소를 사용할 수 없습니다.",
    MOBILE_SESSION_INVALID: "로그인이 만료되었습니다. 다시 로그인하세요.",

    // Signing in in the system's browser
    MOBILE_OIDC_BROWSER_UNAVAILABLE: "OIDC 로그인을 진행할 브라우저를 열 수 없습니다.",
    MOBILE_OIDC_CALLBACK_UNAVAILABLE: "브라우저에서 완료한 OIDC 로그인 결과를 받지 못했습니다.",
    MOBILE_OIDC_TRANSACTION_INVALID: "OIDC 로그인 요청이 만료되었습니다. 다시 시작하세요.",
    MOBILE_OIDC_STATE_INVALID: "OIDC 로그인 결과가 앱의 요청과 일치하지 않아 차단했습니다.",
    MOBILE_OIDC_INVALID: "서버의 OIDC 로그인 응답이 올바르지 않습니다.",
    MOBILE_OIDC_ACCESS_DENIED: "이 Pellora 서비스에 필요한 계정 권한이 없습니다.",
    MOBILE_OIDC_UNAVAILABLE: "회사 로그인 서비스가 지금 OIDC 로그인을 처리하지 못합니다.",
    MOBILE_OIDC_CANCELED: "OIDC 로그인이 취소되었습니다.",
    MOBILE_OIDC_FAILED: "OIDC 로그인을 완료하지 못했습니다.",

    // Asking the server through the app
    MOBILE_API_REQUEST_INVALID: "앱이 서버 API에 보낼 요청이 올바르지 않습니다.",
    MOBILE_API_BUSY: "서버 API 요청이 몰려 있습니다. 잠시 후 다시 시도하세요.",
    MOBILE_API_REDIRECT_BLOCKED: "서버 API가 안전하지 않은 주소 이동을 요청했습니다.",
    MOBILE_API_RESPONSE_INVALID: "서버 API의 응답이 올바르지 않습니다.",
    MOBILE_API_TIMEOUT: "서버 API의 응답 대기 시간이 초과되었습니다.",
    MOBILE_API_NETWORK_FAILED: "서버 API에 연결할 수 없습니다.",

    // Notifications
    MOBILE_PUSH_UNSUPPORTED: "이 기기나 서버는 푸시 알림을 지원하지 않습니다.",
    MOBILE_PUSH_TOKEN_UNAVAILABLE: "이 기기의 푸시 알림 주소를 받지 못했습니다.",
    MOBILE_PUSH_LIMITED: "푸시 알림 등록 요청이 너무 많습니다. 잠시 후 다시 시도하세요.",
    MOBILE_PUSH_UNAVAILABLE: "서버가 지금 푸시 알림을 등록하지 못합니다.",
    MOBILE_PUSH_RELAY_CHANGED: "알림 중계 서버 주소가 변경되어 등록을 차단했습니다.",
    MOBILE_PUSH_TLS_INVALID: "알림 중계 서버의 인증서를 신뢰할 수 없어 등록을 차단했습니다.",
    MOBILE_PUSH_PERMISSION_DENIED: "알림을 받으려면 Android 알림 권한을 허용해야 합니다.",

    // Switching teams
    MOBILE_TEAM_INPUT_INVALID: "전환할 팀의 정보가 올바르지 않습니다.",
    MOBILE_TEAM_NOT_FOUND: "현재 계정으로 참여 중인 팀이 아닙니다.",
    MOBILE_TEAM_SWITCH_INVALID: "팀 전환을 위해 다시 로그인해 주세요.",
    MOBILE_TEAM_SWITCH_LIMITED: "팀 전환 요청이 너무 많습니다. 잠시 후 다시 시도하세요.",
  } satisfies Record<string, KnownText>),
);

/**
 * Stands in when there is neither a known code nor a message fit to be shown.
 */
const unknownFailure: KnownText = "서버를 확인하지 못했습니다. 잠시 후 다시 시도하세요.";

/**
 * Gives an empty string for everything without a readable message, so the caller has one case to
 * test instead of several.
 */
function readMessage(error: unknown): string {
  // The order of the checks matters: `in` throws on a primitive such as a string, and `typeof
  // null` is "object", so both must be ruled out first. `in` also finds inherited properties,
  // which suits errors of any class.
  const message = typeof error === "object" && error !== null && "message" in error ? error.message : "";
  // A thrown object may carry a number or another object as its message; that counts as no
  // message.
  return typeof message === "string" ? message : "";
}

/** Whatever has failed, in one sentence, which is translated where it is shown. */
export function describeNativeFailure(error: unknown): string {
  // The table is a `Map`, so a code such as "constructor" finds nothing, whereas a plain object
  // would return an inherited function.
  const known = sentences.get(getNativeErrorCode(error));
  // The code wins over the message: `MOBILE_OIDC_CANCELED` with the message "canceled" gives the
  // Korean sentence and not the bare word.
  if (known !== undefined) return known;
  const message = readMessage(error);
  // A code missing from the table still leaves the message usable: `MOBILE_NEWER` with a full
  // sentence shows that sentence. Text with `SERVER_` anywhere in it is taken for a technical
  // code, so "SERVER_PROTOCOL: 3" becomes the general sentence. As the message can be any text,
  // the result is a `string` and not a `KnownText`.
  return message === "" || message.includes("SERVER_") ? unknownFailure : message;
}
