/*
 * Shows administrators the settings for connecting outside services, and the accounts that people
 * have connected. Two separate requests feed it: the installations become one card each, and the
 * accounts go to the list below, which hands its search text back through setQuery. A saved card
 * changes the installations in place, whereas the accounts are fetched again, because the saved
 * answer says nothing about them.
 */
import "./ExternalConnectorsPage.css";
import { useState } from "react";
import { listAdminAiCalendarConnectors, listAdminAiConnectorAccounts } from "../../../api/console/connectors";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { Callout } from "../../../ui/Callout";
import { LoadState } from "../../../ui/LoadState";
import { useAnswer } from "../../../ui/useAnswer";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { ConnectorAccounts } from "./ConnectorAccounts";
import { ConnectorInstallationCard } from "./ConnectorInstallationCard";

/** Which services of Google and Microsoft people may connect with accounts of their own. */
export function ExternalConnectorsPage() {
  const t = useTranslate();
  const list = useAnswer("installations", listAdminAiCalendarConnectors);
  // Empty means no search: the accounts are then asked for with "" and the list gets undefined
  // instead of a number for `found`.
  const [query, setQuery] = useState("");
  // The search text is part of the key, so "accounts kim" and "accounts lee" count as different
  // questions.
  const accounts = useAnswer(`accounts ${query}`, () => listAdminAiConnectorAccounts(query));
  // The account list stands outside LoadState, so it is rendered even while the installations are
  // loading or have failed.
  return (
    <SystemConsolePageFrame
      wide
      section="external-connectors"
      description={t("사용자가 개인 계정으로 연결할 수 있는 Google·Microsoft 서비스를 관리합니다.")}
    >
      <Callout kind="info">
        <strong>{t("OAuth 애플리케이션 및 서비스 정책")}</strong>
        <p>
          {t("OAuth 앱은 서버에 한 번 등록하고, 각 사용자는 AI 패널에서 자신의 계정을 직접 연결합니다.")}{" "}
          {t(
            "기능별로 필요한 읽기 전용 권한만 요청하며 토큰은 서버에 암호화해 저장합니다. 서비스를 끄면 해당 연결과 파생 색인은 즉시 폐기되며, 다시 켠 뒤 사용자가 재연결해야 합니다.",
          )}
        </p>
      </Callout>
      <LoadState
        data={list.answer}
        error={
          list.failure && describeRefusal(list.failure.error, t("캘린더 연결 설정을 불러오지 못했습니다."))
        }
        onRetry={list.reload}
        loading={t("불러오는 중…")}
      >
        {(installations) => (
          <div className="connector-cards">
            {installations.map((installation) => (
              <ConnectorInstallationCard
                key={installation.provider}
                installation={installation}
                onSaved={(saved) => {
                  // Swaps in the saved installation by provider and keeps the order of the cards;
                  // a provider that is not in the list would not be added.
                  list.update((all) => all.map((one) => (one.provider === saved.provider ? saved : one)));
                  // Whatever was switched off is disconnected now.
                  accounts.reload();
                }}
              />
            ))}
          </div>
        )}
      </LoadState>
      <ConnectorAccounts
        list={accounts}
        found={query ? accounts.answer?.length : undefined}
        onSearch={setQuery}
      />
    </SystemConsolePageFrame>
  );
}
