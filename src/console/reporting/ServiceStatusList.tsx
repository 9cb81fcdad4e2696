/*
 * Shows a fixed list of services with a light, a name and a state in words, each looked up in the
 * `status` passed in.
 */
import "./ServiceStatusList.css";
import type { AdminConsoleOverview } from "../../contracts/console/overview";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";

type Services = AdminConsoleOverview["services"];

/**
 * Sets the order on screen. The keys are checked against the contract, but a service added there
 * appears only once it is listed here.
 */
const services: readonly (readonly [keyof Services, KnownText])[] = [
  ["database", "데이터베이스"],
  ["directory", "디렉터리/SSO"],
  ["objectStorage", "파일 저장소"],
  ["realtime", "실시간 메시징"],
  ["loginProtection", "로그인 보호"],
  ["writeProtection", "쓰기 보호"],
  ["presence", "사용자 상태"],
];

/** How the services stand that the server depends on. */
export function ServiceStatusList({ status }: { status: Services }) {
  const t = useTranslate();
  // Typed by the directory's status, which includes "disabled"; the states of the other services
  // must be among these three for the lookup below to compile.
  const states: Record<Services["directory"], string> = {
    up: t("정상"),
    down: t("장애"),
    disabled: t("사용 안 함", "Disabled"),
  };
  return (
    <ul className="service-status">
      {services.map(([service, name]) => (
        <li key={service} data-state={status[service]}>
          <span className="service-status-light" aria-hidden="true" />
          <span>{t(name)}</span>
          <strong>{states[status[service]]}</strong>
        </li>
      ))}
    </ul>
  );
}
