/**
 * Maps the Korean texts of the downloads dialog and its install guides to English. The Korean
 * sentence is itself the key, so a text reworded in a component has to be reworded here in the
 * same way, down to punctuation, curly quotes and the middle dot. The object carries the
 * translations at run time, while the declaration at the end adds its keys to the shared Texts
 * interface for the type checker. Names that read alike in both languages, such as "AppImage",
 * have no entry here.
 */
export const english = {
  "64비트 배포판": "64-bit distributions",
  "Android 8 이상": "Android 8 or later",
  "App Center에서 “Installed”만 표시되어 업데이트할 수 없으면 아래 명령을 사용하세요. 기존 앱을 삭제할 필요는 없습니다.":
    "If App Center only shows “Installed” and will not update, use the command below. You do not need to uninstall the existing app.",
  "App Center의 “Potentially unsafe”는 외부에서 받은 DEB에 표시하는 출처 안내입니다. 설치 파일을 받은 주소가 공식 서버인지 확인하세요.":
    "App Center shows “Potentially unsafe” for externally downloaded DEB packages. Check that you downloaded the installer from the official server.",
  "AppImage는 다운로드 후 파일 속성에서 실행을 허용해야 합니다. Ubuntu에서 실행이 차단되면 .deb를 설치하세요.":
    "After downloading an AppImage, allow execution in its file properties. If Ubuntu blocks it, install the .deb package.",
  "Apple M 시리즈": "Apple M series",
  "Apple의 앱 실행 안내": "Apple’s guide to opening apps",
  "Ubuntu·Debian 설치 파일": "Ubuntu / Debian installer",
  "Ubuntu·Linux 설치·업데이트 안내": "Ubuntu / Linux installation and updates",
  "Ubuntu에서는 .deb 설치 파일을 권장합니다. 실행 권한 설정이나 FUSE 설치가 필요 없습니다.":
    "Use the .deb installer on Ubuntu. No executable permission change or FUSE installation is required.",
  "Windows 10/11 · 64비트": "Windows 10/11 · 64-bit",
  "macOS 12 이상": "macOS 12 or later",
  "macOS 수동 설치 안내": "macOS manual installation",
  "개발용 · Apple 공증 미완료": "Development build · not notarized by Apple",
  "개발용 인증서로 서명했으며 Apple 공증을 받지 않았습니다. 자동 업데이트 대신 이 메뉴에서 내려받아 설치하세요.":
    "Signed with a development certificate and not notarized by Apple. Download updates from this menu and install them manually.",
  "공식 설치 파일은 로그인 없이 다운로드할 수 있으며 중단된 전송을 이어받을 수 있습니다.":
    "Official installers can be downloaded without signing in, and interrupted downloads can be resumed.",
  "공식 최신 버전": "Latest official version",
  권장: "Recommended",
  "권장 · .deb": "Recommended · .deb",
  "내 Mac의 칩에 맞는 DMG를 열고 Pellora를 응용 프로그램 폴더로 옮기세요. ZIP은 압축을 푼 뒤 같은 폴더로 옮기면 됩니다.":
    "Open the DMG for your Mac’s chip and drag Pellora to Applications. For ZIP, extract it and move Pellora to Applications.",
  "다운로드한 폴더에서 터미널을 열고 명령을 실행하세요. 설치 후 실행 중인 Pellora를 완전히 종료하고 앱 목록에서 다시 실행하세요.":
    "Open a terminal in the download folder and run the command. After installation, fully quit Pellora and relaunch it from your applications.",
  "배포 상태를 확인할 수 없음": "Availability unknown",
  "설치 없이 실행": "Run without installation",
  "설치 프로그램": "Installer",
  "설치·업데이트는 아래 터미널 명령을 사용하세요.": "Use the terminal command below to install or update.",
  "설치된 DEB 버전 확인": "Check the installed DEB version",
  "앱 다운로드": "Download apps",
  "운영 체제에 맞는 Pellora 앱을 선택하세요. 데스크톱과 Android에서 대화와 알림을 확인할 수 있습니다.":
    "Choose the Pellora app for your system. Follow your conversations and notifications on the desktop and on Android.",
  "이미 같은 버전이 설치되어 있다면 업데이트가 필요하지 않습니다. 이전 AppImage를 실행 중이었다면 종료하고 앱 목록의 Pellora를 실행하세요.":
    "If the same version is already installed, no update is needed. If you were running an older AppImage, close it and launch Pellora from your applications.",
  "처음 실행할 때 개발자 확인 안내로 차단되면, 시스템 설정 → 개인정보 보호 및 보안에서 Pellora의 “확인 없이 열기”를 선택하세요.":
    "If the first launch is blocked because the developer cannot be verified, go to System Settings → Privacy & Security and select “Open Anyway” for Pellora.",
  "포터블 버전": "Portable version",
  "현재 기기": "Current device",
  "현재 배포 준비 중": "Coming soon",
  "휴대용 · 실행 권한 필요": "Portable · executable permission required",
  "확인 중…": "Checking…",
};

/**
 * Without "as const" each value has the type string, so rewording a translation changes no type;
 * only adding, removing or renaming a key does.
 */
type English = typeof english;
/**
 * This merges with the interface in language/texts instead of replacing it. The path has to lead
 * to that very module, and Texts has to stay an interface, since a type alias cannot be merged.
 */
declare module "../../../language/texts" {
  // The body stays empty because the keys come from the object above; a new text needs an entry
  // there and nothing here.
  interface Texts extends English {}
}
