/*
 * Turns the codes of audit entries into words for the reader. Korean texts come from the three
 * tables, while English is derived from the code itself, so the tables need no English column. An
 * event or target type without a label still yields something to show, but a reason without one
 * yields undefined. The event table serves twice: it labels entries, and its keys and their order
 * make up the choices to filter by, where describeEventChoice adds a suffix to labels that occur
 * more than once.
 */
import type { Translate } from "../../../language/translate";
import type { Language } from "../../../lib/locale";

/** What can be looked for, in the order of the list. */
export const auditEventTypeLabels: Readonly<Record<string, string>> = {
  "authentication.login": "로그인",
  "authentication.team_switched": "팀 전환",
  "authentication.password_reset_completed": "비밀번호 초기화 완료",
  "admin.user.updated": "사용자 변경",
  "admin.smtp.updated": "메일 서버 설정 변경",
  "admin.smtp.tested": "메일 서버 설정 연결 테스트",
  "admin.file_storage.updated": "파일 저장소 설정 변경",
  "admin.antivirus.updated": "악성 파일 검사 설정 변경",
  "admin.image_watermark.updated": "이미지 워터마크 설정 변경",
  "admin.file_storage.tested": "파일 저장소 설정 연결 테스트",
  "admin.file_storage.s3_updated": "파일 저장소 설정 S3 설정 변경",
  "platform.backup.updated": "백업 변경",
  "platform.backup.requested": "백업 요청",
  "platform.data_retention.updated": "데이터 보존 작업 변경",
  "platform.data_retention.preview_requested": "데이터 보존 작업 미리보기 요청",
  "platform.data_retention.purge_requested": "데이터 보존 작업 삭제 요청",
  "platform.data_retention.cancel_requested": "데이터 보존 작업 취소 요청",
  "admin.integrations.updated": "통합 기능 설정 변경",
  "slash_command.created": "슬래시 명령어 생성",
  "slash_command.updated": "슬래시 명령어 변경",
  "slash_command.deleted": "슬래시 명령어 삭제",
  "platform.branding.updated": "서비스 브랜딩 변경",
  "platform.announcement.created": "공지사항 생성",
  "platform.announcement.updated": "공지사항 변경",
  "platform.announcement.archived": "공지사항 보관",
  "platform.announcement.attachment.created": "공지 첨부 파일 생성",
  "platform.announcement.attachment.deleted": "공지 첨부 파일 삭제",
  "platform.favicon.updated": "사이트 아이콘 변경",
  "platform.favicon.deleted": "사이트 아이콘 삭제",
  "platform.brand_image.updated": "브랜드 이미지 변경",
  "platform.brand_image.deleted": "브랜드 이미지 삭제",
  "platform.registration.updated": "가입 설정 변경",
  "platform.team_user_settings.updated": "팀·사용자 설정 변경",
  "platform.mobile_settings.updated": "모바일앱 설정 변경",
  "platform.meeting_settings.updated": "그룹 화상회의 설정 변경",
  "platform.call_settings.updated": "음성·화상 통화 설정 변경",
  "platform.local_ai_settings.updated": "AI 설정 변경",
  "platform.ai_feature_policies.updated": "AI 기능 정책 변경",
  "platform.ai_calendar_connector.updated": "AI 캘린더 연결 설정 변경",
  "platform.external_connector.updated": "외부 서비스 연결 설정 변경",
  "platform.external_connector.user_disconnected": "외부 서비스 연결 설정 사용자 연결 해제",
  "user.ai_calendar.connected": "개인 캘린더 연결 연결",
  "user.ai_calendar.disconnected": "개인 캘린더 연결 해제",
  "user.ai_calendar.operation_previewed": "개인 캘린더 연결 작업 미리보기",
  "user.ai_calendar.operation_executed": "개인 캘린더 연결 작업 실행",
  "user.ai_connector.connected": "개인 외부 서비스 연결 연결",
  "user.ai_connector.disconnected": "개인 외부 서비스 연결 해제",
  "user.ai_connector.root_added": "개인 외부 서비스 연결 검색 범위 추가",
  "user.ai_connector.root_deleted": "개인 외부 서비스 연결 검색 범위 삭제",
  "user.ai_meeting_preparation.queued": "AI 회의 준비 요청",
  "platform.collabora_settings.updated": "문서 편집 서버 설정 변경",
  "platform.collabora_settings.tested": "문서 편집 서버 설정 연결 테스트",
  "attachment.document.session_created": "문서 편집 세션 시작",
  "attachment.document.permission_updated": "문서 권한 변경",
  "attachment.document.saved": "문서 저장",
  "attachment.document.version_restored": "문서 이전 버전 복원",
  "admin.document_rag.failures_retried": "문서 검색 색인 실패 작업 재시도",
  "registration.invitation.created": "가입 초대 생성",
  "registration.invitation.revoked": "가입 초대 취소",
  "registration.account.created": "사용자 계정 생성",
  "team.created": "팀 생성",
  "team.updated": "팀 변경",
  "team.logo.updated": "팀 로고 변경",
  "team.logo.deleted": "팀 로고 삭제",
  "team.member.added": "팀 구성원 추가",
  "team.member.role_updated": "팀 구성원 역할 변경",
  "team.invitation_policy.updated": "팀 초대 정책 변경",
  "team.invitation.created": "팀 초대 생성",
  "team.invitation.accepted": "팀 초대 수락",
  "team.invitation.declined": "팀 초대 거절",
  "team.invitation.revoked": "팀 초대 취소",
  "platform.team.updated": "팀 변경",
  "platform.team_member.updated": "팀 구성원 변경",
  "platform.team_member.added": "팀 구성원 추가",
  "platform.team_member.removed": "팀 구성원 제거",
  "platform.user.status_updated": "사용자 계정 상태 변경",
  "platform.user.sessions_revoked": "사용자 계정 로그인 세션 해제",
  "platform.user.local_password_reset": "사용자 계정 비밀번호 초기화 링크 발급",
  "platform.team_logo.updated": "팀 로고 변경",
  "platform.team_logo.deleted": "팀 로고 삭제",
  "platform.channel.updated": "채널 변경",
  "platform.channel_member.added": "채널 구성원 추가",
  "platform.channel_member.role_updated": "채널 구성원 역할 변경",
  "platform.channel_member.removed": "채널 구성원 제거",
  "platform.system_role.permissions_updated": "시스템 역할 권한 변경",
  "platform.user_group.created": "사용자 그룹 생성",
  "platform.user_group.updated": "사용자 그룹 변경",
  "platform.user_group.member_upserted": "사용자 그룹 구성원 추가·변경",
  "platform.user_group.member_removed": "사용자 그룹 구성원 제거",
  "onboarding.settings.updated": "가입 대기 공간 설정 변경",
  "onboarding.publishers.updated": "가입 대기 공간 게시 권한 변경",
  "bot.created": "봇 생성",
  "bot.updated": "봇 변경",
  "bot.token.created": "봇 토큰 생성",
  "bot.token.revoked": "봇 토큰 취소",
  "webhook.incoming.created": "수신 웹훅 생성",
  "webhook.incoming.updated": "수신 웹훅 변경",
  "webhook.incoming.deleted": "수신 웹훅 삭제",
  "webhook.outgoing.created": "발신 웹훅 생성",
  "webhook.outgoing.updated": "발신 웹훅 변경",
  "webhook.outgoing.deleted": "발신 웹훅 삭제",
  "message.moderation_deleted": "메시지 관리자 삭제",
};

