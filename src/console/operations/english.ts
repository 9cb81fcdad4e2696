/**
 * Gives the English for the Korean texts of the operations pages, from backups and malware
 * scanning to mail, storage, retention and image watermarks. The Korean sentence itself is the
 * key, so it has to match the text in the component to the last character, including the single
 * sign … and the middle dot. Whoever rewords a text has to change both places together. Texts with
 * a number in them, and short words whose English depends on the place, are given their English
 * right at the call of `t` instead. The declarations at the end add these keys to the shared type
 * of texts.
 */
export const english = {
  "465 포트는 STARTTLS가 아니라 TLS를 사용하는 경우가 일반적입니다.":
    "Port 465 normally uses implicit TLS rather than STARTTLS.",
  "587 포트는 즉시 TLS가 아니라 STARTTLS를 사용하는 경우가 일반적입니다.":
    "Port 587 normally uses STARTTLS rather than implicit TLS.",
  "AI 설정에서 문서 RAG가 비활성화되어 있습니다.": "Document search is turned off in the AI settings.",
  "ClamAV 검사": "ClamAV scanning",
  "ClamAV로 메시지 첨부파일을 비동기 검사하고 안전한 파일만 공개합니다.":
    "Scan message attachments with ClamAV in the background and release only safe files.",
  "DB 상태": "Database",
  "JPEG·PNG·GIF·WebP를 사용자에게 전달할 때만 파생본을 만들며, 저장된 원본에는 손대지 않습니다.":
    "A marked copy is made only when a JPEG, PNG, GIF, or WebP image is delivered. Stored originals are never touched.",
  "JPEG·PNG·WebP, 최대 25 MB. 서버에는 분석 목적으로만 전송하고 저장하지 않습니다.":
    "JPEG, PNG, or WebP, up to 25 MB. The image is sent to the server for analysis only and is not stored.",
  "OD-XXXX-XXXX-XXXX-XXXX 형식의 토큰을 입력해 주세요.": "Enter a token of the form OD-XXXX-XXXX-XXXX-XXXX.",
  "Path-style endpoint 사용": "Use a path-style endpoint",
  "Pellora 서버의 전용 데이터 디렉터리에 파일을 저장합니다.":
    "Store files in the dedicated data directory on the Pellora server.",
  "Pellora 전체에서 초대, 보안, 운영 알림 등 공통 발신 메일에 사용할 서버를 설정합니다.":
    "Configure the server Pellora uses for shared outbound mail such as invitations, security, and operational notifications.",
  "PostgreSQL WAL과 증분 복구 지점뿐 아니라 이미지·문서 등 첨부 파일 객체도 S3 호환 저장소에 함께 보관합니다.":
    "Keep PostgreSQL WAL, incremental recovery points, and attached images and documents together in S3-compatible storage.",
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
  "WAL 보관": "WAL archive",
  "pgBackRest, PostgreSQL WAL 보관 또는 백업 스케줄러가 아직 준비되지 않았습니다. 설정을 켜기 전에 운영 서버 구성을 확인하세요.":
    "pgBackRest, PostgreSQL WAL archiving, or the backup scheduler is not ready yet. Check the server's configuration before you turn backups on.",
  "가시성 추적 토큰": "Visible tracking token",
  "가시성 토큰을 조회하지 못했습니다.": "Could not look up the visible token.",
  "가장 오래된 검색 반영": "Oldest index update",
  "가장 오래된 처리 대기": "Oldest waiting document",
  "각 사용자 지정 정책에 팀 또는 채널을 하나 이상 추가해 주세요.":
    "Add at least one team or channel to each custom policy.",
  "검사 대기": "Waiting for scan",
  "검사 실패": "Failed scans",
  "검사를 끄면 검사 대기 중인 파일을 검사 없이 즉시 사용할 수 있게 됩니다.":
    "Turning scanning off makes the files that wait for a scan usable at once, unscanned.",
  "검색 가능한 텍스트": "Searchable text",
  "검색 반영 대기": "Waiting index updates",
  "검색 반영 영구 실패": "Index updates given up",
  "검색 청크": "Search chunks",
  "검증 및 저장 중…": "Testing and saving…",
  "계산 중…": "Counting…",
  "고정된 메시지 본문은 보존": "Keep the text of pinned messages",
  "관리자 설정": "Admin configuration",
  "관리자 콘솔에 저장된 private S3 설정을 사용합니다.":
    "Use the private S3 settings saved in the System Console.",
  "구성되지 않음": "Not configured",
  "권장값은 10분입니다. WAL 보관이 정상이어야 지정 시점 복구가 가능합니다.":
    "10 minutes is recommended. Point-in-time recovery needs a healthy WAL archive.",
  "권한 검사를 통과한 이미지 조회와 다운로드에 동일하게 적용합니다.":
    "Applies alike to every permitted view and download of an image.",
  "기간이 지난 메시지 본문과 연결된 파생 데이터를 삭제합니다.":
    "Deletes the text of older messages and everything derived from it.",
  "기록 기능 배포 이후 전달된 이미지부터 식별할 수 있습니다. 토큰에는 개인정보가 들어 있지 않으며 조회 권한은 시스템 관리자에게만 있습니다.":
    "Only images delivered since recording began can be identified. Tokens contain no personal data, and only system administrators may look them up.",
  "기본 저장소": "Default storage",
  "기존 계정 안내": "Existing account notice",
  "기존 파일을 일괄 재검사하지 않으며, 활성화한 뒤 새로 업로드되는 파일부터 적용합니다. 검사 서비스 장애 시 파일은 공개되지 않는 fail-closed 방식입니다.":
    "Existing files are not rescanned; scanning applies to files uploaded after it is turned on. If the scanning service fails, files stay closed.",
  "다른 정책에 포함됨": "In another policy",
  "다음 백업": "Next backup",
  "다이렉트 메시지는 전역 정책만 적용되며, 보관된 채널도 정책 범위에 포함됩니다.":
    "Only the global policy applies to direct messages. Archived channels are covered too.",
  "대상 제거": "Remove target",
  "데이터 및 첨부 파일 백업": "Data and attachment backups",
  "데이터 보존 작업을 시작하지 못했습니다.": "Could not start the data retention job.",
  "데이터 보존 정책을 불러오는 중…": "Loading the data retention policy…",
  "데이터 보존 정책을 불러오지 못했습니다.": "Could not load the data retention policy.",
  "데이터 보존 정책을 저장하지 못했습니다.": "Could not save the data retention policy.",
  "데이터 보존 정책을 저장했습니다.": "Data retention policy saved.",
  "데이터베이스는 첫 실행 후 증분 백업하고, 첨부 파일은 변경된 객체만 콘텐츠 해시 기준으로 복제합니다. 두 단계가 모두 완료돼야 백업 성공으로 기록됩니다.":
    "After the first run the database is backed up incrementally, and only changed attachments are copied. A backup counts as successful when both steps are done.",
  "로컬 저장소": "Local storage",
  "로컬 저장소 테스트": "Test local storage",
  "로컬 저장소의 쓰기·읽기·삭제 테스트에 성공했습니다.":
    "The local storage write, read, and delete test passed.",
  리전: "Region",
  "마지막 문서 완료": "Last document finished",
  "마지막 처리": "Last attempt",
  "만료된 전체 백업과 연결된 증분 백업·WAL만 함께 정리합니다.":
    "Only expired full backups are removed, with their incremental backups and WAL.",
  "매일 자동 삭제": "Delete automatically every day",
  "먼저 변경사항을 저장한 뒤 실제 메일 한 통을 보내 설정을 검증합니다.":
    "Save your changes first, then send a real email to verify the settings.",
  "메시지 보존 기간": "Keep messages for",
  "메시지 보존 정책": "Message retention",
  "메시지와 별도로 파일 생성 시점을 기준으로 실제 저장 객체까지 삭제합니다.":
    "Deletes stored files by their own age, independently of messages.",
  "메시지와 첨부 파일의 보존 기간을 관리하고 실제 삭제 전에 범위를 검토합니다.":
    "Decide how long messages and attachments are kept, and review what would go before anything is deleted.",
  "메일 발신": "Outbound mail",
  "문서 RAG 현황을 불러오는 중…": "Loading the document search status…",
  "문서 RAG 현황을 불러오지 못했습니다.": "Could not load the document search status.",
  "문서 본문은 표시하지 않으며 파일 정보와 안전한 오류 코드만 제공합니다.":
    "Shows file details and safe error codes only, never the text of a document.",
  미리보기: "Preview",
  "미리보기 및 실행 기록": "Previews and runs",
  "미리보기는 데이터를 변경하지 않으며 삭제 대상 수와 파일 크기만 계산합니다.":
    "A preview changes nothing. It only counts what would be deleted.",
  "미리보기와 삭제는 저장된 정책을 따릅니다. 변경사항을 먼저 저장해 주세요.":
    "Previews and deletions follow the saved policy. Save your changes first.",
  "발송 시각": "Sent at",
  "발신 이메일": "From email",
  "발신자 이름": "Sender name",
  "발신자 정보": "Sender identity",
  "백업 보존 기간": "Keep backups for",
  "백업 설정을 불러오는 중…": "Loading backup settings…",
  "백업 설정을 불러오지 못했습니다.": "Could not load backup settings.",
  "백업 설정을 저장하지 못했습니다.": "Could not save backup settings.",
  "백업 설정을 저장했습니다.": "Backup settings saved.",
  "백업 식별자": "Backup label",
  "백업 실행 기록이 없습니다.": "No backup has run yet.",
  "백업 엔진": "Backup engine",
  "백업 진행 중…": "Backup running…",
  "백업을 요청하지 못했습니다.": "Could not request a backup.",
  "백업을 요청했습니다. 진행 상태는 자동으로 갱신됩니다.":
    "Backup requested. Its progress updates by itself.",
  버킷: "Bucket",
  "벡터 청크": "Vector chunks",
  "변경한 S3 설정을 먼저 검증하고 저장해 주세요.": "Test and save the changed S3 settings first.",
  "별도 적용 중인 팀 또는 채널 정책이 없습니다.": "No team or channel has a policy of its own.",
  "보존 기간": "Keep for",
  "보존 기간이 지난 메시지와 파일을 복구할 수 없도록 삭제합니다. 먼저 미리보기 결과를 확인했습니까?":
    "Messages and files past their retention period will be deleted for good. Have you checked the preview first?",
  "보존 데이터 삭제를 시작했습니다.": "Deletion of expired data started.",
  "보존 정책 미리보기를 시작했습니다.": "Retention preview started.",
  "분석 이미지는 최대 25 MB까지 업로드할 수 있습니다.": "Images for analysis can be up to 25 MB.",
  "분석 중…": "Analyzing…",
  "비가시 워터마크": "Invisible watermark",
  "비밀번호는 암호화해 저장하며, 저장 후에는 화면이나 API 응답으로 다시 표시하지 않습니다.":
    "The password is stored encrypted and is never displayed again in the UI or API responses.",
  비활성화됨: "Off",
  "사용자가 조회하거나 내려받는 이미지에 추적 가능한 사용자별 워터마크를 적용합니다.":
    "Add a traceable watermark for each user to the images they view or download.",
  "삭제 작업은 복구할 수 없습니다": "Deletion cannot be undone",
  "삭제되었거나 사용할 수 없는 팀 또는 채널이 정책에 포함되어 있습니다.":
    "A policy contains a team or channel that was deleted or is unavailable.",
  "새 보존 정책": "New retention policy",
  "새로 업로드하는 파일은 선택한 저장소에 기록됩니다.":
    "New uploads are written to the selected storage backend.",
  "색인 실패 파일이 없습니다.": "No file has failed.",
  "색인 제외": "Not indexed",
  "서버 백업 인프라를 확인해 주세요": "Check the server's backup infrastructure",
  "서버 연결": "Server connection",
  "서버 환경 변수": "Server environment",
  "선택한 저장소가 서버에 구성되어 있지 않습니다.":
    "The selected storage backend is not configured on the server.",
  "설정 저장": "Save settings",
  "설정 필요": "Setup required",
  "설정을 저장해도 이 스위치가 꺼져 있으면 메일을 발송하지 않습니다.":
    "No mail is sent while this switch is off, even when settings are saved.",
  수신자: "Recipient",
  "수신자·제목·성공 여부만 기록하며 본문과 SMTP 인증 정보는 저장하지 않습니다. 30일이 지난 로그는 자동 삭제됩니다.":
    "Only the recipient, subject, and outcome are recorded, never the body or SMTP credentials. Entries are deleted after 30 days.",
  스케줄러: "Scheduler",
  "스토리지 → 문서 추출 → 청크 저장 → OpenSearch 반영 상태입니다.":
    "From storage through text extraction and chunks to OpenSearch.",
  시도: "Attempts",
  "실패 재처리는 최대 500개씩 대기열에 안전하게 등록됩니다.":
    "Failed files are queued again safely, up to 500 at a time.",
  "실패 파일 재처리": "Retry failed files",
  "실패 파일 재처리를 시작하지 못했습니다.": "Could not retry the failed files.",
  "실행 기록이 없습니다.": "Nothing has run yet.",
  "악성 차단": "Blocked as malware",
  "악성 파일 검사 설정을 불러오는 중…": "Loading malware scanning settings…",
  "악성 파일 검사 설정을 불러오지 못했습니다.": "Could not load malware scanning settings.",
  "악성 파일 검사 설정을 저장하지 못했습니다.": "Could not save malware scanning settings.",
  "악성 파일 검사를 껐습니다. 검사 대기 중이던 파일은 즉시 사용할 수 있습니다.":
    "Malware scanning is off. Files that were waiting for a scan can be used at once.",
  "악성 파일 검사를 켰습니다. 지금부터 업로드되는 첨부파일은 검사 완료 후 공개됩니다.":
    "Malware scanning is on. Attachments uploaded from now on are released after their scan.",
  "암호화 없음": "No encryption",
  "여러 서버가 실행 중이어도 한 번에 하나의 백업만 수행합니다.":
    "Only one backup runs at a time, even with several servers.",
  "여러 서버에서 Pellora를 운영한다면 로컬 디렉터리를 모든 API 서버가 공유하지 않으므로 S3 사용을 권장합니다.":
    "For multi-server Pellora deployments, use S3 because the local directory is not shared across API servers.",
  "연결 검증": "Connection test",
  "연결 보안": "Connection security",
  "옅은 가시성 워터마크": "Faint visible watermark",
  예약: "Scheduled",
  "예약 실행": "Schedule",
  "오류 코드": "Error code",
  "요청 시각": "Requested",
  "요청 중…": "Requesting…",
  용량: "Size",
  "운영 환경의 S3 endpoint는 HTTPS를 사용해야 합니다.": "The S3 endpoint must use HTTPS in production.",
  "워터마크 수신자 식별": "Identify the recipient",
  "워터마크 이미지 분석": "Analyze a watermarked image",
  "워터마크를 사용할 때는 가시 또는 비가시 방식 중 하나를 켜야 합니다.":
    "Turn on the visible or the invisible watermark to use watermarks.",
  "유출 의심 이미지 파일을 분석하거나, 이미지에 보이는 OD 추적 토큰을 입력해 마지막 수신 기록을 확인합니다.":
    "Analyze an image that may have leaked, or enter the OD tracking token visible on it, to see who last received it.",
  "응답 없음": "No response",
  "의미 검색 임베딩 포함": "With semantic search embeddings",
  "이메일 발송 로그": "Email delivery log",
  "이메일 발송 로그를 불러오는 중…": "Loading the email delivery log…",
  "이메일 발송 로그를 불러오지 못했습니다.": "Could not load the email delivery log.",
  "이미 대기 중이거나 실행 중인 백업이 있습니다.": "A backup is already waiting or running.",
  "이미 실행 중인 삭제 작업이 있습니다.": "A deletion is already running.",
  "이미지 분석": "Analyze image",
  "이미지 워터마크 사용": "Use image watermarks",
  "이미지 워터마크 설정을 불러오는 중…": "Loading image watermark settings…",
  "이미지 워터마크 설정을 불러오지 못했습니다.": "Could not load image watermark settings.",
  "이미지 워터마크 설정을 저장하지 못했습니다.": "Could not save image watermark settings.",
  "이미지 워터마크 정책을 저장했습니다. 다음 이미지 조회부터 적용됩니다.":
    "Image watermark policy saved. It applies from the next image viewed.",
  "이미지 워터마크를 분석하지 못했습니다.": "Could not analyze the image watermark.",
  "이미지 워터마크를 비활성화했습니다. 원본 파일은 변경되지 않습니다.":
    "Image watermarks are off. Original files are unchanged.",
  "이미지 위에 Pellora와 개인 식별이 불가능한 추적 토큰을 옅게 반복 표시합니다.":
    "Repeats Pellora and an anonymous tracking token faintly across the image.",
  "이미지 유출 추적": "Image leak tracing",
  "이미지를 분석할 수 없습니다. JPEG·PNG·WebP 원본 또는 파생본을 확인해 주세요.":
    "The image cannot be analyzed. Check that it is a JPEG, PNG, or WebP original or copy.",
  "이미지에 반복 표시된 OD-XXXX-XXXX-XXXX-XXXX 값을 입력합니다.":
    "Enter the OD-XXXX-XXXX-XXXX-XXXX value repeated across the image.",
  "이미지에서 일치하는 비가시 워터마크를 찾지 못했습니다.":
    "No matching invisible watermark was found in the image.",
  "일부 실패": "Partly failed",
  일치도: "Match",
  "일치하는 전달 기록이 없습니다.": "No matching delivery was found.",
  "일치하는 팀이나 채널이 없습니다.": "No matching team or channel.",
  "임시 객체를 실제로 쓰고 다시 읽은 뒤 삭제하여 권한과 데이터 무결성을 확인합니다.":
    "Write, read, and delete a temporary object to verify permissions and data integrity.",
  자동: "Automatic",
  "자동 백업": "Automatic backups",
  "자동 백업 정책": "Automatic backup policy",
  "자동 재시도 후 남은 파일": "Left after automatic retries",
  "작업을 취소하지 못했습니다.": "Could not cancel the job.",
  "재처리 요청 중…": "Requesting…",
  "저장된 SMTP 비밀번호 삭제": "Remove saved SMTP password",
  "저장된 Secret Access Key 유지": "Keep the saved Secret Access Key",
  "저장된 비밀번호 유지": "Keep saved password",
  "저장소 전환 전 쓰기·읽기 검증에 실패했습니다. 현재 저장소는 변경되지 않았습니다.":
    "The pre-switch write and read verification failed. The active storage backend was not changed.",
  "저장소 테스트에 실패했습니다. 서버 설정과 접근 권한을 확인해 주세요.":
    "The storage test failed. Check server configuration and permissions.",
  "저장소를 바꿔도 기존 파일은 원래 저장소에서 계속 조회합니다. 이 기능은 파일을 자동 이전하거나 복제하지 않습니다.":
    "Existing files remain readable from their original backend after a switch. This feature does not migrate or copy files automatically.",
  "저장할 때 새 설정으로 실제 CRUD 테스트를 통과해야 하며 이전 S3 설정은 기존 파일 조회용으로 보존됩니다.":
    "Saving requires a real CRUD test with the new settings. Previous S3 settings are retained for existing file reads.",
  "적용 대상": "Applies to",
  "전역 메시지 및 파일 정책": "Global message and file policy",
  "전체 첨부 파일": "All attachments",
  "전환 시 기존 파일 보호": "Protecting existing files during a switch",
  "점검 필요": "Needs repair",
  "정책 삭제": "Delete policy",
  "정책 이름": "Policy name",
  "정책 저장만으로 즉시 삭제되지는 않습니다. 미리보기 후 수동 실행하거나 예약 실행을 활성화해야 합니다.":
    "Saving a policy deletes nothing yet. Run a deletion yourself after a preview, or turn on the schedule.",
  "정책 추가": "Add policy",
  "정책이 변경되었습니다. 새로고침 후 다시 확인해 주세요.":
    "The policy has changed. Refresh the page and check it again.",
  제외: "Skipped",
  종류: "Type",
  "주의 필요": "Needs attention",
  증분: "Incremental",
  "증분 백업 간격": "Incremental backup interval",
  "지금 백업": "Back up now",
  "지금 삭제 실행": "Delete now",
  "지연과 전달 실패를 기준으로 실제 검색 가능 상태를 판단합니다.":
    "Judges by delays and failed updates whether documents can really be found.",
  "지원하지 않거나 내용이 없는 파일": "Unsupported or empty files",
  "지정 시간 이후 하루 한 번 실행하며, 여러 워커가 있어도 작업은 하나만 생성됩니다.":
    "Runs once a day after the time below. Several workers still create only one job.",
  차등: "Differential",
  "채널 정책이 팀 정책보다 우선하며, 한 대상에는 하나의 정책만 지정할 수 있습니다.":
    "A channel's policy comes before its team's, and each target can have only one policy.",
  "처리 대기": "Waiting",
  "첨부 문서 추출부터 검색 색인 반영까지의 운영 상태를 확인합니다.":
    "Follow attached documents from text extraction to the search index.",
  "첨부 파일 보존 기간": "Keep attachments for",
  "첨부 파일 보존 정책": "Attachment retention",
  "첨부 파일 수가 많은 형식부터 최대 100개를 표시합니다.": "Up to 100 file types, the most frequent first.",
  "첨부 파일, 아바타, 팀 이미지와 커스텀 이미지를 저장할 기본 위치를 선택합니다.":
    "Choose the default location for attachments, avatars, team images, and custom images.",
  "첨부 파일이 없습니다.": "There are no attachments.",
  "최근 30일간 발송 기록이 없습니다.": "No mail was sent in the last 30 days.",
  "최근 30일의 초대·비밀번호 초기화·테스트 메일 발송 결과를 확인합니다.":
    "Review invitations, password resets, and test emails sent in the last 30 days.",
  "최근 검사 완료": "Last scan completed",
  "최근 백업 기록": "Recent backups",
  "최근 변경": "Last changed",
  "최근 색인 실패": "Recent failures",
  "최근 전달": "Last delivered",
  최신: "Up to date",
  "추적 토큰에는 이름·이메일·계정 ID가 직접 노출되지 않습니다. 워터마크 처리가 실패하면 보호되지 않은 원본을 대신 보내지 않습니다.":
    "Tracking tokens never reveal a name, email address, or account ID. If watermarking fails, the unprotected original is not sent instead.",
  "추출 문자": "Extracted characters",
  "추출 워커": "Extraction worker",
  테스트: "Test",
  "테스트 메일": "Test email",
  "테스트 메일 보내기": "Send test email",
  "테스트 메일을 보내지 못했습니다. 서버와 인증 정보를 확인해 주세요.":
    "Could not send the test email. Check the server and authentication details.",
  "테스트 메일을 보냈습니다. 수신함을 확인해 주세요.": "Test email sent. Check the recipient inbox.",
  "테스트 수신 이메일": "Test recipient email",
  "테스트 전에 변경사항을 먼저 저장해 주세요.": "Save your changes before sending a test email.",
  "테스트 중…": "Testing…",
  토큰: "Token",
  "토큰 조회": "Look up token",
  "팀 또는 채널 검색": "Search teams or channels",
  "팀 및 채널별 메시지 정책": "Message policies by team and channel",
  "팀과 채널을 검색하지 못했습니다.": "Could not search teams and channels.",
  "파이프라인 상태": "Pipeline",
  "파일 저장소 설정을 불러오는 중…": "Loading file storage settings…",
  "파일 저장소 설정을 불러오지 못했습니다.": "Could not load file storage settings.",
  "파일 저장소를 변경했습니다.": "File storage changed.",
  "파일 형식별 현황": "File types",
  "파일은 먼저 비공개 격리 저장소에 올라가며, 검사 중에는 다운로드·미리보기·문서 편집·RAG 색인이 차단됩니다.":
    "Files go to private quarantine storage first. Downloads, previews, document editing, and search indexing are blocked during the scan.",
  "필수 설정 완료": "Required settings complete",
  "현재 서버 환경에 설정된 private S3 버킷을 사용합니다.":
    "Use the private S3 bucket configured in the server environment.",
  "현재 적용된 S3 endpoint와 버킷, 접근 자격 증명을 관리합니다.":
    "Manage the active S3 endpoint, bucket, and access credentials.",
  형식: "Type",
  "화소에 사용자별 추적 정보를 삽입해 일반적인 JPEG 재압축 후에도 식별을 돕습니다.":
    "Hides tracking data for each user in the pixels, which helps identification even after ordinary JPEG recompression.",
  "확인되지 않음": "Unknown",
  활성화됨: "On",
  "회신 이메일": "Reply-to email",
};

/**
 * Taken from the object, so a new entry above is known to the types without being listed again.
 * The keys keep their exact wording, while the values are just strings. The name is needed because
 * an interface cannot extend a `typeof` expression directly.
 */
type English = typeof english;
/**
 * Adds to the existing module instead of declaring a new one, which works because this file is
 * itself a module and the path leads to the real one. It concerns types alone and leaves nothing
 * at run time: the translations themselves reach other code through the exported object.
 */
declare module "../../language/texts" {
  // Merges with the `Texts` interface declared there, so each Korean key above becomes one of its
  // members. The body is empty because everything comes from `English`. A key that `Texts` also
  // gets from elsewhere has to have a matching type, which two plain strings do, so the compiler
  // does not point out a text that is translated twice.
  interface Texts extends English {}
}
