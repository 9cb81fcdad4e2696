/*
 * Shows which people have connected accounts and lets an administrator end a connection. The list
 * and its search belong to the parent, which passes them in as a useAnswer result with a count and
 * a callback; this component reads, reloads and updates that shared answer. Disconnecting asks for
 * confirmation, removes the connection through useConsoleAction, and then takes it out of the
 * loaded list without waiting for a new one. Messages about the removal stand above the table,
 * apart from failures to load the list.
 */
import { deleteAdminAiConnectorAccount, listAdminAiConnectorAccounts } from "../../../api/console/connectors";
import { removeOnce } from "../../../api/unanswered";
import type { ConnectorService } from "../../../contracts/ai/connectors";
import { type ConnectorAccountList, maxAccountSearchLength } from "../../../contracts/console/connectors";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { LoadState } from "../../../ui/LoadState";
import type { useAnswer } from "../../../ui/useAnswer";
import { ClosableCallout } from "../../frame/ClosableCallout";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleSearch } from "../../frame/ConsoleSearch";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { MailAddress } from "../../frame/MailAddress";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { connectorNames } from "./connector-names";

/**
 * Taken from the list's own contract so that the two cannot drift apart. The rows are keyed by
 * user and provider, so one person may have several of them.
 */
type Account = ConnectorAccountList["accounts"][number];

interface ConnectorAccountsProps {
  list: ReturnType<typeof useAnswer<Account[]>>;
  /** So many accounts belong to what was searched for. */
  found: number | undefined;
  onSearch: (text: string) => void;
}

/** Which people have connected an account of theirs, and the way to end that. */
export function ConnectorAccounts({ list, found, onSearch }: ConnectorAccountsProps) {
  const t = useTranslate();
  // The button for refreshing offered with a failure should bring the list up to date, so the
  // action gets the same reload as the search and the load state.
  const { run, busy, isBusy, report, dismiss, error, success } = useConsoleAction({ refresh: list.reload });

  // Ends one service of one person and leaves that person's other services connected.
  async function disconnect(
    { userId, displayName, email }: Account,
    connector: ConnectorService,
  ): Promise<void> {
    const name = connectorNames[connector];
    // The Korean sentence contains names, so it cannot be looked up as a fixed text; the English
    // one is passed beside it.
    const question = t(
      `${displayName} 사용자의 ${name} 연결을 해제할까요?`,
      `Disconnect ${displayName}'s ${name} account?`,
    );
    if (!confirm(question)) return;
    const isDone = await run(
      async () => {
        // Takes two functions: the removal, and a check that tells whether the connection is
        // already gone. The check is there for a removal whose answer never arrived, so that a
        // finished one need not be reported as a failure.
        await removeOnce(
          () => deleteAdminAiConnectorAccount(userId, connector),
          async () => {
            // Searching by email keeps the answer small, but it may hold other people too, so the
            // next line compares the user id. The connection counts as gone when no row has both
            // this user and this connector, which includes an empty answer.
            const accounts = await listAdminAiConnectorAccounts(email);
            return !accounts.some((one) => one.userId === userId && one.connectors.includes(connector));
          },
        );
        report(t("사용자 연결을 해제했습니다."));
      },
      { of: `${displayName} · ${name}`, showsMessage: true, otherwise: "사용자 연결을 해제하지 못했습니다." },
      `${userId} ${connector}`,
    );
    // After a failure the loaded list stays untouched, and the row keeps its button for another
    // try.
    if (!isDone) return;
    // Removes the connector from this user's rows and then drops rows left with none. A row with
    // two connectors keeps the other one, while a row with one disappears. Without the last filter
    // a person would remain in the table with no button beside the name.
    list.update((accounts) =>
      accounts
        .map((account) =>
          account.userId === userId
            ? { ...account, connectors: account.connectors.filter((other) => other !== connector) }
            : account,
        )
        .filter(({ connectors }) => connectors.length > 0),
    );
  }

  return (
    <ConsoleCard
      title={t("사용자 연결 현황")}
      description={t("최근 연결 100개를 표시하며 이름 또는 이메일로 검색할 수 있습니다.")}
    >
      <ConsoleSearch
        label={t("사용자 이름 또는 이메일")}
        maxLength={maxAccountSearchLength}
        found={found}
        onSearch={onSearch}
        onAgain={list.reload}
      />
      {(error || success) && (
        <div className="console-card-message">
          {error && (
            <ClosableCallout kind="danger" onClose={dismiss}>
              {error}
            </ClosableCallout>
          )}
          {success && <Callout kind="success">{success}</Callout>}
        </div>
      )}
      <LoadState
        data={list.answer}
        error={
          list.failure && describeRefusal(list.failure.error, t("캘린더 연결 설정을 불러오지 못했습니다."))
        }
        onRetry={list.reload}
        loading={t("불러오는 중…")}
      >
        {(accounts) => (
          <ConsoleTable
            label={t("사용자 연결 현황")}
            columns={[t("사용자"), t("서비스"), t("연결")]}
            empty={t("연결된 사용자 계정이 없습니다.")}
          >
            {accounts.map((account) => (
              <tr key={`${account.userId} ${account.provider}`}>
                <td>
                  {account.displayName}
                  <small>
                    <MailAddress>{account.email}</MailAddress>
                  </small>
                </td>
                <td>{account.provider === "google" ? "Google" : "Microsoft"}</td>
                <td>
                  <div className="console-buttons">
                    {account.connectors.map((connector) => (
                      <Button
                        key={connector}
                        small
                        aria-label={`${account.displayName} · ${connectorNames[connector]} · ${t("해제")}`}
                        disabled={busy}
                        onClick={() => void disconnect(account, connector)}
                      >
                        {connectorNames[connector]} ·{" "}
                        {t(isBusy(`${account.userId} ${connector}`) ? "해제 중…" : "해제")}
                      </Button>
                    ))}
                  </div>
                </td>
              </tr>
            ))}
          </ConsoleTable>
        )}
      </LoadState>
    </ConsoleCard>
  );
}
