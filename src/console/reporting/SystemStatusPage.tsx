/*
 * Shows the state of the services and the server's run configuration in two cards. Both come from
 * the one `overview` that `withOverview` hands in, so the page has no state and makes no request
 * itself. The configuration values are shown just as they arrive, with only their labels
 * translated.
 */
import { useTranslate } from "../../language/useTranslate";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleFigures } from "../frame/ConsoleFigures";
import { type OverviewPageProps, withOverview } from "../frame/ConsoleOverview";
import { SystemConsolePageFrame } from "../frame/SystemConsolePageFrame";
import { ServiceStatusList } from "./ServiceStatusList";

/** Which services are well, and how the server runs. */
export const SystemStatusPage = withOverview(({ overview: { services, runtime } }: OverviewPageProps) => {
  const t = useTranslate();
  return (
    <SystemConsolePageFrame
      section="system-status"
      description={t("Pellora가 사용하는 핵심 서비스와 실행 구성을 확인합니다.")}
    >
      <ConsoleCard title={t("서비스 상태")}>
        <ServiceStatusList status={services} />
      </ConsoleCard>
      <ConsoleCard title={t("실행 구성")}>
        <ConsoleFigures
          figures={[
            [t("인증 방식"), runtime.authMode],
            [t("데이터 저장소"), runtime.storage],
            [t("파일 저장소"), runtime.fileStorage],
            [t("실시간 전송"), runtime.realtimeTransport],
          ]}
        />
      </ConsoleCard>
    </SystemConsolePageFrame>
  );
});
