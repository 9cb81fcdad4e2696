/*
 * Renders the two foldable guides below the download cards, one for macOS and one for Linux. Both
 * are plain details elements whose first state comes from the caller, which unfolds the one for
 * the reader's system. The Linux guide builds its commands from the versions on offer and leaves
 * out those whose version is absent, while its general advice stays.
 */
import { useTranslate } from "../../../language/useTranslate";
import "./InstallGuides.css";

const appleGuide = "https://support.apple.com/guide/mac-help/mh40616/mac";

interface GuideProps {
  /**
   * True where the guide matches the reader's system; the other guide can still be unfolded by
   * hand.
   */
  open: boolean;
}

/** How to open an app that Apple has not checked. */
export function MacInstallGuide({ open }: GuideProps) {
  const t = useTranslate();
  return (
    <details className="install-guide" open={open}>
      <summary>{t("macOS 수동 설치 안내")}</summary>
      <p>
        {t(
          "개발용 인증서로 서명했으며 Apple 공증을 받지 않았습니다. 자동 업데이트 대신 이 메뉴에서 내려받아 설치하세요.",
        )}
      </p>
      <ol>
        <li>
          {t(
            "내 Mac의 칩에 맞는 DMG를 열고 Pellora를 응용 프로그램 폴더로 옮기세요. ZIP은 압축을 푼 뒤 같은 폴더로 옮기면 됩니다.",
          )}
        </li>
        <li>
          {t(
            "처음 실행할 때 개발자 확인 안내로 차단되면, 시스템 설정 → 개인정보 보호 및 보안에서 Pellora의 “확인 없이 열기”를 선택하세요.",
          )}
        </li>
      </ol>
      <a href={appleGuide} target="_blank" rel="noopener noreferrer">
        {t("Apple의 앱 실행 안내")}
      </a>
    </details>
  );
}

interface LinuxInstallGuideProps extends GuideProps {
  /**
   * Undefined while the package is unknown or not offered; the whole section on .deb then
   * disappears.
   */
  debVersion: string | undefined;
  appImageVersion: string | undefined;
}

/** The commands that install and update the app on Linux. */
export function LinuxInstallGuide({ open, debVersion, appImageVersion }: LinuxInstallGuideProps) {
  const t = useTranslate();
  // Version 1.2.0 gives ./Pellora-1.2.0-linux-x86_64.AppImage, used for both chmod and the launch.
  // The command works only if the downloaded file bears exactly this name. Without a version the
  // string is meaningless, which is why the command is rendered only when one is present.
  const appImage = `./Pellora-${appImageVersion}-linux-x86_64.AppImage`;
  return (
    <details className="install-guide" open={open}>
      <summary>{t("Ubuntu·Linux 설치·업데이트 안내")}</summary>
      <p>{t("Ubuntu에서는 .deb 설치 파일을 권장합니다. 실행 권한 설정이나 FUSE 설치가 필요 없습니다.")}</p>
      {debVersion && (
        <>
          <p>
            {t(
              "App Center에서 “Installed”만 표시되어 업데이트할 수 없으면 아래 명령을 사용하세요. 기존 앱을 삭제할 필요는 없습니다.",
            )}
          </p>
          <p>
            {t(
              "다운로드한 폴더에서 터미널을 열고 명령을 실행하세요. 설치 후 실행 중인 Pellora를 완전히 종료하고 앱 목록에서 다시 실행하세요.",
            )}
          </p>
          <pre>{`sudo apt install ./Pellora-${debVersion}-linux-amd64.deb`}</pre>
          <p>{t("설치된 DEB 버전 확인")}</p>
          <pre>{`dpkg-query -W -f='\${Version}\\n' pellora`}</pre>
          <p>
            {t(
              "이미 같은 버전이 설치되어 있다면 업데이트가 필요하지 않습니다. 이전 AppImage를 실행 중이었다면 종료하고 앱 목록의 Pellora를 실행하세요.",
            )}
          </p>
          <p>
            {t(
              "App Center의 “Potentially unsafe”는 외부에서 받은 DEB에 표시하는 출처 안내입니다. 설치 파일을 받은 주소가 공식 서버인지 확인하세요.",
            )}
          </p>
        </>
      )}
      <p>
        {t(
          "AppImage는 다운로드 후 파일 속성에서 실행을 허용해야 합니다. Ubuntu에서 실행이 차단되면 .deb를 설치하세요.",
        )}
      </p>
      {appImageVersion && <pre>{`chmod +x ${appImage}\n${appImage}`}</pre>}
    </details>
  );
}
