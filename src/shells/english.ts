/**
 * Maps Korean source texts to English. The key is the very text that the code passes to the
 * translator, so it has to match in each character: "최신 버전입니다" and "최신 버전입니다." are two entries,
 * used by the notice and by the menu, and each has its own English with or without the full stop.
 * Changing a text in a component therefore means changing its key here too. Texts built around a
 * name or a count are not looked up here; the switcher, for one, gives its English as a second
 * argument.
 */
export const english = {
  "64비트 배포판": "64-bit distributions",
  "Android 8 이상": "Android 8 or later",
  "Android 설정에서 이 출처의 앱 설치를 허용한 뒤 업데이트를 다시 눌러 주세요.":
    "Allow apps from this source in the Android settings, then press update again.",
  "Android 설치 화면에서 업데이트를 승인해 주세요.": "Confirm the update on Android’s installation screen.",
  "App Center에서 “Installed”만 표시되어 업데이트할 수 없으면 아래 명령을 사용하세요. 기존 앱을 삭제할 필요는 없습니다.":
    "If App Center only shows “Installed” and will not update, use the command below. You do not need to uninstall the existing app.",
  "App Center의 “Potentially unsafe”는 외부에서 받은 DEB에 표시하는 출처 안내입니다. 설치 파일을 받은 주소가 공식 서버인지 확인하세요.":
    "App Center shows “Potentially unsafe” for externally downloaded DEB packages. Check that you downloaded the installer from the official server.",
  "AppImage는 다운로드 후 파일 속성에서 실행을 허용해야 합니다. Ubuntu에서 실행이 차단되면 .deb를 설치하세요.":
    "After downloading an AppImage, allow execution in its file properties. If Ubuntu blocks it, install the .deb package.",
  "Apple M 시리즈": "Apple M series",
  "Apple의 앱 실행 안내": "Apple’s guide to opening apps",
  "OIDC 로그인 결과가 앱의 요청과 일치하지 않아 차단했습니다.":
    "Blocked: this sign-in is not the one that the app asked for.",
  "OIDC 로그인 요청이 만료되었습니다. 다시 시작하세요.": "The sign-in request has expired. Start again.",
  "OIDC 로그인을 완료하지 못했습니다.": "The sign-in could not be completed.",
  "OIDC 로그인을 진행할 브라우저를 열 수 없습니다.": "No browser could be opened for the sign-in.",
  "OIDC 로그인이 취소되었습니다.": "The sign-in was cancelled.",
  "Pellora 서버를 추가하세요": "Add a Pellora server",
  "Pellora 서버를 확인했습니다": "Pellora server found",
  "Pellora를 여는 중…": "Opening Pellora…",
  "Ubuntu·Debian 설치 파일": "Ubuntu / Debian installer",
  "Ubuntu·Linux 설치·업데이트 안내": "Ubuntu / Linux installation and updates",
  "Ubuntu에서는 .deb 설치 파일을 권장합니다. 실행 권한 설정이나 FUSE 설치가 필요 없습니다.":
    "Use the .deb installer on Ubuntu. No executable permission change or FUSE installation is required.",
  "Windows 10/11 · 64비트": "Windows 10/11 · 64-bit",
  "https://로 시작하는 서버 주소만 입력할 수 있습니다.": "Enter a server address that begins with https://.",
  "macOS 12 이상": "macOS 12 or later",
  "macOS 수동 설치 안내": "macOS manual installation",
  "같은 서버 ID가 다른 주소에서 확인되어 저장을 차단했습니다.":
    "Not saved: the same server ID already stands at another address.",
  "개발용 · Apple 공증 미완료": "Development build · not notarized by Apple",
  "개발용 인증서로 서명했으며 Apple 공증을 받지 않았습니다. 자동 업데이트 대신 이 메뉴에서 내려받아 설치하세요.":
    "Signed with a development certificate and not notarized by Apple. Download updates from this menu and install them manually.",
  "검증·다운로드 중…": "Downloading and verifying…",
  "계정 정보를 불러오지 못했습니다.": "Your account could not be loaded.",
  "계정 정보를 확인하는 중…": "Checking your account…",
  "공식 설치 파일은 로그인 없이 다운로드할 수 있으며 중단된 전송을 이어받을 수 있습니다.":
    "Official installers can be downloaded without signing in, and interrupted downloads can be resumed.",
  "공식 최신 버전": "Latest official version",
  권장: "Recommended",
  "권장 · .deb": "Recommended · .deb",
  "권한 검사를 통과했습니다. 대화를 열면 해당 메시지가 보입니다.":
    "Your access was checked. The conversation opens at this message.",
  "기기 이름": "Device name",
  "기기의 보안 저장소를 사용할 수 없습니다.": "This device’s secure storage cannot be used.",
  "기존 주소의 서버 ID가 변경되어 자동 연결을 차단했습니다.":
    "Not connected: the server at this address has changed its ID.",
  나중에: "Later",
  "내 Mac의 칩에 맞는 DMG를 열고 Pellora를 응용 프로그램 폴더로 옮기세요. ZIP은 압축을 푼 뒤 같은 폴더로 옮기면 됩니다.":
    "Open the DMG for your Mac’s chip and drag Pellora to Applications. For ZIP, extract it and move Pellora to Applications.",
  "내용 복사": "Copy text",
  "네트워크 복구를 기다리는 중…": "Waiting for the network…",
  "다른 로그인 요청을 처리하고 있습니다. 잠시 후 다시 시도하세요.":
    "Another sign-in is under way. Try again shortly.",
  "다른 서버의 브라우저 로그인이 진행 중입니다.": "A sign-in to another server is under way in the browser.",
  "다른 앱 업데이트를 이미 처리하고 있습니다.": "Another update is under way.",
  다운로드: "Downloads",
  "다운로드 목록 닫기": "Close downloads",
  "다운로드 목록을 불러오지 못했습니다. 다시 열어 주세요.": "Could not load the downloads. Open them again.",
  "다운로드 완료": "Downloaded",
  "다운로드 작업을 처리하지 못했습니다. 다시 시도해 주세요.": "That did not work. Please try again.",
  "다운로드 중": "Downloading",
  "다운로드 중단됨": "Stopped",
  "다운로드 진행 상황": "Download progress",
  "다운로드 취소": "Cancel download",
  "다운로드 항목 보기": "Show downloads",
  "다운로드한 APK의 무결성 검증에 실패했습니다.": "The downloaded update is damaged.",
  "다운로드한 파일이 없습니다.": "No downloads yet.",
  "다운로드한 폴더에서 터미널을 열고 명령을 실행하세요. 설치 후 실행 중인 Pellora를 완전히 종료하고 앱 목록에서 다시 실행하세요.":
    "Open a terminal in the download folder and run the command. After installation, fully quit Pellora and relaunch it from your applications.",
  "다이렉트 메시지": "Direct messages",
  대화: "Conversation",
  "대화 화면은 연결이 복구된 후 열 수 있습니다.": "Your conversations open once the connection is back.",
  "대화 화면을 열려면 인터넷 연결이 필요합니다.": "Your conversations need an internet connection.",
  "대화로 돌아가기": "Back to your conversations",
  "더 안정적인 사용을 위해 최신 앱 업데이트를 권장합니다.":
    "A newer version of the app is recommended for this server.",
  "데스크톱 앱 버전": "Desktop app version",
  "데스크톱 앱 업데이트": "Desktop app update",
  "데스크톱 앱 탐색": "Desktop app navigation",
  "등록된 서버": "Your servers",
  "라이선스 및 오픈소스 고지": "Licenses and open source notices",
  로그아웃: "Sign out",
  "로그인 갱신 요청이 너무 많습니다. 잠시 후 다시 시도하세요.":
    "Your sign-in was renewed too often. Try again shortly.",
  "로그인 방식": "Sign-in method",
  "로그인 서버에 연결할 수 없습니다.": "The sign-in server cannot be reached.",
  "로그인 서버의 응답 대기 시간이 초과되었습니다.": "The sign-in server did not answer in time.",
  "로그인 서버의 인증서를 신뢰할 수 없어 연결을 차단했습니다.":
    "Not connected: the sign-in server’s certificate is not trusted.",
  "로그인 시도가 너무 많습니다. 잠시 후 다시 시도하세요.": "Too many sign-in attempts. Try again shortly.",
  "로그인 요청 취소": "Cancel sign-in",
  "로그인 정보 보관됨 · 오프라인": "Sign-in kept · offline",
  "로그인 준비 중…": "Preparing sign-in…",
  "로컬 계정 로그인": "Local account",
  "메시지 내용은 서버 권한 검사를 통과한 뒤에만 불러옵니다.":
    "A message is only loaded once the server has checked your access.",
  "메시지 열기": "Open message",
  "메시지 위치": "Message",
  멘션: "Mention",
  "모두 지우기": "Clear all",
  무시: "Ignore",
  미지원: "Not supported",
  "배포 버전보다 새로운 빌드입니다.": "This build is newer than the published version.",
  "배포 상태를 확인할 수 없음": "Availability unknown",
  "버전 정보를 확인할 수 없습니다.": "Version information is unavailable.",
  "보관함에서 삭제": "Remove from outbox",
  "보안 로그인": "Secure sign-in",
  "보안 세션을 확인하는 중…": "Checking your secure session…",
  "보안 업데이트": "Security update",
  "브라우저에서 로그인을 완료해 주세요.": "Finish signing in in the browser.",
  "브라우저에서 완료한 OIDC 로그인 결과를 받지 못했습니다.": "The browser gave back no sign-in.",
  "새 메시지": "New message",
  "새 버전 확인 중…": "Checking for a new version…",
  "새 버전이 있습니다": "A new version is available",
  "서버 API 요청이 몰려 있습니다. 잠시 후 다시 시도하세요.":
    "The app is asking the server too much at once. Try again shortly.",
  "서버 API가 안전하지 않은 주소 이동을 요청했습니다.":
    "Blocked: the server tried to lead to an unsafe address.",
  "서버 API에 연결할 수 없습니다.": "The server cannot be reached.",
  "서버 API의 응답 대기 시간이 초과되었습니다.": "The server did not answer in time.",
  "서버 API의 응답이 올바르지 않습니다.": "The server gave an invalid answer.",
  "서버 ID": "Server ID",
  "서버 identity 확인 완료": "Server identity verified",
  "서버 목록을 불러오는 중…": "Loading your servers…",
  "서버 설정": "Server settings",
  "서버 응답 시간이 초과되었습니다. 네트워크와 주소를 확인하세요.":
    "The server did not answer in time. Check your network and the address.",
  "서버 인증서를 신뢰할 수 없습니다. 관리자에게 인증서를 확인해 달라고 요청하세요.":
    "The server’s certificate is not trusted. Ask your administrator to check it.",
  "서버 저장": "Save server",
  "서버 전환": "Switch server",
  "서버 전환, 업데이트와 로그인 세션을 이 화면에서 관리합니다.":
    "Switch servers, update the app and manage your sign-in here.",
  "서버 초대": "Server invitation",
  "서버 초대 링크 수신기를 시작하지 못했습니다.": "The app cannot receive invitation links right now.",
  "서버 추가": "Add a server",
  "서버 추가 및 관리": "Add and manage servers",
  "서버 확인": "Check server",
  "서버 확인 요청이 너무 많습니다. 잠시 후 다시 시도하세요.": "Too many checks. Try again shortly.",
  "서버 확인 중…": "Checking server…",
  "서버가 지금 로그인을 처리하지 못합니다.": "The server cannot sign anybody in right now.",
  "서버가 지금 푸시 알림을 등록하지 못합니다.": "The server cannot turn on push notifications right now.",
  "서버를 전환하지 못했습니다. 다시 시도해 주세요.": "Could not switch servers. Please try again.",
  "서버를 확인하지 못했습니다. 잠시 후 다시 시도하세요.":
    "The server could not be checked. Try again shortly.",
  "서버의 OIDC 로그인 응답이 올바르지 않습니다.": "The server gave an invalid answer to the sign-in.",
  "서버의 계정 정보가 올바르지 않습니다.": "The server gave invalid account details.",
  "서버의 메시지 생성 응답 범위가 올바르지 않습니다.": "The server’s answer does not belong to this message.",
  "서버의 모바일 호환성 응답이 올바르지 않습니다.":
    "The server gave an invalid answer about what it supports.",
  "서버의 알림 대상 응답이 올바르지 않습니다.": "The server gave an invalid answer about the notification.",
  "서버의 앱 업데이트 정보가 올바르지 않습니다.": "The server gave invalid update details.",
  "선택한 서버의 로그인 방식과 앱 로그인 화면이 일치하지 않습니다.":
    "This server signs people in another way.",
  "설치 없이 실행": "Run without installation",
  "설치 예약 취소": "Do not install on quit",
  "설치 프로그램": "Installer",
  "설치·업데이트는 아래 터미널 명령을 사용하세요.": "Use the terminal command below to install or update.",
  "설치된 DEB 버전 확인": "Check the installed DEB version",
  "시스템 알림": "System notification",
  "실시간 연결 상한 도달 · 접속 기기를 정리해 주세요.":
    "Too many live connections · sign out on other devices.",
  "실시간 연결 재시도 중…": "Trying the live connection again…",
  "실시간 연결 중…": "Starting the live connection…",
  "실시간 연결됨": "Realtime connected",
  "아이디, 비밀번호, 기기 이름을 확인하세요.": "Check username, password and device name.",
  "아직 등록된 서버가 없습니다.": "No servers yet.",
  "아직 연결하지 않았습니다. 주소를 확인한 뒤 기존 서버 identity 검증을 진행합니다.":
    "Nothing is connected yet. Check the address; the server’s identity is verified next.",
  "안전하게 로그인되었습니다": "Signed in securely",
  "안전하게 업데이트": "Update safely",
  "안전하지 않거나 올바르지 않은 서버 초대 링크를 차단했습니다.":
    "An unsafe or invalid invitation link was blocked.",
  "안전한 서버 연결": "Secure connection to your server",
  "알림 닫기": "Dismiss notification",
  "알림 대상 확인됨": "Notification found",
  "알림 대상을 안전하게 확인하는 중…": "Looking up the notification…",
  "알림 대상을 확인하지 못했습니다.": "The notification’s message could not be found.",
  "알림 중계 서버 주소가 변경되어 등록을 차단했습니다.":
    "Push notifications are off: their relay server has another address now.",
  "알림 중계 서버의 인증서를 신뢰할 수 없어 등록을 차단했습니다.":
    "Push notifications are off: the relay server’s certificate is not trusted.",
  "알림 처리 상태를 안전하게 저장하지 못했습니다.": "The notification’s status could not be saved.",
  "알림을 받으려면 Android 알림 권한을 허용해야 합니다.":
    "Allow notifications in the Android settings to receive them.",
  "알림을 보낸 서버가 이 앱에서 제거되어 대화를 열 수 없습니다.":
    "The server of this notification was removed from the app.",
  "알림을 열려면 이 서버에 로그인하세요": "Sign in to this server to open the notification",
  "알림을 열지 못했습니다.": "The notification could not be opened.",
  "애플리케이션 메뉴": "Application menu",
  "앱 다운로드": "Download apps",
  "앱 및 서버 설정": "App and server settings",
  "앱 업데이트 상태가 올바르지 않습니다.": "The app gave an invalid update status.",
  "앱 업데이트 서버에 연결할 수 없습니다.": "The update server cannot be reached.",
  "앱 업데이트 서버의 응답 대기 시간이 초과되었습니다.": "The update server did not answer in time.",
  "앱 업데이트 요청이 너무 많습니다. 잠시 후 다시 시도하세요.":
    "Too many update requests. Try again shortly.",
  "앱 업데이트 파일을 다운로드하지 못했습니다.": "The update could not be downloaded.",
  "앱 업데이트 확인": "App update",
  "앱과 연결된 서버를 관리하세요": "Manage the servers of this app",
  "앱 다시 열기": "Reopen the app",
  "앱 화면을 열지 못했습니다. 앱을 직접 다시 시작해 주세요.":
    "The app’s own screen could not be opened. Please restart the app yourself.",
  "앱을 연 서버 초대 링크를 확인하지 못했습니다.":
    "The invitation link that opened the app could not be read.",
  "앱의 브라우저 로그인 상태가 올바르지 않습니다.":
    "The app gave an invalid status for the sign-in in the browser.",
  "앱의 오프라인 메시지 목록이 올바르지 않습니다.": "The app gave an invalid list of waiting messages.",
  "앱의 오프라인 메시지 상태가 올바르지 않습니다.": "The app gave an invalid status for the message.",
  "앱의 오프라인 메시지 응답이 올바르지 않습니다.": "The app gave an invalid answer for the message.",
  "앱의 오프라인 메시지 처리 결과가 올바르지 않습니다.":
    "The app gave an invalid result for waiting messages.",
  "앱의 첨부 공유 응답 형식이 올바르지 않습니다.":
    "The app gave an invalid answer when sharing the attachment.",
  "앱의 첨부 다운로드 응답 형식이 올바르지 않습니다.":
    "The app gave an invalid answer when downloading the attachment.",
  "앱이 서버 API에 보낼 요청이 올바르지 않습니다.": "The app made an invalid request to the server.",
  "업데이트 APK의 서명 인증서가 현재 앱과 달라 설치를 차단했습니다.":
    "Not installed: the update is signed by somebody else than this app.",
  "업데이트 다운로드 중": "Downloading update",
  "업데이트 다운로드 진행률": "Progress of the update",
  "업데이트 받기": "Download update",
  "업데이트 받기 · Apple Silicon": "Download update · Apple Silicon",
  "업데이트 받기 · Intel Mac": "Download update · Intel Mac",
  "업데이트 서명을 확인할 수 없어 설치를 차단했습니다.":
    "Not installed: the update’s signature could not be verified.",
  "업데이트 설치": "Install update",
  "업데이트 설치 준비 완료": "Update ready to install",
  "업데이트 안내 닫기": "Close the update notice",
  "업데이트 확인에 실패했습니다.": "Could not check for updates.",
  "업데이트를 확인하지 못했습니다": "Could not check for updates",
  "연결을 기다리고 있습니다.": "Waiting for a connection.",
  "연결을 확인한 뒤 다시 시도해 주세요.": "Check your connection and try again.",
  "오프라인 전송 대기 중": "Waiting to send when connected",
  "오프라인으로 보관할 수 없는 메시지입니다.": "This message cannot be kept while offline.",
  "온라인 연결 후 알림 대상을 확인합니다": "The notification opens once you are online",
  "완료·중단된 목록만 지웁니다. 실제 파일은 삭제되지 않습니다.":
    "Clears finished and stopped downloads from this list. The files themselves stay.",
  "요청은 5분 후 자동으로 만료됩니다.": "The request expires after 5 minutes.",
  "운영 체제에 맞는 Pellora 앱을 선택하세요. 데스크톱과 Android에서 대화와 알림을 확인할 수 있습니다.":
    "Choose the Pellora app for your system. Follow your conversations and notifications on the desktop and on Android.",
  "웹 화면을 열지 못했습니다.": "The conversations could not be opened.",
  "이 Pellora 서버를 추가할까요?": "Add this Pellora server?",
  "이 Pellora 서비스에 필요한 계정 권한이 없습니다.": "Your account has no access to this Pellora service.",
  "이 글을 전송 실패 보관함에서 삭제할까요?": "Remove this message from the failed outbox?",
  "이 기기나 서버는 푸시 알림을 지원하지 않습니다.":
    "This device or server does not support push notifications.",
  "이 기기의 알림을 켜지 못하고 있습니다.": "Notifications cannot be turned on for this device yet.",
  "이 기기의 푸시 알림 주소를 받지 못했습니다.": "This device got no address for push notifications.",
  "이 서버 관리자가 모바일 로그인을 아직 활성화하지 않았습니다.":
    "An administrator of this server has not allowed sign-in from the app yet.",
  "이 서버는 앱 로그인을 지원하지 않습니다.": "This server does not support signing in from the app.",
  "이 서버는 지금 앱 업데이트를 제공하지 않습니다.": "This server offers no app updates right now.",
  "이 서버를 사용하려면 Pellora 앱을 먼저 업데이트해야 합니다.": "Update the Pellora app to use this server.",
  "이 서버를 업데이트해야 로컬 계정으로 로그인할 수 있습니다.":
    "The server must be updated before local accounts can sign in.",
  "이 서버에 등록된 로컬 계정의 이메일과 비밀번호로 로그인하세요.":
    "Sign in with the email and password of your account on this server.",
  "이 서버의 최소 지원 버전으로 앱을 업데이트해야 합니다.": "This server needs a newer version of the app.",
  "이 알림은 만료되었거나 현재 계정에서 더 이상 열 수 없습니다.":
    "This notification has expired, or your account can no longer open it.",
  "이 앱 빌드에는 공식 업데이트 검증 키가 없습니다.": "This build of the app cannot verify official updates.",
  "이 앱 빌드에서는 안전한 업데이트 기능을 사용할 수 없습니다.":
    "This build of the app cannot update itself safely.",
  "이 첨부 파일을 내보낼 수 없습니다.": "This attachment cannot be exported.",
  "이미 같은 버전이 설치되어 있다면 업데이트가 필요하지 않습니다. 이전 AppImage를 실행 중이었다면 종료하고 앱 목록의 Pellora를 실행하세요.":
    "If the same version is already installed, no update is needed. If you were running an older AppImage, close it and launch Pellora from your applications.",
  "인증 방식": "Authentication mode",
  "인증 토큰은 Android 보안 저장소에서 관리됩니다.": "Android’s secure storage keeps your sign-in.",
  "잠시 후 알림 없이 대화를 엽니다. 앱을 다시 시작하면 알림을 다시 켭니다.":
    "Your conversations open without them in a moment. Restart the app to turn notifications on.",
  "재시작할 때 설치합니다. 진행 중인 통화와 전송은 보호됩니다.":
    "It is installed on restart. Calls and transfers in progress are not cut off.",
  "저장 폴더 열기": "Open folder",
  "저장 후 업데이트": "Save and update",
  "전송 실패 보관함": "Messages that could not be sent",
  "전송함을 확인하지 못했습니다. 연결 후 다시 시도해 주세요.":
    "The outbox could not be checked. Reconnect and try again.",
  "전환할 팀의 정보가 올바르지 않습니다.": "This team cannot be switched to.",
  "종료할 때 설치": "Install on quit",
  "주소 사용": "Use address",
  "지금 열기": "Open now",
  "지금 재시작": "Restart now",
  지원: "Supported",
  채널: "Channels",
  "처음 실행할 때 개발자 확인 안내로 차단되면, 시스템 설정 → 개인정보 보호 및 보안에서 Pellora의 “확인 없이 열기”를 선택하세요.":
    "If the first launch is blocked because the developer cannot be verified, go to System Settings → Privacy & Security and select “Open Anyway” for Pellora.",
  "첨부 메시지는 오프라인으로 보관할 수 없습니다. 연결 후 다시 보내 주세요.":
    "Messages with files cannot be kept while offline. Send it again once you are connected.",
  "최근 100개 기록 · 현재 서버": "Last 100 downloads · this server",
  "최신 Android 앱 다운로드": "Download the latest Android app",
  "최신 버전": "Latest version",
  "최신 버전 확인 중…": "Checking for updates…",
  "최신 버전입니다": "You are up to date",
  "최신 버전입니다.": "You are up to date.",
  취소됨: "Cancelled",
  "클립보드에 복사하지 못했습니다. 내용을 직접 선택해 복사하세요.":
    "Copy failed. Select the text and copy it manually.",
  "통화·파일 전송·저장하지 않은 작업이 있거나 다른 창의 상태를 확인하지 못해 재시작을 보류했습니다. 작업을 마친 뒤 다시 시도하세요.":
    "Not restarted: there is a call, a file transfer or unsaved work, or another window did not answer. Finish what you are doing and try again.",
  "팀 전환 요청이 너무 많습니다. 잠시 후 다시 시도하세요.": "Too many team switches. Try again shortly.",
  "팀 전환을 위해 다시 로그인해 주세요.": "Sign in again to switch teams.",
  "파일이 이동·삭제되었거나 열 수 없습니다. 저장 위치를 확인해 주세요.":
    "The file was moved or deleted, or it cannot be opened. Check where it was saved.",
  "포터블 버전": "Portable version",
  "푸시 알림 등록 요청이 너무 많습니다. 잠시 후 다시 시도하세요.":
    "Too many requests for push notifications. Try again shortly.",
  "푸시 알림 등록 재시도 중…": "Trying to turn on push notifications again…",
  "푸시 알림 등록 중…": "Turning on push notifications…",
  "푸시 알림 등록됨": "Push notifications on",
  "푸시 알림 설정 확인 필요": "Check the settings for push notifications",
  "해당 주소에서 호환되는 Pellora 서버를 찾지 못했습니다.":
    "There is no compatible Pellora server at this address.",
  "현재 OS에 맞는 최신 설치 파일을 다운로드합니다.": "Download the latest installer for your system.",
  "현재 계정으로 참여 중인 팀이 아닙니다.": "Your account is not a member of this team.",
  "현재 기기": "Current device",
  "현재 배포 준비 중": "Coming soon",
  "현재 버전 확인 중…": "Checking this version…",
  "회사 SSO 로그인": "Company SSO",
  "회사 SSO로 로그인": "Sign in with company SSO",
  "회사 계정 로그인": "Company account",
  "회사 계정으로 로그인": "Sign in with company account",
  "회사 계정의 아이디와 비밀번호로 로그인하세요.":
    "Sign in with the username and password of your company account.",
  "회사 로그인 서비스가 지금 OIDC 로그인을 처리하지 못합니다.":
    "Your company’s sign-in service is not available right now.",
  "회사 로그인은 시스템 브라우저에서 진행됩니다. 비밀번호와 공급자 인증 코드는 앱의 WebView에 전달되지 않습니다.":
    "You sign in to your company in the system’s browser. The app never sees your password or the provider’s codes.",
  "회사에서 안내받은 HTTPS 주소를 입력하면 앱이 서버 identity와 호환성을 확인합니다.":
    "Enter the HTTPS address that your company gave you. The app checks the server’s identity and whether it fits.",
  "휴대용 · 실행 권한 필요": "Portable · executable permission required",
};

/**
 * Derived from the table, so a new entry extends the type by itself. The keys stay exact texts
 * while the values widen to string, because the table has no "as const"; a text that stands in two
 * tables with different English therefore causes no conflict when their types are joined.
 */
type English = typeof english;
/**
 * Adds to the Texts interface of that module instead of replacing it. This works because the
 * export above makes this a module, and the path has to resolve to the module that declares Texts.
 * It is a matter of types alone: it leaves no code behind and does not register the table at run
 * time.
 */
declare module "../language/texts" {
  // The body is empty because the members all come from the table's type. It has to be an
  // interface, since a type alias cannot be merged with a declaration that exists elsewhere.
  interface Texts extends English {}
}
