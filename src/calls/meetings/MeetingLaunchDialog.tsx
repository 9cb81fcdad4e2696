/*
 * Offers two ways to open one meeting: a button that leaves the work to onOpenApp, and a link that
 * opens the browser itself and then closes the dialog.
 */
import "./MeetingLaunchDialog.css";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Dialog } from "../../ui/Dialog";
import { Icon } from "../../ui/Icon";
import type { MeetingMode } from "./invitation";

interface MeetingLaunchDialogProps {
  title: string;
  mode: MeetingMode;
  /** With who enters in its fragment, which the link itself never shows. */
  browserUrl: string;
  onOpenApp: () => void;
  onClose: () => void;
}

/** In the desktop app: whether a meeting opens there or in the browser. */
export function MeetingLaunchDialog({
  title,
  mode,
  browserUrl,
  onOpenApp,
  onClose,
}: MeetingLaunchDialogProps) {
  const t = useTranslate();
  // Cuts at the first hash sign: /room#name gives /room, and an address without one stays whole.
  const [plainUrl] = browserUrl.split("#", 1);
  return (
    <Dialog
      size="small"
      mark={<Icon name="video" />}
      eyebrow={t(mode === "start" ? "호스트로 시작" : "회의 참여")}
      title={t("회의를 어디에서 여시겠어요?")}
      description={title}
      onClose={onClose}
      footer={<Button onClick={onClose}>{t("취소")}</Button>}
    >
      <div className="meeting-launch-choices">
        <Button className="meeting-launch-choice" autoFocus onClick={onOpenApp}>
          <strong>{t("Pellora에서 열기")}</strong>
          <span>{t("앱 안에서 회의를 엽니다.")}</span>
        </Button>
        <a
          className="button meeting-launch-choice"
          href={plainUrl}
          target="_blank"
          rel="noopener noreferrer"
          onClick={(event) => {
            // The link's own address lacks the fragment, so following it would lose who enters.
            // The click is taken over to open the full address instead, while copying the link or
            // opening it from the browser's menu gives the plain one.
            event.preventDefault();
            window.open(browserUrl, "_blank", "noopener,noreferrer");
            onClose();
          }}
        >
          <strong>{t("브라우저에서 열기")}</strong>
          <span>{t("기본 브라우저에서 회의를 엽니다.")}</span>
        </a>
      </div>
    </Dialog>
  );
}
