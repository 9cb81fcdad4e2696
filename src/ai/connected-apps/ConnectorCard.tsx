/*
 * Draws the card of one connector and chooses its content by two flags. If it is not available, a
 * note says so. If it is available but not connected, there is a choice among the linked mailboxes
 * that belong to it, or a connect button if there are none. If it is both, the synced folders
 * follow. Connecting, disconnecting and these inner parts share one action, so they report in the
 * same card.
 */
import { deleteAiConnector, listAiConnectorAccounts, startAiConnectorOauth } from "../../api/ai/connectors";
import { removeOnce } from "../../api/unanswered";
import type { ExternalConnection } from "../../contracts/ai/connectors";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { leaveForConsent } from "../leave-for-consent";
import { connectorLabels } from "../sources/describe-source";
import { AppCard } from "./AppCard";
import { ConnectButton } from "./ConnectButton";
import { connectedApps, findConnection, loadConnectedApps, mailboxConnectors } from "./connected-apps";
import { MailboxChoice } from "./MailboxChoice";
import { SyncedFolders } from "./SyncedFolders";
import { connectionPlace, useCardAction } from "./useCardAction";

/** A drive or a mailbox that the assistant may search. */
export function ConnectorCard({ connection }: { connection: ExternalConnection }) {
  const t = useTranslate();
  const core = useCore();
  const action = useCardAction();
  // An account can be connected while its status is something else; that combination brings the
  // warning, with the folders still shown below it.
  const { connector, available, connected, email, status } = connection;
  const mailAccounts = useFeatureState(connectedApps, (state) => state.mailboxes);
  // A connector to which no mailbox provider is mapped gets an empty list here, and so the plain
  // connect button.
  const mailboxes = mailAccounts.filter(({ provider }) => mailboxConnectors[provider] === connector);
  const name = connectorLabels[connector];
  // Two mailboxes give the label, a dot, and both addresses parted by a comma. With none the text
  // ends in a bare dot, which is why the next line uses it only for a list that is not empty.
  const linked = [t("메일함 연결됨"), mailboxes.map((mailbox) => mailbox.email).join(", ")].join(" · ");
  const unconnected = mailboxes.length > 0 ? linked : t("연결되지 않음");
  const connect = () =>
    void action.run(connectionPlace, "외부 자료 연결을 시작하지 못했습니다.", () =>
      leaveForConsent(core, name, () => startAiConnectorOauth(connector)),
    );
  const disconnect = () => {
    // Names the indexed material too, since more is lost than the link to the account.
    const question = t(
      `${name} 연결과 동기화된 자료를 모두 삭제할까요?`,
      `Disconnect ${name} and delete everything indexed from it?`,
    );
    if (!confirm(question)) return;
    void action.run(connectionPlace, "외부 자료 연결을 해제하지 못했습니다.", async () => {
      // The second function asks for a fresh list and is true once the connector no longer counts
      // as connected. That allows the outcome to be judged without the answer to the deletion,
      // which the connection held in this card could not do.
      await removeOnce(
        () => deleteAiConnector(connector),
        async () => !findConnection(await listAiConnectorAccounts(), connector).connected,
      );
      // The card takes its connection from its parent, so it shows the change only after this
      // reload.
      await loadConnectedApps(core);
    });
  };
  return (
    <AppCard
      name={name}
      account={connected ? (email ?? "") : unconnected}
      action={action}
      onDisconnect={connected ? disconnect : undefined}
    >
      {connected && connector === "google_drive" && (
        <p className="ai-app-note">
          {t(
            "AI 질문에서 Google Drive를 선택하면 현재 자료를 조회합니다. 아래 폴더 동기화는 검색 색인을 미리 준비하는 추가 설정입니다.",
          )}
        </p>
      )}
      {!available && (
        <p className="ai-app-note">
          {t(
            `관리자가 ${name} 연결 정보를 먼저 설정해야 합니다.`,
            `An administrator must set up ${name} first.`,
          )}
        </p>
      )}
      {available && !connected && mailboxes.length > 0 && (
        <MailboxChoice mailboxes={mailboxes} action={action} />
      )}
      {available && !connected && mailboxes.length === 0 && (
        <ConnectButton name={name} busy={action.isBusy(connectionPlace)} onConnect={connect} />
      )}
      {available && connected && status !== "connected" && (
        <Callout kind="warning">{t("연결 상태를 확인해 주세요. 자료 동기화가 중단되어 있습니다.")}</Callout>
      )}
      {available && connected && <SyncedFolders connection={connection} action={action} />}
    </AppCard>
  );
}