/** What something was done to. */
const auditTargetTypeLabels: Readonly<Record<string, string>> = {
  directory_identity: "로그인 계정",
  organization: "팀",
  user: "사용자",
  system_setting: "시스템 설정",
  registration_invitation: "가입 초대",
  bot: "봇",
  bot_token: "봇 토큰",
  incoming_webhook: "수신 웹훅",
  outgoing_webhook: "발신 웹훅",
  slash_command: "슬래시 명령어",
  team_invitation: "팀 초대",
  onboarding: "가입 대기 공간",
  channel: "채널",
  message: "메시지",
  channel_member: "채널 구성원",
  attachment: "첨부 파일",
  system_role: "시스템 역할",
  user_group: "사용자 그룹",
  ai_job: "AI 작업",
  calendar_operation: "캘린더 작업",
  data_retention: "데이터 보존 작업",
  backup: "백업",
  external_connector: "외부 서비스 연결",
  external_connector_root: "외부 서비스 검색 범위",
};

/** Why it came out as it did. */
const auditReasonCodeLabels: Readonly<Record<string, string>> = {
  AUTHENTICATED: "인증 완료",
  LOCAL_AUTHENTICATED: "로컬 계정 인증 완료",
  INVALID_CREDENTIALS: "인증 정보가 올바르지 않음",
  INVALID_LOCAL_CREDENTIALS: "이메일 또는 비밀번호가 올바르지 않음",
  LOGIN_RATE_LIMITED: "로그인 시도 횟수 초과",
  RATE_LIMITED: "요청 횟수 제한",
  USER_DISABLED: "사용 중지된 계정",
  ACCOUNT_DISABLED: "사용 중지된 계정",
  DIRECTORY_UNAVAILABLE: "인증 서버 연결 실패",
  ONE_TIME_RESET_LINK_ISSUED: "일회용 비밀번호 초기화 링크 발급",
  ONE_TIME_PASSWORD_RESET_COMPLETED: "비밀번호 초기화 완료",
  SESSIONS_REVOKED: "로그인 세션 해제",
  STATUS_ACTIVE: "사용 활성화",
  STATUS_DISABLED: "사용 중지",
  MOBILE_LOGIN_ENABLED: "모바일 로그인 허용",
  MOBILE_LOGIN_DISABLED: "모바일 로그인 차단",
  EMAIL_DELIVERY_FAILED: "이메일 발송 실패",
  ROLE_SYSTEM_ADMIN: "시스템 관리자 지정",
  ROLE_WORKSPACE_ADMIN: "팀 관리자 지정",
  ROLE_MEMBER: "일반 구성원 지정",
  MESSAGE_DELETED_BY_MODERATOR: "관리자가 메시지 삭제",
};

