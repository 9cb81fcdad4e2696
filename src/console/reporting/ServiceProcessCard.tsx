/*
 * Lists the server's processes in a table with their role, state, number of processes and memory,
 * and sums up their state in the card's header. All of it is derived from `metrics` on each
 * render, without state of its own. Names and states are looked up in two records typed by the
 * contract, so a key or status added there does not compile until it has a text here.
 */
import type { ServiceKey, SystemMetrics } from "../../contracts/console/metrics";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleTable } from "../frame/ConsoleTable";
import { formatByteSize } from "../frame/console-texts";

/** A name of its own stays in every language. */
const names: Record<ServiceKey, readonly [name: string | { text: KnownText }, role: KnownText]> = {
  haproxy: ["HAProxy", "요청 분산"],
  web: [{ text: "웹 프런트엔드" }, "화면 제공"],
  api: ["Pellora API", "요청·실시간 처리"],
  worker: [{ text: "백그라운드 워커" }, "이벤트·알림 처리"],
  postgres: ["PostgreSQL", "주 데이터베이스"],
  pgbouncer: ["PgBouncer", "DB 연결 풀"],
  redis: ["Redis", "실시간·잠금 처리"],
  opensearch: ["OpenSearch", "메시지·문서 검색"],
  tika: ["Apache Tika", "문서 본문 추출"],
  search_worker: [{ text: "RAG 검색 워커" }, "검색 색인 전달"],
  ai_worker: [{ text: "AI 작업 워커" }, "RAG·AI 비동기 작업"],
};

/**
 * The keys are taken from the type of the services in the metrics, and the raw status is also put
 * on the cell as `data-state` for styling.
 */
const states: Record<SystemMetrics["services"][number]["status"], KnownText> = {
  up: "실행 중",
  down: "중지",
  unknown: "확인 불가",
};

/** The processes without which the server does not work in full. */
export function ServiceProcessCard({ metrics }: { metrics: SystemMetrics | undefined }) {
  const t = useTranslate();
  // An empty list before the first metrics keeps the counts below at 0, so the header is not
  // marked as failed while measuring.
  const services = metrics?.services ?? [];
  const running = services.filter(({ status }) => status === "up").length;
  // Counts whatever is not up, so "unknown" needs attention just like "down".
  const others = services.length - running;
  // The test for missing metrics comes first, or the header would read 0/0 running. With 11
  // services of which 9 are up, `others` is 2 and the text asks for attention to 2; with all 11 up
  // it is 11/11 running. The second argument of `t` is the English wording, which needs its own
  // singular for 1.
  const summary = !metrics
    ? t("측정 중")
    : others > 0
      ? t(`${others}개 확인 필요`, `${others} ${others === 1 ? "needs" : "need"} attention`)
      : t(`${running}/${services.length} 실행 중`, `${running}/${services.length} running`);
  return (
    <ConsoleCard
      title={t("필수 서비스 프로세스")}
      description={t("운영에 필요한 핵심 프로세스의 실행 상태와 cgroup 메모리를 보여줍니다.")}
      headerEnd={
        <p className={others > 0 ? "resources-live failed" : "resources-live"} role="status">
          {summary}
        </p>
      }
    >
      {metrics ? (
        <ConsoleTable
          label={t("필수 서비스 프로세스")}
          columns={[
            t("서비스"),
            t("역할", "Role"),
            t("상태"),
            { label: t("프로세스"), isNumber: true },
            { label: t("메모리"), isNumber: true },
          ]}
          empty=""
        >
          {services.map(({ key, status, processCount, memoryBytes }) => {
            // The order of the services is that of the metrics; this record only adds the texts.
            const [given, role] = names[key];
            // A plain string is a product's name and is shown as it is; an object holds a text to
            // translate.
            const name = typeof given === "string" ? given : t(given.text);
            // Share of the machine's whole memory in full percent, for the bar only: 512 MiB of 16
            // GiB is 3.125 and becomes 3. It is capped at 100, the bar's maximum. Unknown memory
            // gives 0, and the bar is then hidden from screen readers beside the dash.
            const share =
              memoryBytes === null
                ? 0
                : Math.round(Math.min(100, (memoryBytes / metrics.memory.totalBytes) * 100));
            return (
              <tr key={key}>
                <td>{name}</td>
                <td>{t(role)}</td>
                <td className="service-process-state" data-state={status}>
                  <span className="service-status-light" aria-hidden="true" /> {t(states[status])}
                </td>
                <td className="number">{processCount.toLocaleString()}</td>
                <td className="number service-process-memory">
                  {memoryBytes === null ? "—" : formatByteSize(memoryBytes)}
                  <progress
                    max={100}
                    value={share}
                    aria-label={`${name} ${t("메모리")}`}
                    aria-hidden={memoryBytes === null}
                  />
                </td>
              </tr>
            );
          })}
        </ConsoleTable>
      ) : (
        <p>{t("측정 중…")}</p>
      )}
    </ConsoleCard>
  );
}
