/*
 * Shows the load of the server: a choice of time range, one chart each for CPU and RAM, and a
 * gauge for disk I/O. The curves come from `history`, while the details beneath them and the gauge
 * come from `metrics`, so either can be there without the other. The range is owned by the parent;
 * a click only reports the wanted one through `onRangeChange`.
 */
import "./ResourcesCard.css";
import { useMemo } from "react";
import type { MetricsHistory, MetricsRange, SystemMetrics } from "../../contracts/console/metrics";
import { useTranslate } from "../../language/useTranslate";
import { ConsoleCard } from "../frame/ConsoleCard";
import { formatByteSize } from "../frame/console-texts";
import { metricsRanges } from "./metrics-ranges";
import { ResourceChart } from "./ResourceChart";
import { ResourceGauge } from "./ResourceGauge";

interface ResourcesCardProps {
  /**
   * Undefined until there is a first measurement; the details then say that measuring is under
   * way.
   */
  metrics: SystemMetrics | undefined;
  history: MetricsHistory | undefined;
  /**
   * Takes precedence in the header: a failure is shown even if older `metrics` are still on
   * display.
   */
  hasFailed: boolean;
  range: MetricsRange;
  onRangeChange: (range: MetricsRange) => void;
}

/**
 * Null stands for a rate that is not known and gives a dash, while 0 is a real rate and is
 * formatted like any other.
 */
const formatRate = (bytes: number | null) => (bytes === null ? "—" : `${formatByteSize(bytes)}/s`);

/** What the machine is busy with. */
export function ResourcesCard({ metrics, history, hasFailed, range, onRangeChange }: ResourcesCardProps) {
  const t = useTranslate();
  // Splits each point of the history into one CPU and one memory sample with the same time. The
  // memo keeps both arrays identical until `history` changes, which the memo inside
  // `ResourceChart` relies on; without it, each render here would rebuild both charts.
  const { cpu, memory } = useMemo(() => {
    const points = history?.points ?? [];
    return {
      cpu: points.map((point) => ({ sampledAt: point.sampledAt, value: point.cpuUtilizationPercent })),
      memory: points.map((point) => ({ sampledAt: point.sampledAt, value: point.memoryUtilizationPercent })),
    };
  }, [history]);
  // Looked up for its texts only. If no entry matches, the period and start texts stay empty.
  const chosen = metricsRanges.find((one) => one.range === range);
  // What both charts share, spread into each of them so that their time axes and captions agree.
  const time = {
    from: history?.from,
    to: history?.to,
    period: chosen ? t(chosen.period) : "",
    start: chosen ? t(chosen.start) : "",
  };
  const measuring = t("측정 중…");
  // Three cases follow from this in the gauge's detail: undefined means still measuring,
  // `available` false means it cannot be measured, and otherwise both rates are shown. A
  // utilization of null is turned into undefined, as the gauge shows its dash only for that.
  const disk = metrics?.diskIo;
  return (
    <ConsoleCard
      title={t("실시간 서버 리소스")}
      description={t("CPU와 RAM을 10초마다 저장하며 최근 30일까지 조회할 수 있습니다.")}
      headerEnd={
        <p className={hasFailed ? "resources-live failed" : "resources-live"} role="status">
          {t(hasFailed ? "갱신 실패" : metrics ? "실시간" : "측정 중")}
        </p>
      }
    >
      <fieldset className="resources-ranges" aria-label={t("조회 기간")}>
        {metricsRanges.map((one) => (
          <button
            key={one.range}
            type="button"
            className="button button-small button-quiet"
            aria-pressed={one.range === range}
            onClick={() => onRangeChange(one.range)}
          >
            {t(one.label)}
          </button>
        ))}
      </fieldset>
      <div className="resources-charts">
        <ResourceChart
          {...time}
          label={t("CPU 사용량")}
          tone="cpu"
          samples={cpu}
          detail={
            metrics
              ? `${metrics.cpu.logicalCores.toLocaleString()} ${t("논리 코어")} · ${t("1분 부하")} ${metrics.cpu.loadAverage1m.toFixed(2)}`
              : measuring
          }
        />
        <ResourceChart
          {...time}
          label={t("RAM 사용량")}
          tone="memory"
          samples={memory}
          detail={
            metrics
              ? `${formatByteSize(metrics.memory.usedBytes)} / ${formatByteSize(metrics.memory.totalBytes)}`
              : measuring
          }
        />
      </div>
      <ResourceGauge
        label={t("디스크 I/O 사용량")}
        value={disk?.utilizationPercent ?? undefined}
        detail={
          disk === undefined
            ? measuring
            : disk.available
              ? `${t("읽기")} ${formatRate(disk.readBytesPerSecond)} · ${t("쓰기")} ${formatRate(disk.writeBytesPerSecond)}`
              : t("사용할 수 없음")
        }
      />
    </ConsoleCard>
  );
}
