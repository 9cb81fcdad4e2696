/*
 * Puts the counts of the installation, the load of the machine, its processes, the state of the
 * services and the use of storage on one page. Two sources feed it: `overview`, handed in by
 * `withOverview`, has the counts and service states, while `useSystemMetrics` supplies the
 * measurements. The chosen range lives here, because it steers that hook and is also shown and
 * changed in `ResourcesCard`.
 */
import { useState } from "react";
import type { AdminConsoleOverview } from "../../contracts/console/overview";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleFigures } from "../frame/ConsoleFigures";
import { type OverviewPageProps, withOverview } from "../frame/ConsoleOverview";
import { formatByteSize } from "../frame/console-texts";
import { SystemConsolePageFrame } from "../frame/SystemConsolePageFrame";
import { ResourcesCard } from "./ResourcesCard";
import { ServiceProcessCard } from "./ServiceProcessCard";
import { ServiceStatusList } from "./ServiceStatusList";
import { useSystemMetrics } from "./useSystemMetrics";

/**
 * Pairs each label with its key in the overview's metrics, in the order of display. The key type
 * ensures that a listed figure exists there.
 */
const counters: readonly (readonly [KnownText, keyof AdminConsoleOverview["metrics"]])[] = [
  ["전체 사용자", "totalUsers"],
  ["활성 사용자", "activeUsers"],
  ["시스템 관리자", "systemAdmins"],
  ["채널", "channels"],
  ["다이렉트 메시지", "directMessages"],
  ["메시지", "messages"],
  ["첨부 파일", "attachments"],
  ["활성 세션", "activeSessions"],
];

/** The whole installation at a glance. */
export const SystemStatisticsPage = withOverview(({ overview }: OverviewPageProps) => {
  const t = useTranslate();
  // The type is taken from the hook's own parameter, so the ranges that can be chosen and those it
  // accepts cannot drift apart.
  const [range, setRange] = useState<Parameters<typeof useSystemMetrics>[0]>("minute");
  // Called once for the page: `metrics` goes to both the resources and the process card, so the
  // two show the same measurement.
  const { metrics, history, hasFailed } = useSystemMetrics(range);
  // The number of attachments appears twice, among the counters above and next to the space they
  // take up.
  const { attachments, attachmentBytes } = overview.metrics;
  return (
    <SystemConsolePageFrame
      wide
      section="overview"
      description={t("워크스페이스의 사용자, 대화 및 저장소 현황을 한눈에 확인합니다.")}
    >
      <ConsoleCard>
        <ConsoleFigures
          figures={counters.map(([name, key]) => [t(name), overview.metrics[key].toLocaleString()])}
        />
      </ConsoleCard>
      <ResourcesCard
        metrics={metrics}
        history={history}
        hasFailed={hasFailed}
        range={range}
        onRangeChange={setRange}
      />
      <ServiceProcessCard metrics={metrics} />
      <div className="resources-charts">
        <ConsoleCard title={t("서비스 상태")}>
          <ServiceStatusList status={overview.services} />
        </ConsoleCard>
        <ConsoleCard title={t("저장소 사용량")}>
          <ConsoleFigures
            figures={[
              [t("첨부 파일"), attachments.toLocaleString()],
              [t("첨부 파일 용량"), formatByteSize(attachmentBytes)],
            ]}
          />
        </ConsoleCard>
      </div>
    </SystemConsolePageFrame>
  );
});
