export const english = {
  "465 포트는 STARTTLS가 아니라 TLS를 사용하는 경우가 일반적입니다.":
    "Port 465 normally uses implicit TLS rather than STARTTLS.",
  "587 포트는 즉시 TLS가 아니라 STARTTLS를 사용하는 경우가 일반적입니다.":
    "Port 587 normally uses STARTTLS rather than implicit TLS.",
  "Android 및 향후 iOS 앱의 서버 로그인 정책과 준비 상태를 관리합니다.":
    "Manage server login policy and readiness for Android and future iOS apps.",
  "Path-style endpoint 사용": "Use a path-style endpoint",
  "Pellora 서버의 전용 데이터 디렉터리에 파일을 저장합니다.":
    "Store files in the dedicated data directory on the Pellora server.",
  "Pellora 전체에서 초대, 보안, 운영 알림 등 공통 발신 메일에 사용할 서버를 설정합니다.":
    "Configure the server Pellora uses for shared outbound mail such as invitations, security, and operational notifications.",
  "S3 Secret Access Key를 입력해 주세요.": "Enter the S3 Secret Access Key.",
  "S3 설정 검증 및 저장": "Test and save S3 settings",
  "S3 설정을 검증하고 저장했습니다.": "S3 settings tested and saved.",
  "S3 설정의 쓰기·읽기 검증에 실패했습니다. 기존 설정은 유지됩니다.":
    "The S3 settings failed write and read verification. Existing settings were retained.",
  "S3 연결 정보": "S3 connection details",
  "S3 연결 테스트 전에 변경한 S3 설정을 검증하고 저장해 주세요.":
    "Test and save the changed S3 settings before running the connection test.",
  "S3 저장소 테스트": "Test S3 storage",
  "S3 저장소의 쓰기·읽기·삭제 테스트에 성공했습니다.": "The S3 storage write, read, and delete test passed.",
  "SMTP 사용": "Enable SMTP",
  "SMTP 서버 연결 시간이 초과되었습니다. 방화벽과 포트를 확인해 주세요.":
    "The SMTP server connection timed out. Check the firewall and port.",
  "SMTP 서버가 STARTTLS를 지원하지 않습니다. 보안 방식과 포트를 확인해 주세요.":
    "The SMTP server does not support STARTTLS. Check the security mode and port.",
  "SMTP 서버가 발신 이메일 주소를 거부했습니다.": "The SMTP server rejected the sender email address.",
  "SMTP 서버가 연결을 거부했습니다. 호스트와 포트를 확인해 주세요.":
    "The SMTP server refused the connection. Check the host and port.",
  "SMTP 서버가 테스트 수신 이메일 주소를 거부했습니다.":
    "The SMTP server rejected the test recipient email address.",
  "SMTP 서버의 TLS 인증서를 검증하지 못했습니다.": "The SMTP server TLS certificate could not be validated.",
  "SMTP 설정을 저장하지 못했습니다. 필수 항목과 인증 정보를 확인해 주세요.":
    "Could not save SMTP settings. Check the required fields and authentication details.",
  "SMTP 설정을 저장했습니다.": "SMTP settings saved.",
  "SMTP 인증": "SMTP authentication",
  "SMTP 인증에 실패했습니다. 사용자 이름과 비밀번호를 확인해 주세요.":
    "SMTP authentication failed. Check the username and password.",
  "SMTP 호스트": "SMTP host",
  "SMTP 호스트의 DNS 주소를 찾지 못했습니다.": "The SMTP host name could not be resolved.",
  "STARTTLS(587) 또는 TLS(465)를 권장합니다.": "STARTTLS (587) or TLS (465) is recommended.",
  "Secret Access Key 입력": "Enter Secret Access Key",
  "Secret Access Key는 암호화해 저장하며 API 응답에 다시 표시하지 않습니다.":
    "The Secret Access Key is stored encrypted and is never returned in API responses.",
  "TLS 연결에 실패했습니다. 587 포트는 STARTTLS, 465 포트는 TLS를 선택하세요.":
    "The TLS connection failed. Choose STARTTLS for port 587 or TLS for port 465.",
  "개발 모드": "Development mode",
  "검증 및 저장 중…": "Testing and saving…",
  "관리자 설정": "Admin configuration",
  "관리자 콘솔에 저장된 private S3 설정을 사용합니다.":
    "Use the private S3 settings saved in the System Console.",
  "구성되지 않음": "Not configured",
  "기본 저장소": "Default storage",
  "로컬 저장소": "Local storage",
  "로컬 저장소 테스트": "Test local storage",
  "로컬 저장소의 쓰기·읽기·삭제 테스트에 성공했습니다.":
    "The local storage write, read, and delete test passed.",
  리전: "Region",
  "먼저 변경사항을 저장한 뒤 실제 메일 한 통을 보내 설정을 검증합니다.":
    "Save your changes first, then send a real email to verify the settings.",
  "메일 발신": "Outbound mail",
  "모바일 동기화": "Mobile synchronization",
  "모바일 로그인": "Mobile login",
  "모바일 로그인을 끄면 기존 모바일 세션과 갱신 토큰도 즉시 폐기됩니다. 웹 및 데스크톱 로그인에는 영향을 주지 않습니다.":
    "Disabling mobile login immediately revokes existing mobile sessions and refresh tokens. Web and desktop sign-in are unaffected.",
  "모바일 앱 설정을 불러오지 못했습니다.": "Could not load mobile app settings.",
  "모바일 앱 설정을 저장하지 못했습니다.": "Could not save mobile app settings.",
  "모바일 앱 설정을 저장했습니다.": "Mobile app settings saved.",
  미구성: "Not configured",
  "발신 이메일": "From email",
  "발신자 이름": "Sender name",
  "발신자 정보": "Sender identity",
  버킷: "Bucket",
  비밀번호: "Password",
  "비밀번호는 암호화해 저장하며, 저장 후에는 화면이나 API 응답으로 다시 표시하지 않습니다.":
    "The password is stored encrypted and is never displayed again in the UI or API responses.",
  "사용자 이름": "Username",
  "새로 업로드하는 파일은 선택한 저장소에 기록됩니다.":
    "New uploads are written to the selected storage backend.",
  "서버 연결": "Server connection",
  "서버 운영자가 모바일 인증 인프라를 먼저 구성해야 합니다. SARNIC_MOBILE_TOKEN_AUTH_ENABLED=true와 PostgreSQL, Redis, 서버 ID, LDAP 또는 OIDC가 필요합니다.":
    "The server operator must configure mobile authentication infrastructure first. SARNIC_MOBILE_TOKEN_AUTH_ENABLED=true, PostgreSQL, Redis, a server ID, and LDAP or OIDC are required.",
  "서버 환경 변수": "Server environment",
  "선택한 저장소가 서버에 구성되어 있지 않습니다.":
    "The selected storage backend is not configured on the server.",
  "설정 필요": "Setup required",
  "설정을 저장해도 이 스위치가 꺼져 있으면 메일을 발송하지 않습니다.":
    "No mail is sent while this switch is off, even when settings are saved.",
  시간대: "Time zone",
  시작: "Start",
  "암호화 없음": "No encryption",
  "여러 서버에서 Pellora를 운영한다면 로컬 디렉터리를 모든 API 서버가 공유하지 않으므로 S3 사용을 권장합니다.":
    "For multi-server Pellora deployments, use S3 because the local directory is not shared across API servers.",
  "연결 검증": "Connection test",
  "연결 보안": "Connection security",
  "운영 환경의 S3 endpoint는 HTTPS를 사용해야 합니다.": "The S3 endpoint must use HTTPS in production.",
  "인증 인프라": "Authentication infrastructure",
  "임시 객체를 실제로 쓰고 다시 읽은 뒤 삭제하여 권한과 데이터 무결성을 확인합니다.":
    "Write, read, and delete a temporary object to verify permissions and data integrity.",
  "저장된 Secret Access Key 유지": "Keep the saved Secret Access Key",
  "저장소 전환 전 쓰기·읽기 검증에 실패했습니다. 현재 저장소는 변경되지 않았습니다.":
    "The pre-switch write and read verification failed. The active storage backend was not changed.",
  "저장소 테스트에 실패했습니다. 서버 설정과 접근 권한을 확인해 주세요.":
    "The storage test failed. Check server configuration and permissions.",
  "저장소를 바꿔도 기존 파일은 원래 저장소에서 계속 조회합니다. 이 기능은 파일을 자동 이전하거나 복제하지 않습니다.":
    "Existing files remain readable from their original backend after a switch. This feature does not migrate or copy files automatically.",
  "저장할 때 새 설정으로 실제 CRUD 테스트를 통과해야 하며 이전 S3 설정은 기존 파일 조회용으로 보존됩니다.":
    "Saving requires a real CRUD test with the new settings. Previous S3 settings are retained for existing file reads.",
  "전환 시 기존 파일 보호": "Protecting existing files during a switch",
  "첨부 파일, 아바타, 팀 이미지와 커스텀 이미지를 저장할 기본 위치를 선택합니다.":
    "Choose the default location for attachments, avatars, team images, and custom images.",
  추가됨: "Added",
  "테스트 메일": "Test email",
  "테스트 메일 보내기": "Send test email",
  "테스트 메일을 보내지 못했습니다. 서버와 인증 정보를 확인해 주세요.":
    "Could not send the test email. Check the server and authentication details.",
  "테스트 메일을 보냈습니다. 수신함을 확인해 주세요.": "Test email sent. Check the recipient inbox.",
  "테스트 수신 이메일": "Test recipient email",
  "테스트 전에 변경사항을 먼저 저장해 주세요.": "Save your changes before sending a test email.",
  "테스트 중…": "Testing…",
  "파일 저장소 설정을 불러오는 중…": "Loading file storage settings…",
  "파일 저장소 설정을 불러오지 못했습니다.": "Could not load file storage settings.",
  "파일 저장소를 변경했습니다.": "File storage changed.",
  포트: "Port",
  "필수 설정 완료": "Required settings complete",
  "현재 서버 환경에 설정된 private S3 버킷을 사용합니다.":
    "Use the private S3 bucket configured in the server environment.",
  "현재 적용된 S3 endpoint와 버킷, 접근 자격 증명을 관리합니다.":
    "Manage the active S3 endpoint, bucket, and access credentials.",
  "확인 필요": "Permission required",
  "활성화하면 등록된 네이티브 앱이 이 서버에서 안전한 모바일 세션을 만들 수 있습니다.":
    "Allow registered native apps to create secure mobile sessions on this server.",
  "회신 이메일": "Reply-to email",
};

type English = typeof english;
declare module "../../language/texts" {
  interface Texts extends English {}
}
