import { useEffect } from "react";
import { getNativePlugin } from "../../../lib/native-plugins";
import { BrandMark } from "../../../ui/BrandMark";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { useAction } from "../../../ui/useAction";
import { useMobileCore, useMobileState } from "../context";
import { getActiveServer } from "../mobile-core";
import { describeNativeFailure } from "../native-failures";

/** Stands while the server's web client takes the page over. */
export function WorkspaceView() {
  const app = useMobileCore();
  const serverId = useMobileState((state) => getActiveServer(state)?.serverId);
  const { run, error } = useAction(async () => {
    if (serverId) await getNativePlugin("MobileAuth").openWebApp({ serverId });
  }, describeNativeFailure);
  useEffect(() => void run(), [run]);
  return (
    <main className="mobile-wait" aria-busy={!error}>
      <BrandMark letters="P" size="large" />
      <h1>{error ? "웹 화면을 열지 못했습니다." : "Pellora를 여는 중…"}</h1>
      {error && (
        <>
          <Callout kind="danger">{error}</Callout>
          <Button onClick={run}>다시 시도</Button>
          <Button onClick={() => app.patch({ settingsOpen: true })}>앱 및 서버 설정</Button>
        </>
      )}
    </main>
  );
}