/**
 * Looks up own keys only. A plain index would also find what objects inherit, so a key such as
 * "constructor" would return a function instead of undefined, and the callers' fallback with ??
 * would not take effect.
 */
function findLabel(labels: Readonly<Record<string, string>>, key: string): string | undefined {
  return Object.hasOwn(labels, key) ? labels[key] : undefined;
}

/** In English a key speaks for itself, once it is read as words: "platform.smtp_log.updated" is "SMTP log updated". */
function readKey(key: string): string {
  // The order of the replacements matters. The prefix is recognised by its dot, so it has to go
  // before dots become spaces. The capitals come last because an underscore counts as a word
  // character: in "ai_job" there is no word boundary after "ai" until the underscore is a space.
  // So "admin.file_storage.s3_updated" turns into "file storage S3 updated" here, and "ai_job"
  // into "AI job".
  const words = key
    .replace(/^(admin|platform)\./, "")
    .replace(/[._]/g, " ")
    .replace(/\b(ai|s3|smtp)\b/g, (word) => word.toUpperCase());
  // Raises the first letter only and leaves the rest as it is, so "AI job" keeps its capitals. An
  // empty key stays empty.
  return words.charAt(0).toUpperCase() + words.slice(1);
}

/**
 * English does not consult the table, so a new event type reads as words at once. Otherwise a type
 * without a label is shown as its raw key: "team.renamed" would be "Team renamed" in English and
 * "team.renamed" in Korean.
 */
export function describeEventType(eventType: string, language: Language): string {
  return language === "en" ? readKey(eventType) : (findLabel(auditEventTypeLabels, eventType) ?? eventType);
}

/** What can be done in the console and in the team itself is looked for apart, so the list says where it was done. */
export function describeEventChoice(t: Translate, eventType: string, language: Language): string {
  // The name as the table of entries shows it, without the suffix; only the list of choices needs
  // to tell namesakes apart.
  const label = describeEventType(eventType, language);
  // Compares the Korean labels whatever the language is. Keys that share one, such as
  // "team.logo.updated" and "platform.team_logo.updated", also read alike in English once the
  // prefix is gone: both become "Team logo updated". A new pair that clashes in English alone
  // would not be noticed here.
  const namesakes = Object.values(auditEventTypeLabels).filter(
    (one) => one === auditEventTypeLabels[eventType],
  );
  // The event itself is among its namesakes, so a count of 1 means that the label is unique. A
  // type missing from the table matches nothing, counts 0 and keeps its plain name.
  if (namesakes.length < 2) return label;
  // The suffix only knows "platform." keys from others, so a label can be shared by one of each at
  // most. "platform.team.updated" and "team.updated" come out apart; two "platform." keys with the
  // same label would still read alike.
  return `${label} · ${t(eventType.startsWith("platform.") ? "시스템 콘솔에서" : "팀 안에서")}`;
}

/**
 * Works as describeEventType does, with the table of targets: "user_group" is "User group" in
 * English, and an unlisted type falls back to its raw key in Korean.
 */
export function describeTargetType(targetType: string, language: Language): string {
  return language === "en"
    ? readKey(targetType)
    : (findLabel(auditTargetTypeLabels, targetType) ?? targetType);
}

/** Nothing for a reason that only the details can tell, by its code. */
export function describeReason(reasonCode: string, language: Language): string | undefined {
  // Looked up in English too, though the Korean text is not used there: the table decides which
  // reasons are shown at all, so that both languages leave out the same ones.
  const label = findLabel(auditReasonCodeLabels, reasonCode);
  // "LOGIN_RATE_LIMITED" becomes "login rate limited" in English. Without a label the condition
  // fails and undefined is returned.
  return label && language === "en" ? reasonCode.toLowerCase().replaceAll("_", " ") : label;
}
