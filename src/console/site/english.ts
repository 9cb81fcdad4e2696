/**
 * Holds the English wording for the texts of the console's site pages, keyed by the Korean text
 * that the code itself passes to t. A key must match its use character for character, including
 * full stops, the middle dot and the ellipsis, so a change to a Korean sentence has to be made
 * here and at each place that uses it. Values may repeat: 새 공지 and 새 공지 작성 both give New
 * announcement, so a key cannot be found from its English. Some values repeat limits set in code,
 * such as the 2 MB of validateBrandImage and the 128 KB of convertFaviconImage, and must change
 * with them.
 */
export const english = {
  "Android 브라우저에서 안내할 앱 주소입니다.": "The app destination presented in Android browsers.",
  "HEX 값": "HEX value",
  "JPEG, PNG 또는 WebP": "JPEG, PNG, or WebP",
  "JPEG, PNG 또는 WebP · 최대 2MB": "JPEG, PNG, or WebP · 2 MB maximum",
  "LDAP 또는 SSO와 별도로 이메일·비밀번호 계정을 만들 수 있게 합니다. 이메일 확인은 필수입니다.":
    "Lets people make accounts with an email and password beside LDAP and SSO. The email must be confirmed.",
  "PNG 이미지 선택": "Choose image",
  "SMTP가 활성화되어 있어야 메일을 보낼 수 있습니다.": "Mail can only be sent while SMTP is enabled.",
  "iOS 앱 다운로드 링크": "iOS app download link",
  "iPhone과 iPad에서 안내할 앱 주소입니다.": "The app destination presented on iPhone and iPad.",
  "가입 설정을 불러오는 중…": "Loading registration settings…",
  "가입 설정을 불러오지 못했습니다.": "Could not load the registration settings.",
  "가입 설정을 저장하지 못했습니다.": "Could not save the registration settings.",
  "가입 설정을 저장했습니다.": "Registration settings saved.",
  "가입 초대 내역이 없습니다.": "There are no invitations.",
  "가입 초대 메일을 보내지 못했습니다.": "Could not send the invitation.",
  "가입 초대 메일을 보냈습니다.": "Invitation sent.",
  "가입 초대를 취소하지 못했습니다.": "Could not revoke the invitation.",
  "가입 초대를 취소했습니다.": "Invitation revoked.",
  "가입 허용 이메일 도메인": "Allowed email domains",
  "같은 팀의 구성원": "Members of the same team",
  "개인정보 처리방침 링크": "Privacy policy link",
  "게시 상태": "Publication status",
  "게시 시작": "Publish from",
  "게시 예약": "Scheduled",
  "게시 종료": "Publish until",
  "게시 중": "Published",
  "계정 생성": "Account creation",
  "공개 가입 요청": "Public registration",
  "공개 가입을 사용하려면 가입 허용 이메일 도메인을 하나 이상 입력하세요.":
    "Enter at least one allowed email domain to enable public registration.",
  "공개 서버": "Public server",
  "공지 게시판": "Announcement board",
  "공지 내용을 먼저 저장한 뒤 파일을 첨부하세요.": "Save the announcement before attaching files.",
  "공지 내용을 저장했습니다.": "Announcement saved.",
  "공지 만들기": "Create announcement",
  "공지 모달에 표시할 상세 내용을 입력하세요.": "Enter the details to show when it is opened.",
  "공지 목록을 불러오는 중…": "Loading announcements…",
  "공지 목록을 불러오지 못했습니다.": "Could not load announcements.",
  "공지 배너 설정을 저장하지 못했습니다.": "Could not save announcement banner settings.",
  "공지 배너 설정을 저장했습니다.": "Announcement banner settings saved.",
  "공지 본문": "Announcement body",
  "공지 본문을 입력하세요.": "Enter the announcement body.",
  "공지 수정": "Edit announcement",
  "공지 제목": "Announcement title",
  "공지 제목을 입력하세요.": "Enter an announcement title.",
  "공지 항목을 선택하거나 새 공지를 작성하세요.": "Select an announcement or create a new one.",
  "공지를 보관하지 못했습니다.": "Could not archive the announcement.",
  "공지를 보관했습니다.": "Announcement archived.",
  "공지를 저장하지 못했습니다.": "Could not save the announcement.",
  "관리자 초대": "Invited by an administrator",
  "구성원이 이미 보낸 메시지의 내용을 고칠 수 있는지 정합니다.":
    "Choose whether members can change messages they already sent.",
  "구성원이 자기가 보낸 메시지를 다룰 수 있는 범위를 정합니다.":
    "Control what members can do with messages they sent.",
  "구성원이 자기가 보낸 메시지를 직접 지울 수 있는지 정합니다.":
    "Choose whether members can remove messages they sent.",
  글자색: "Text color",
  "글자색을 조정하면 저장할 수 있습니다.": "Adjust the text color to enable saving.",
  "기본 아이콘으로 복원": "Restore default icon",
  "기본 파비콘으로 되돌렸습니다.": "Default favicon restored.",
  "기본값은 48시간이며 최대 30일입니다.": "48 hours by default, 30 days at most.",
  "끄면 기존 사용자는 로그인할 수 있지만 모든 인증 방식의 신규 계정 생성은 차단됩니다.":
    "When off, existing users can sign in, but no new account can be made in any way.",
  "끄면 슈퍼 관리자를 제외한 사용자에게 다른 구성원의 이메일 주소를 숨깁니다.":
    "When disabled, email addresses are hidden from everyone except system administrators.",
  "끄면 슈퍼 관리자를 제외한 사용자에게 본명 대신 사용자명을 표시합니다.":
    "When disabled, usernames replace full names for everyone except system administrators.",
  "내가 보낸 메시지 삭제": "Deleting your own messages",
  "내가 보낸 메시지 수정": "Editing your own messages",
  "다른 관리자가 먼저 수정했습니다. 목록에서 다시 열어 주세요.":
    "Another administrator changed this announcement. Reopen it from the list.",
  "다이렉트 메시지를 열 수 있는 사용자": "Users available for direct messages",
  "닫은 배너는 공지가 수정될 때까지 다시 표시되지 않습니다.":
    "A dismissed banner stays hidden until the announcement is updated.",
  "데스크톱 앱 다운로드 링크": "Desktop app download link",
  "도움말 링크": "Help link",
  "도움말 메뉴의 문제 보고 주소입니다.": "The report-a-problem destination in the Help menu.",
  "도움말 및 외부 링크": "Help and external links",
  "등록된 공지가 없습니다.": "No announcements have been created.",
  "등록된 첨부 파일이 없습니다.": "No attachments.",
  "로그인 양식 제목과 브라우저 검색·공유 메타 설명에 사용합니다.":
    "Used as the sign-in heading and the browser search and sharing description.",
  "로그인 제목과 화면 상단 제품명, 브라우저 탭 제목에 사용합니다.":
    "Used for the login title, header product name, and browser tab title.",
  "로그인 화면 커스텀 브랜딩": "Custom sign-in branding",
  "로그인 화면 하단의 개인정보 처리방침 주소입니다.":
    "The privacy policy destination shown below the sign-in screen.",
  "로그인 화면 하단의 서비스 약관 주소입니다.":
    "The terms of service destination shown below the sign-in screen.",
  "로그인 화면과 도움말 메뉴에서 사용할 주소입니다.":
    "The destination used on the sign-in screen and in the Help menu.",
  "로그인 화면에 표시할 Markdown 문구": "Markdown text shown on the sign-in screen",
  "로그인 화면의 비밀번호 찾기 주소입니다.": "The forgot-password destination on the sign-in screen.",
  "롤링 순서": "Rotation order",
  "링크 삽입": "Insert link",
  "마지막 활동 시간": "Last active time",
  "마크다운과 링크를 사용할 수 있습니다.": "Markdown and links are supported.",
  "먼저 임시 저장할 수 있습니다.": "You can save this as a draft first.",
  "메시지 정책을 저장하지 못했습니다.": "Could not save the message policy.",
  "메시지당 최대 파일 수": "Maximum files per message",
  "메시지와 사용자 선택기에서 공통으로 사용하는 표시 규칙입니다.":
    "This display rule is shared by messages and user pickers.",
  "모든 팀과 채널의 상단에 중요한 조직 공지를 표시합니다.":
    "Display an important organization notice above every team and channel.",
  "문제 보고 링크": "Report a problem link",
  배경색: "Background color",
  버전: "Revision",
  "별명이 있으면 별명으로, 없으면 본명으로": "Nickname, falling back to full name",
  "보관 전에 참여했던 사용자만 읽기 전용으로 채널 기록을 볼 수 있습니다.":
    "Only prior members can view archived channel history in read-only mode.",
  "보관된 채널과 사용 중인 채널을 모두 포함합니다.": "Includes both active and archived channels.",
  "보낸 직후 일정 시간 동안만": "Only for a while after sending",
  본명: "Full name",
  "본명 표시": "Show full names",
  분: "min",
  "브랜드 마크": "Brand mark",
  "브랜드 문구": "Brand text",
  "브랜드 이미지": "Brand image",
  "브랜드 이미지는 2MB 이하여야 합니다.": "The brand image must be 2 MB or smaller.",
  "브랜드 이미지를 변경하지 못했습니다.": "Could not update the brand image.",
  "브랜드 이미지를 변경했습니다. 로그인 화면에 적용하려면 변경사항을 저장하세요.":
    "Brand image updated. Save your changes to apply it to the sign-in screen.",
  "브랜드 이미지를 삭제하지 못했습니다.": "Could not remove the brand image.",
  "브랜드 이미지를 삭제했습니다.": "Brand image removed.",
  "브랜드 이미지와 Markdown 문구를 로그인 및 앱 선택 화면에 표시합니다.":
    "Show a brand image and Markdown text on the sign-in and app selection screens.",
  "브랜딩 설정을 저장하지 못했습니다.": "Could not save branding settings.",
  "브랜딩 설정을 저장했습니다.": "Branding settings saved.",
  "비밀번호 찾기 링크": "Forgot password link",
  "비워 둔 링크는 로그인 화면과 제품 도움말 메뉴에서 숨겨집니다.":
    "Empty links are hidden from the sign-in screen and product help menu.",
  "사용자 통계 갱신 시간": "User statistics update time",
  "사용자가 다른 구성원의 마지막 온라인 시간을 볼 수 있게 합니다.":
    "Allow users to see when other members were last online.",
  "사용자가 배너를 닫을 수 있도록 허용": "Allow users to dismiss the banner",
  "사용자가 보관된 채널을 볼 수 있도록 허용": "Allow users to view archived channels",
  "사용자가 상태 문구와 상태 아이콘을 설정할 수 있게 합니다.":
    "Allow users to set a status message and icon.",
  "사용자가 이 공지를 닫을 수 있도록 허용": "Allow users to dismiss this announcement",
  "사용자가 채널에 참여하거나 나갈 때 시스템 메시지를 기본으로 표시합니다.":
    "Show system messages when users join or leave channels.",
  사용자명: "Username",
  "사용자명 표시": "User name display",
  "사이트 설명": "Site description",
  "사이트 이름": "Site name",
  "사이트 정보": "Site information",
  "상단 공지 배너에는 이 제목만 표시됩니다.": "Only this title shows in the banner.",
  "상단 배너에 표시할 제목을 입력하세요.": "Enter the title to show in the banner.",
  "상단 브랜드 미리보기": "Header brand preview",
  "상단의 작은 색상 타일과 로그인 화면에 표시할 짧은 문자입니다.":
    "A short mark shown in the colored header tile and on the login screen.",
  "새 공지": "New announcement",
  "새 공지 작성": "New announcement",
  "새 공지를 만들었습니다.": "Announcement created.",
  "색상 대비": "Color contrast",
  "색상은 #RRGGBB 형식으로 입력하세요.": "Enter colors in #RRGGBB format.",
  "서버 현지 시간 기준 24시간 형식(HH:MM)입니다.": "Uses 24-hour HH:MM format in the server local time zone.",
  "서버의 모든 사용자": "Everybody on this server",
  "서비스 소개와 제품 정보를 제공하는 주소입니다.":
    "The destination containing service and product information.",
  "서비스 약관 링크": "Terms of service link",
  "서비스 이름과 로그인 브랜딩, 도움말·정책·앱 다운로드 링크를 플랫폼 전체에 적용합니다.":
    "Apply the service identity, sign-in branding, help, policy, and app download links across the platform.",
  "서비스 정보 링크": "About link",
  "설정은 새 다이렉트 메시지의 사용자 탐색 범위에 적용되며 기존 대화는 유지됩니다.":
    "Applies to whom people find for new direct messages. Existing conversations stay.",
  수락됨: "Accepted",
  "수정된 공지는 사용자에게 다시 표시됩니다.": "An updated announcement is shown to users again.",
  "수정한 메시지에는 “수정됨” 표시가 남습니다. 워크스페이스 관리자는 이 설정과 관계없이 다른 사람의 메시지도 수정할 수 있습니다.":
    "Edited messages are marked “edited”. Workspace administrators can edit anyone’s message regardless of this setting.",
  순서: "Order",
  "숫자가 작을수록 먼저 표시됩니다.": "Lower numbers appear first.",
  "쉼표 또는 공백으로 구분합니다. 공개 가입을 사용할 때는 하나 이상 필수이며, 신규 LDAP·SSO 계정에도 적용됩니다.":
    "Separate domains with commas or spaces. At least one is required for public registration and the list also applies to new LDAP and SSO accounts.",
  "쉼표나 줄바꿈으로 구분합니다. 모든 확장자를 허용하려면 * 하나만 입력하세요.":
    "Separate values with commas or line breaks. Enter only * to allow every extension.",
  "슈퍼 관리자가 로컬 계정 가입 링크를 보낼 수 있습니다. 끄면 수락하지 않은 초대가 즉시 무효화됩니다.":
    "Lets super admins send links for making a local account. Turning it off revokes all pending invitations at once.",
  시간: "hours",
  "신규 계정 생성 경로, 회사 이메일 도메인 및 초대 만료 정책을 관리합니다.":
    "Manage how new accounts are made, company email domains, and how long invitations last.",
  "신규 사용자의 사이드바 제목과 팀 선택 화면에 동일하게 반영합니다.":
    "Shown consistently in the new-user sidebar and team picker.",
  "안드로이드 앱 다운로드 링크": "Android app download link",
  "언제든 가능": "Any time",
  "여러 공지를 작성하고 예약하면 상단 배너에서 순서대로 롤링됩니다.":
    "Create and schedule multiple announcements to rotate in the top banner.",
  "온보딩 공간 이름": "Onboarding space name",
  "워크스페이스 관리자와 채널 관리자는 이 설정과 관계없이 다른 사람의 메시지도 지울 수 있습니다.":
    "Workspace and channel administrators can remove anyone’s message regardless of this setting.",
  "이 설정은 워크스페이스 전체에 즉시 적용됩니다.": "These settings apply across the workspace immediately.",
  "이 시간이 지나면 본인은 더 이상 할 수 없습니다.": "After this, the author can no longer do it.",
  "읽기 기준 충족": "Readable contrast",
  "임시 저장": "Draft",
  "입장·퇴장 메시지 기본 표시": "Show join and leave messages by default",
  "저장 즉시 현재 접속 중인 모든 사용자에게 반영됩니다.":
    "Changes are delivered immediately to every connected user.",
  "전역 공지": "Global announcement",
  "전자우편 주소 표시": "Show email addresses",
  "전자우편 초대": "Email invitations",
  "정사각형 이미지를 올리면 안전한 64×64 PNG로 변환해 브라우저 탭에 적용합니다.":
    "A square image is converted to a safe 64×64 PNG and applied to browser tabs.",
  "제목 또는 내용 검색": "Search title or content",
  "제품 메뉴와 앱 선택 화면의 다운로드 주소입니다.":
    "The download destination used in the product menu and app selection screen.",
  "제한은 관리자 API와 초대 수락을 포함한 모든 생성 경로에 적용됩니다.":
    "Limits apply to every creation path, including admin APIs and invitation acceptance.",
  "종료 시간은 시작 시간 이후여야 합니다.": "The end time must be after the start time.",
  "채널 읽음 확인": "Read receipts in channels",
  "채널과 다이렉트 메시지에서 공유할 수 있는 파일 정책을 관리합니다.":
    "Manage the file policy for channels and direct messages.",
  "첨부 파일을 등록하지 못했습니다.": "Could not attach the files.",
  "첨부 파일을 삭제하지 못했습니다.": "Could not remove the attachment.",
  "첨부 파일을 삭제했습니다.": "Attachment removed.",
  "초대 만료 시간": "Invitations expire after",
  "초대 없이 가입 확인 메일을 요청할 수 있습니다. 허용 도메인과 이메일 확인은 그대로 적용됩니다.":
    "People can ask for a confirmation mail without an invitation. Allowed domains and the confirmation still apply.",
  "초대할 이메일": "Email to invite",
  "커뮤니티 문의 링크": "Ask Community link",
  "커뮤니티 문의 메뉴가 이동할 HTTPS 주소입니다.": "The HTTPS destination for the Ask Community menu item.",
  "커스텀 상태": "Custom statuses",
  "팀 용량 제한": "Team capacity limits",
  "팀 용량, 사용자 검색 범위, 개인정보 노출 및 프로필 기능을 관리합니다.":
    "Manage team capacity, user discovery, privacy exposure, and profile features.",
  "팀 최대 인원": "Maximum users per team",
  "팀과 사용자 설정을 불러오는 중…": "Loading team and user settings…",
  "팀과 사용자 설정을 불러오지 못했습니다.": "Could not load team and user settings.",
  "팀과 사용자 설정을 저장하지 못했습니다.": "Could not save team and user settings.",
  "팀과 사용자 설정을 저장했습니다.": "Team and user settings saved.",
  "팀당 최대 채널": "Maximum channels per team",
  파비콘: "Favicon",
  "파비콘을 128KB 이하 PNG로 변환하지 못했습니다.": "Could not convert the favicon to a PNG under 128 KB.",
  "파비콘을 변경하지 못했습니다.": "Could not update the favicon.",
  "파비콘을 변경했습니다.": "Favicon updated.",
  "파비콘을 초기화하지 못했습니다.": "Could not reset the favicon.",
  "파일 전송 정책을 저장하지 못했습니다.": "Could not save the file transfer policy.",
  "파일 첨부 제한": "File attachment limits",
  "파일당 최대 크기": "Maximum size per file",
  "허용 범위": "Allowed",
  "허용 시간": "Time allowed",
  "허용 확장자": "Allowed extensions",
  "허용 확장자를 하나 이상 입력해 주세요.": "Enter at least one allowed extension.",
  "허용하지 않음": "Not allowed",
  "현재 브랜드 이미지": "Current brand image",
  "현재 커스텀 브랜딩이 비활성화되어 있습니다. 저장된 이미지와 문구는 로그인 화면에 표시되지 않습니다.":
    "Custom branding is off. The saved image and text are not shown on the sign-in screen.",
  "현재 파비콘": "Current favicon",
  "활성 및 비활성 계정을 모두 포함하며, 팀에서 제거된 계정은 제외합니다.":
    "Includes active and disabled accounts, but excludes accounts removed from the team.",
  "활성화하면 채널에서 작성자가 자신의 메시지를 읽은 구성원 수를 볼 수 있습니다. 다이렉트 메시지는 항상 읽음 확인을 제공합니다.":
    "Authors see how many members have read their messages in channels. Direct messages always have read receipts.",
};

/**
 * Derived from the table, so adding or removing an entry changes the type without a second list to
 * maintain. The keys stay exact, while the values widen to string because the object is not
 * declared as const. Two tables that share a key with different wordings therefore still agree on
 * its type.
 */
type English = typeof english;
/**
 * Adds to the existing language module instead of replacing it, which TypeScript allows because
 * this file has an export and is itself a module. The path is relative to this folder and must
 * lead to the real module, so it has to follow if either file moves. The block exists for the type
 * checker alone: it puts no wording into any table at run time.
 */
declare module "../../language/texts" {
  // Declarations of an interface with the same name merge, so each key above becomes a member of
  // Texts beside those declared elsewhere. The body is empty because the members all come through
  // extends. Sentences with a value inside, such as the branding page's hint about a wrong link,
  // need no entry, since their English is passed to t as a second argument.
  interface Texts extends English {}
}
