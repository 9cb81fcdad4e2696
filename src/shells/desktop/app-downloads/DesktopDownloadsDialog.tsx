/*
 * Builds the dialog that offers the app for each system: one card per entry of a fixed table, a
 * separate card for Android, then the install guides. Two independent questions supply the data,
 * one for the desktop artifacts and one for Android, so a failure of one leaves the cards of the
 * other as they are. The table decides what is listed and in which order; the answer decides
 * whether a listed download becomes a link or a disabled button with a reason. The detected
 * platform sets the badge and which guide starts unfolded, but hides nothing.
 */
import "./DesktopDownloadsDialog.css";
import type { ReactNode } from "react";
import { checkAndroidDownloadAvailable, getDesktopDownloads } from "../../../api/downloads";
import type { DesktopDownloads } from "../../../contracts/downloads";
import type { KnownText } from "../../../language/texts";
import { translateMessage } from "../../../language/translate";
import { useLanguage, useProductName, useTranslate } from "../../../language/useTranslate";
import { Dialog } from "../../../ui/Dialog";
import { Icon } from "../../../ui/Icon";
import { useAnswer } from "../../../ui/useAnswer";
import { type ClientPlatform, detectClientPlatform } from "./client-platform";
import { InstallerLink } from "./InstallerLink";
import { LinuxInstallGuide, MacInstallGuide } from "./InstallGuides";

/**
 * Taken from the contract, so that the table below and the lookup share their names with the
 * answer.
 */
type ArtifactName = DesktopDownloads["artifacts"][number]["artifact"];

/** Some names are the same in every language. */
type Label = KnownText | "Apple Silicon" | "Intel Mac" | "x64" | "AppImage";

interface Platform {
  /**
   * Compared with the detected platform to mark the reader's own system, and used as the key of
   * the card.
   */
  platform: ClientPlatform;
  name: string;
  description: KnownText;
  /** The recommended one first. */
  downloads: readonly { artifact: ArtifactName; label: Label; detail: Label }[];
}

/**
 * Cards appear in this order. An artifact name is both looked up in the answer and put into the
 * download address, so it has to be spelled as the server spells it.
 */
const platforms: readonly Platform[] = [
  {
    platform: "windows",
    name: "Windows",
    description: "Windows 10/11 · 64비트",
    downloads: [
      { artifact: "windows", label: "설치 프로그램", detail: "권장" },
      { artifact: "windows-portable", label: "포터블 버전", detail: "설치 없이 실행" },
    ],
  },
  {
    platform: "mac",
    name: "macOS",
    description: "macOS 12 이상",
    downloads: [
      { artifact: "mac-arm64", label: "Apple Silicon", detail: "Apple M 시리즈" },
      { artifact: "mac-x64", label: "Intel Mac", detail: "x64" },
    ],
  },
  {
    platform: "linux",
    name: "Linux",
    description: "64비트 배포판",
    downloads: [
      { artifact: "linux-deb", label: "Ubuntu·Debian 설치 파일", detail: "권장 · .deb" },
      { artifact: "linux-appimage", label: "AppImage", detail: "휴대용 · 실행 권한 필요" },
    ],
  },
];

interface DesktopDownloadsDialogProps {
  onClose: () => void;
}

