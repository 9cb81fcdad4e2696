import { useEffect, useState } from "react";
import { getAdminSystemMetrics, getAdminSystemMetricsHistory } from "../../api/console/metrics";
import type { MetricsHistory, MetricsRange, SystemMetrics } from "../../contracts/console/metrics";
import { startPolling } from "../../lib/polling";

const intervalMs = 10_000;

/** What the machine is doing now and what it did before, as long as somebody looks. */
export function useSystemMetrics(range: MetricsRange) {
  const [metrics, setMetrics] = useState<SystemMetrics>();
  const [history, setHistory] = useState<MetricsHistory>();
  const [hasFailed, setFailed] = useState(false);

  useEffect(() => {
    const polling = startPolling(
      async (signal) => {
        const [now, before] = await Promise.all([
          getAdminSystemMetrics(),
          getAdminSystemMetricsHistory(range),
        ]);
        if (signal.aborted) return;
        setMetrics(now);
        setHistory(before);
        setFailed(false);
      },
      { intervalMs, onFailure: () => setFailed(true) },
    );
    // Without a connection nothing is asked, so nothing fails either.
    const noteOffline = () => setFailed(true);
    addEventListener("offline", noteOffline);
    return () => {
      removeEventListener("offline", noteOffline);
      polling.stop();
    };
  }, [range]);

  return { metrics, history: history?.range === range ? history : undefined, hasFailed };
}
