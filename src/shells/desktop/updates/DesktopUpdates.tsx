/*
 * Puts the app's version, a short word on its standing and the way to an update into the product
 * menu. It reads the same derived state as the notice, so the two agree on what is ready or
 * downloading. In those two phases a single entry calls showUpdate, which brings back even a
 * notice that was put away. In other phases there is one download link for each installer newer
 * than the running version, and none when the app is up to date.
 */
import "./DesktopUpdates.css";
import { useCore } from "../../../core/context";
import type { Translate } from "../../../language/translate";
import { useTranslate } from "../../../language/useTranslate";
import { MenuDivider } from "../../../ui/MenuDivider";
import { MenuItem } from "../../../ui/MenuItem";
import { showUpdate } from "./follow-updates";
import { type DesktopUpdate, useDesktopUpdate } from "./useDesktopUpdate";

/** The desktop app's version at the end of the product menu, and the way to a newer one. */
export function DesktopUpdates() {
  const t = useTranslate();
  const core = useCore();
  const update = useDesktopUpdate();
  const { version, available, versionState, ready, downloading, downloads } = update;
  // The class of the small text uses available before versionState, because a version that the
  // shell has ready can be newer than the latest one on the server. With 1.4.2 running, 1.4.2 on
  // the server and 1.5.0 ready, versionState is "current" but the text is still marked outdated.
  return (
    <>
      <MenuDivider />
      <p className="desktop-version">
        <span>{t("데스크톱 앱 버전")}</span>
        <span>{version === undefined ? t("확인 중…") : `v${version}`}</span>
        <small className={available ? "outdated" : versionState}>{describeVersion(update, t)}</small>
      </p>
      {ready || downloading ? (
        <MenuItem
          icon="download"
          label={ready ? t("업데이트 설치") : t("다운로드 진행 상황")}
          onChoose={() => showUpdate(core)}
        />
      ) : (
        downloads.map(({ artifact, href, label }) => (
          <MenuItem key={artifact} icon="download" label={t(label)} href={href} download />
        ))
      )}
    </>
  );
}

/**
 * The first true state wins. Unlike the notice's heading, checking and failed come before
 * available here, so the menu tells how the last check went even when a newer version is known.
 */
function describeVersion(update: DesktopUpdate, t: Translate): string {
  if (update.ready) return t("업데이트 설치 준비 완료");
  // The shell's percentage is rounded to a whole number, 41.6 to 42, and a missing one reads as
  // 0%.
  if (update.downloading) return `${t("업데이트 다운로드 중")} ${Math.round(update.status?.percent ?? 0)}%`;
  if (update.checking) return t("최신 버전 확인 중…");
  if (update.failed) return t("업데이트 확인에 실패했습니다.");
  if (update.available) return `${t("최신 버전")} v${update.availableVersion}`;
  if (update.versionState === "current") return t("최신 버전입니다.");
  if (update.versionState === "newer") return t("배포 버전보다 새로운 빌드입니다.");
  // What is left is "unknown": with ready and downloading gone, available covers exactly the
  // outdated case. It arises when the server has no installer for this computer or when a version
  // cannot be read as three numbers.
  return t("버전 정보를 확인할 수 없습니다.");
}
