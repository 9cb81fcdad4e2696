/*
 * Lists the connected accounts that an answer may search, each with a box to switch it on or off.
 * Accounts, failure and switched-off connectors come from the shared connectedSources state; this
 * component loads nothing itself, and a toggle goes back to that state through toggleSource.
 */
import type { ExternalConnection } from "../../contracts/ai/connectors";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import type { Translate } from "../../language/translate";
import { useTranslate } from "../../language/useTranslate";
import { numberFormat } from "../../lib/format";
import { Callout } from "../../ui/Callout";
import { CheckRow } from "../../ui/CheckRow";
import { connectorLabels } from "../sources/describe-source";
import { connectedSources, isUsable, toggleSource } from "./connected-sources";

/** Drives and mailboxes outside of the conversations, in which an answer may look. */
export function ExternalSources({ isBusy }: { isBusy: boolean }) {
  const t = useTranslate();
  const core = useCore();
  // Undefined means that the accounts aren't known yet, which shows the waiting line. An empty
  // list means that there are none, which shows the hint to connect one, unless loading has
  // failed.
  const accounts = useFeatureState(connectedSources, (state) => state.accounts);
  const hasFailed = useFeatureState(connectedSources, (state) => state.accountsFailed);
  // Holds the exceptions: a usable account whose connector isn't in this list shows as checked.
  const switchedOff = useFeatureState(connectedSources, (state) => state.switchedOff);
  // Accounts that can't be used are left out altogether, so a list with nothing but those leads to
  // the same hint as an empty one.
  const usable = accounts?.filter(isUsable) ?? [];
  return (
    <fieldset>
      <legend>{t("연결된 외부 자료")}</legend>
      <p className="ai-settings-note">
        {t(
          "아래에서 직접 켠 자료만 검색합니다. 현재 접근 가능한 관련 부분만 관리자가 설정한 AI 제공자로 전송됩니다.",
        )}
      </p>
      {accounts === undefined && <p role="status">{t("자료 연결 확인 중…")}</p>}
      {usable.map((account) => (
        <CheckRow
          key={account.connector}
          title={connectorLabels[account.connector]}
          detail={`${account.email ?? t("연결된 계정")} · ${describeExtent(account, t)}`}
          checked={!switchedOff.includes(account.connector)}
          disabled={isBusy}
          onToggle={() => toggleSource(core, account.connector)}
        />
      ))}
      {accounts !== undefined && usable.length === 0 && !hasFailed && (
        <p className="ai-settings-note">{t("먼저 자료 탭에서 Drive 또는 메일 범위를 연결하세요.")}</p>
      )}
      {hasFailed && <Callout kind="danger">{t("연결된 외부 자료를 불러오지 못했습니다.")}</Callout>}
    </fieldset>
  );
}

function describeExtent({ rootCount, documentCount }: ExternalConnection, t: Translate): string {
  // Without roots the count says nothing of use, so this text wins whatever documentCount is: the
  // sources are looked up when the question is asked.
  if (rootCount === 0) return t("질문 시 원문 조회");
  const count = numberFormat("ko").format(documentCount);
  return t(`${count}개 자료 동기화`, countOf(documentCount, "indexed item"));
}
