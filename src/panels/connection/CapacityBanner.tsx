/*
 * Shows an alert while the connection slice says that the server refused this window for capacity.
 * One button asks the server to give the connection to this window's instance id and then has the
 * connection tried again; the other leads to the security settings. Nothing here clears the
 * refusal: the banner goes once the slice no longer reports it.
 */
import "./CapacityBanner.css";
import { useState } from "react";
import { reclaimRealtimeConnection } from "../../api/session";
import { useCore, useSlice } from "../../core/context";
import { getClientInstanceId } from "../../core/live/client-instance-id";
import { navigate } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildSettingsPath } from "../../lib/routes";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";

/** The server has no room for one more connection of this person: offers to take over that of another window. */
export function CapacityBanner() {
  const t = useTranslate();
  const core = useCore();
  const isRefused = useSlice(({ connection }) => connection.refusedForCapacity);
  const [isReclaiming, setReclaiming] = useState(false);
  // Stands below the hooks, since React needs the same hooks to run in each render, refused or
  // not.
  if (!isRefused) return null;

  async function reclaim() {
    setReclaiming(true);
    await core.attempt("실시간 연결을 전환하지 못했습니다.", async () => {
      await reclaimRealtimeConnection(getClientInstanceId());
      // Reached only when the server call has succeeded; a failed one leaves the connection
      // untried.
      core.services.retryConnection();
    });
    setReclaiming(false);
  }

  return (
    <div className="realtime-capacity-banner" role="alert">
      <Icon name="info" size={16} />
      <p>{t("이 계정의 실시간 연결이 많아 새 연결이 일시 중단되었습니다.")}</p>
      <Button kind="quiet" small disabled={isReclaiming} onClick={() => void reclaim()}>
        {isReclaiming ? t("전환 중…") : t("이 창으로 연결 전환")}
      </Button>
      <Button kind="quiet" small onClick={() => navigate(core, buildSettingsPath("security"))}>
        {t("접속 기기 관리")}
      </Button>
    </div>
  );
}
