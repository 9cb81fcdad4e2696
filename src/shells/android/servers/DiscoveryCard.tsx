import { useState } from "react";
import { useTranslate } from "../../../language/useTranslate";
import type { ServerDiscovery } from "../../../lib/native-plugins";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { TextField } from "../../../ui/TextField";
import { useMobileCore, useMobileState } from "../context";
import { MobileCard } from "../MobileCard";
import { saveServer } from "./registry";

/** What stands at the address, before the app keeps it. */
export function DiscoveryCard({ discovery }: { discovery: ServerDiscovery }) {
  const t = useTranslate();
  const app = useMobileCore();
  const registryBusy = useMobileState((state) => state.registryBusy);
  const [displayName, setDisplayName] = useState("");
  const { discoveryId, capabilities, updateRequired, updateRecommended } = discovery;
  const { serverId, serverOrigin, authenticationMode, features } = capabilities;
  return (
    <MobileCard eyebrow={serverOrigin} title={t("Pellora 서버를 확인했습니다")} isNextStep>
      <dl className="mobile-card-facts">
        <dt>{t("인증 방식")}</dt>
        <dd>{authenticationMode.toUpperCase()}</dd>
        <dt>Push Relay</dt>
        <dd>{t(features.pushRelay ? "지원" : "미지원")}</dd>
        <dt>{t("서버 ID")}</dt>
        <dd>{serverId}</dd>
      </dl>
      {updateRequired && (
        <Callout kind="warning">{t("이 서버의 최소 지원 버전으로 앱을 업데이트해야 합니다.")}</Callout>
      )}
      {!updateRequired && updateRecommended && (
        <Callout>{t("더 안정적인 사용을 위해 최신 앱 업데이트를 권장합니다.")}</Callout>
      )}
      <form
        onSubmit={(event) => {
          event.preventDefault();
          void saveServer(app, discoveryId, displayName);
        }}
      >
        <TextField
          label={t("표시 이름")}
          note={t("선택", "optional")}
          maxLength={80}
          disabled={registryBusy}
          placeholder={new URL(serverOrigin).hostname}
          value={displayName}
          onChange={setDisplayName}
        />
        <div className="mobile-card-buttons">
          <Button disabled={registryBusy} onClick={() => app.patch({ discovery: undefined })}>
            {t("취소")}
          </Button>
          <Button type="submit" kind="primary" disabled={registryBusy}>
            {t(updateRequired ? "저장 후 업데이트" : "서버 저장")}
          </Button>
        </div>
      </form>
    </MobileCard>
  );
}
