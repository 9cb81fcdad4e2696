/*
 * Keeps the list of connected accounts fresh and draws a card for each calendar and connector in
 * the two label tables, whether connected or not. Polling and the retry button call the same
 * loader as the cards do after a change, and what it finds is read from the shared connectedApps
 * state.
 */
import "./ConnectedApps.css";
import { useEffect } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { keysOf } from "../../lib/keys-of";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { Loading } from "../../ui/Loading";
import { usePolling } from "../../ui/usePolling";
import { connectorLabels } from "../sources/describe-source";
import { CalendarCard, calendarNames } from "./CalendarCard";
import { ConnectorCard } from "./ConnectorCard";
import { connectedApps, findConnection, loadConnectedApps } from "./connected-apps";

/** The accounts outside that the assistant may read. */
export function ConnectedApps() {
  const t = useTranslate();
  const core = useCore();
  const known = useFeatureState(connectedApps, (state) => state.known);
  const error = useFeatureState(connectedApps, (state) => state.error);
  usePolling(() => loadConnectedApps(core));
  // The effect does nothing on mount but return its cleanup, so the bump comes when the list is
  // left or core changes.
  useEffect(() => () => core.guards.bump("connected apps"), [core]);
  const retry = () => {
    // Cleared before the request, so the callout goes at once; if nothing is known yet, the
    // loading text takes its place.
    connectedApps.patch(core, { error: undefined });
    void loadConnectedApps(core);
  };
  const failure = error && (
    <Callout kind="danger" onRetry={retry}>
      {error}
    </Callout>
  );
  // Without data a failure fills the whole place. Once there is data, a later failure stands
  // beneath the cards, which go on showing what was known.
  if (!known) return failure || <Loading text={t("외부 자료 연결을 확인하는 중…")} />;

  const { connections, calendars } = known;
  return (
    <div className="ai-apps">
      <div className="ai-apps-introduction">
        <Icon name="file" size={16} />
        <div>
          <h3>{t("연결된 앱")}</h3>
          <p>
            {t(
              "연결한 캘린더·개인 메일·Google Drive를 AI 질문에 활용합니다. Google Drive는 질문에 맞는 원문을 조회하며, 폴더 동기화는 추가로 설정할 수 있습니다.",
            )}
          </p>
        </div>
      </div>
      {keysOf(calendarNames).map((provider) => (
        <CalendarCard
          key={provider}
          provider={provider}
          isAvailable={calendars.availableProviders.includes(provider)}
          connection={calendars.connections.find((one) => one.provider === provider)}
        />
      ))}
      {keysOf(connectorLabels).map((connector) => (
        <ConnectorCard key={connector} connection={findConnection(connections, connector)} />
      ))}
      {failure}
    </div>
  );
}
