/*
 * Draws the card of one calendar provider and offers to connect or disconnect it. Both go through
 * the card's action, which gets the message to show on failure along with the work. The connection
 * comes in as a prop from the shared state, so after a removal the card changes by reloading that
 * state, not by setting anything here.
 */
import { authorizeAiCalendar } from "../../api/ai/calendar";
import type { CalendarConnection } from "../../contracts/ai/calendar";
import type { CloudProvider } from "../../contracts/ai/connectors";
import { useCore } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { leaveForConsent } from "../leave-for-consent";
import { removeCalendar } from "../today/calendar/connections";
import { AppCard } from "./AppCard";
import { ConnectButton } from "./ConnectButton";
import { loadConnectedApps } from "./connected-apps";
import { connectionPlace, useCardAction } from "./useCardAction";

/**
 * ConnectedApps goes through these keys, so an entry here brings a card, in this order.
 */
export const calendarNames = { google: "Google Calendar", microsoft: "Outlook Calendar" } as const;

function describeAccess({ status, writeEnabled }: CalendarConnection): KnownText {
  // Checked before the access, so a connection with writeEnabled true but another status still
  // gets the request to verify it.
  if (status !== "connected") {
    return "캘린더 인증을 다시 확인해 주세요. 연결 정보가 최신이 아닐 수 있습니다.";
  }
  return writeEnabled ? "일정 읽기·쓰기가 허용되어 있습니다." : "일정 읽기 전용으로 연결되어 있습니다.";
}

interface CalendarCardProps {
  provider: CloudProvider;
  /** An administrator allows it. */
  isAvailable: boolean;
  /**
   * Undefined while nothing is connected, which also takes away the disconnect button. That button
   * does not depend on isAvailable, so a connection can still be removed once the provider is no
   * longer allowed.
   */
  connection: CalendarConnection | undefined;
}

export function CalendarCard({ provider, isAvailable, connection }: CalendarCardProps) {
  const t = useTranslate();
  const core = useCore();
  const action = useCardAction();
  const name = calendarNames[provider];
  // The request is passed as a function, so leaveForConsent decides when it starts.
  const connect = () =>
    void action.run(connectionPlace, "캘린더 연결을 시작하지 못했습니다.", () =>
      leaveForConsent(core, name, () => authorizeAiCalendar(provider)),
    );
  const disconnect = () => {
    if (!confirm(t(`${name} 연결을 해제할까요?`, `Disconnect ${name}?`))) return;
    void action.run(connectionPlace, "캘린더 연결을 해제하지 못했습니다.", async () => {
      await removeCalendar(provider);
      // Skipped if the removal throws, as the action then has a failure to report instead.
      await loadConnectedApps(core);
    });
  };
  return (
    <AppCard
      name={name}
      account={connection ? (connection.email ?? "") : t("연결되지 않음")}
      action={action}
      onDisconnect={connection && disconnect}
    >
      {!isAvailable && (
        <p className="ai-app-note">
          {t(`관리자가 ${name} 연결을 허용해야 합니다.`, `An administrator must allow ${name}.`)}
        </p>
      )}
      {isAvailable && connection && <p className="ai-app-note">{t(describeAccess(connection))}</p>}
      {isAvailable && !connection && (
        <ConnectButton name={name} busy={action.isBusy(connectionPlace)} onConnect={connect} />
      )}
    </AppCard>
  );
}
