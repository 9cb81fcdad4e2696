import { useTranslate } from "../../../language/useTranslate";
import "./InvitationCard.css";
import { Button } from "../../../ui/Button";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { takeInvitedAddress } from "./invitations";

/** The server that a link has named. Nobody asks it anything before the person does. */
export function InvitationCard({ onUse }: { onUse: () => void }) {
  const t = useTranslate();
  const app = useMobileCore();
  const invitation = useMobileState((state) => state.invitation);
  if (invitation === undefined) return null;

  function takeAddress() {
    takeInvitedAddress(app);
    onUse();
  }

  return (
    <MobileCard eyebrow={t("서버 초대")} title={t("이 Pellora 서버를 추가할까요?")} isNextStep>
      <code className="mobile-invitation-address">{invitation.serverUrl}</code>
      <p>{t("아직 연결하지 않았습니다. 주소를 확인한 뒤 기존 서버 identity 검증을 진행합니다.")}</p>
      <div className="mobile-card-buttons">
        <Button onClick={() => app.patch({ invitation: undefined })}>{t("무시")}</Button>
        <Button kind="primary" onClick={takeAddress}>
          {t("주소 사용")}
        </Button>
      </div>
    </MobileCard>
  );
}