/** Offers the app for every system that it exists for; nobody need be signed in. */
export function DesktopDownloadsDialog({ onClose }: DesktopDownloadsDialogProps) {
  const t = useTranslate();
  const language = useLanguage();
  // Labels may be names outside KnownText, such as "Intel Mac", so they go through
  // translateMessage with the language.
  const nameOf = (label: Label) => translateMessage(language, label);
  const { answer: downloads, failure } = useAnswer("desktop", getDesktopDownloads);
  const android = useAnswer("android", checkAndroidDownloadAvailable);
  // Three states: undefined while the question is open, false once it has failed or the answer is
  // no, and true when the APK is offered. The card says "확인 중…" for undefined alone.
  const hasAndroid = android.failure ? false : android.answer;
  const artifacts = downloads?.artifacts;
  const current = detectClientPlatform();
  // Only an explicit false counts; an artifact without the field raises no warning. One such
  // artifact is enough to show both the note on the Mac card and the Mac guide.
  const isUnsigned = artifacts?.some(({ notarized }) => notarized === false) ?? false;
  const unavailable = failure ? "배포 상태를 확인할 수 없음" : "현재 배포 준비 중";
  // An artifact that is listed but not available counts as not found. The Linux guide relies on
  // this too: it gets no version, and so shows no command, for a package that cannot be
  // downloaded.
  const find = (name: ArtifactName) =>
    artifacts?.find(({ artifact, available }) => artifact === name && available);

  return (
    <Dialog size="large" eyebrow={useProductName()} title={t("앱 다운로드")} onClose={onClose}>
      <div className="desktop-downloads-dialog">
        <p>
          {t(
            "운영 체제에 맞는 Pellora 앱을 선택하세요. 데스크톱과 Android에서 대화와 알림을 확인할 수 있습니다.",
          )}
        </p>
        <div className="desktop-downloads-dialog-platforms">
          {platforms.map(({ platform, name, description, downloads }) => (
            <PlatformCard
              key={platform}
              name={name}
              description={t(description)}
              badge={platform === current ? t("현재 기기") : undefined}
            >
              {downloads.map(({ artifact, label, detail }, index) => {
                const found = find(artifact);
                const href = `/api/v1/desktop/downloads/${artifact}`;
                if (found === undefined) {
                  // With neither artifacts nor a failure the question is still open. After that
                  // the text tells a failed question from an artifact that is not offered.
                  const state = artifacts === undefined && !failure ? "확인 중…" : unavailable;
                  return <InstallerLink key={artifact} label={nameOf(label)} detail={t(state)} />;
                }
                // With a DMG, the bare address moves to the ZIP link: mac-arm64 gets
                // /api/v1/desktop/downloads/mac-arm64?format=dmg as its main link and the same
                // address without the query as its ZIP. Otherwise the bare address is the main
                // link and no ZIP is offered.
                const hasDmg = found.dmgAvailable === true;
                return (
                  <InstallerLink
                    key={artifact}
                    href={hasDmg ? `${href}?format=dmg` : href}
                    zipHref={hasDmg ? href : undefined}
                    primary={index === 0}
                    label={nameOf(label)}
                    detail={`${nameOf(detail)}${hasDmg ? " · DMG" : ""} · v${found.version}`}
                  />
                );
              })}
              {platform === "mac" && isUnsigned && <strong>{t("개발용 · Apple 공증 미완료")}</strong>}
              {platform === "linux" && <small>{t("설치·업데이트는 아래 터미널 명령을 사용하세요.")}</small>}
            </PlatformCard>
          ))}
          <PlatformCard
            name="Android"
            description={t("Android 8 이상")}
            badge={current === "android" ? t("현재 기기") : undefined}
          >
            <InstallerLink
              href={hasAndroid ? "/api/v1/mobile/android/download" : undefined}
              primary
              label="Android APK"
              detail={t(
                hasAndroid ? "공식 최신 버전" : hasAndroid === undefined ? "확인 중…" : "현재 배포 준비 중",
              )}
            />
          </PlatformCard>
        </div>
        {isUnsigned && <MacInstallGuide open={current === "mac"} />}
        <LinuxInstallGuide
          open={current === "linux"}
          debVersion={find("linux-deb")?.version}
          appImageVersion={find("linux-appimage")?.version}
        />
        <p className="desktop-downloads-dialog-note">
          <Icon name="info" size={16} />
          {t("공식 설치 파일은 로그인 없이 다운로드할 수 있으며 중단된 전송을 이어받을 수 있습니다.")}
        </p>
      </div>
    </Dialog>
  );
}

interface PlatformCardProps {
  name: string;
  description: string;
  badge: string | undefined;
  children: ReactNode;
}

/**
 * The badge also decides the highlight, so a card without one gets no recommended class.
 */
function PlatformCard({ name, description, badge, children }: PlatformCardProps) {
  return (
    <section className={badge ? "desktop-downloads-dialog-recommended" : undefined}>
      <Icon name="monitor" />
      <h3>{name}</h3>
      {badge && <span className="desktop-downloads-dialog-badge">{badge}</span>}
      <p>{description}</p>
      {children}
    </section>
  );
}
