import { ActionButton } from "../../../ui/ActionButton";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { getActiveServer } from "../mobile-core";
import { formatUpdateSize } from "./update-state";
import { installUpdate } from "./updates";

/** A newer version of the app, as the active server offers it. */
export function UpdateCard() {
  const app = useMobileCore();
  const server = useMobileState(getActiveServer);
  const update = useMobileState((state) => state.update);
  const updateMessage = useMobileState((state) => state.updateMessage);
  const installing = useMobileState((state) => state.installing);
  const offered = update?.available ? update : undefined;
  if (server === undefined || (offered === undefined && updateMessage === undefined)) return null;
  return (
    <MobileCard
      eyebrow="보안 업데이트"
      title={offered ? `Pellora ${offered.versionName} 업데이트` : "앱 업데이트 확인"}
    >
      {offered && (
        <p>
          현재 {offered.currentVersion} · 다운로드 {formatUpdateSize(offered.size)}
        </p>
      )}
      {updateMessage && <p role="status">{updateMessage}</p>}
      {offered && (
        <ActionButton
          busy={installing}
          busyLabel="검증·다운로드 중…"
          onClick={() => void installUpdate(app, server)}
        >
          안전하게 업데이트
        </ActionButton>
      )}
    </MobileCard>
  );
}
