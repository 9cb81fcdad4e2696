/*
 * Shows the notice about an app update, with a heading, the versions, any trouble, the progress
 * and the actions that fit the moment. What it shows is derived by useDesktopUpdate, and its
 * buttons call into follow-updates, which changes the shared state and so brings the notice back
 * here in its new form. An update that the shell has ready leads to restart buttons; otherwise the
 * server's installers are offered as links. While a download runs there are no actions, just the
 * progress.
 */
import "./DesktopUpdateNotice.css";
import { useCore } from "../../../core/context";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { Icon } from "../../../ui/Icon";
import { IconButton } from "../../../ui/IconButton";
import { dismissUpdate, installUpdate } from "./follow-updates";
import { type DesktopUpdate, useDesktopUpdate } from "./useDesktopUpdate";

/** Tells of a newer desktop app and installs it. */
export function DesktopUpdateNotice() {
  const t = useTranslate();
  const core = useCore();
  const update = useDesktopUpdate();
  // Visibility is decided in describeUpdate, from news that was not put away or from an explicit
  // request. The return has to follow the hooks above it.
  if (!update.visible) return null;

  const { version, available, availableVersion, downloading, status } = update;
  // The shell may report no percentage, as null, or there may be no status at all; the bar then
  // stands at 0.
  const percent = status?.percent ?? 0;
  // The callout about the connection has two sources: the failed flag, set by a check or an
  // installation, and the shell's own error phase. The latter counts just where the shell manages
  // updates, since elsewhere the person downloads by hand.
  return (
    <section className="desktop-update" aria-label={t("데스크톱 앱 업데이트")}>
      <header>
        <Icon name="download" size={18} />
        <h2 role="status">{t(chooseHeading(update))}</h2>
        <IconButton icon="close" label={t("업데이트 안내 닫기")} onClick={() => dismissUpdate(core)} />
      </header>
      <p>
        {version === undefined ? t("현재 버전 확인 중…") : `${t("현재")} v${version}`}
        {available && ` → v${availableVersion}`}
      </p>
      {update.isBlocked && (
        <Callout kind="danger">
          {t(
            "통화·파일 전송·저장하지 않은 작업이 있거나 다른 창의 상태를 확인하지 못해 재시작을 보류했습니다. 작업을 마친 뒤 다시 시도하세요.",
          )}
        </Callout>
      )}
      {(update.failed || (update.automatic && status?.phase === "error")) && (
        <Callout kind="danger">{t("연결을 확인한 뒤 다시 시도해 주세요.")}</Callout>
      )}
      {downloading && (
        <p className="desktop-update-progress">
          <progress aria-label={t("업데이트 다운로드 진행률")} max={100} value={percent} />
          {Math.round(percent)}%
        </p>
      )}
      {available && !downloading && <UpdateActions update={update} />}
    </section>
  );
}

/**
 * Several flags can hold at once, so the order decides. An update with version 1.5.0 ready over
 * 1.4.0 is both ready and available, and has to be announced as ready.
 */
function chooseHeading({
  ready,
  downloading,
  available,
  checking,
  failed,
  versionState,
}: DesktopUpdate): KnownText {
  if (ready) return "업데이트 설치 준비 완료";
  if (downloading) return "업데이트 다운로드 중";
  // Comes before the test for checking, so a known update keeps its heading while a later check
  // runs.
  if (available) return "새 버전이 있습니다";
  // A new check leaves the failed flag of the last one standing until its answer comes; testing
  // checking first keeps the old failure out of the heading meanwhile.
  if (checking) return "새 버전 확인 중…";
  if (failed) return "업데이트를 확인하지 못했습니다";
  // An outdated version has returned above as available, so current, newer and unknown remain. A
  // build newer than the server's counts as up to date here; DesktopUpdates words that case apart.
  return versionState === "unknown" ? "버전 정보를 확인할 수 없습니다." : "최신 버전입니다";
}

function UpdateActions({ update }: { update: DesktopUpdate }) {
  const t = useTranslate();
  const core = useCore();
  const { ready, busy, status, downloads } = update;
  // Not ready means that the shell has nothing to install at the moment, so the person gets a link
  // for each outdated artifact. There are two on a Mac whose processor is not known.
  if (!ready) {
    return (
      <>
        <p>{t("현재 OS에 맞는 최신 설치 파일을 다운로드합니다.")}</p>
        <div className="desktop-update-actions">
          {downloads.map(({ artifact, href, label }) => (
            <a key={artifact} className="button button-small button-primary" href={href} download>
              {t(label)}
            </a>
          ))}
          <Button small kind="quiet" onClick={() => dismissUpdate(core)}>
            {t("나중에")}
          </Button>
        </div>
      </>
    );
  }
  // Both buttons are disabled while a request runs. The second sends "on-quit" under either label;
  // installOnQuit from the shell's status decides whether it reads as a plan or as its
  // cancellation.
  return (
    <>
      <p>{t("재시작할 때 설치합니다. 진행 중인 통화와 전송은 보호됩니다.")}</p>
      <div className="desktop-update-actions">
        <Button small kind="primary" disabled={busy} onClick={() => void installUpdate(core, "restart")}>
          {t("지금 재시작")}
        </Button>
        <Button small disabled={busy} onClick={() => void installUpdate(core, "on-quit")}>
          {t(status?.installOnQuit ? "설치 예약 취소" : "종료할 때 설치")}
        </Button>
      </div>
    </>
  );
}
