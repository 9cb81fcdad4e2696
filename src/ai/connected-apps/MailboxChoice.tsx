/*
 * Lets one of the linked mail accounts serve as a Gmail source for the AI search. The select and
 * the button share one value, `chosen`, and both are disabled while the card's connection action
 * is busy. A press runs through the card's `action`, which holds the text for a failure; it
 * connects first and then reloads the shared connection state.
 */
import { useState } from "react";
import { connectAiGmailMailbox, listAiConnectorAccounts } from "../../api/ai/connectors";
import { doOnce } from "../../api/unanswered";
import type { MailAccount } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Field } from "../../ui/Field";
import { loadConnectedApps } from "./connected-apps";
import { type CardAction, connectionPlace } from "./useCardAction";

interface MailboxChoiceProps {
  mailboxes: readonly MailAccount[];
  action: CardAction;
}

/** Lets the assistant read a mailbox that the person has linked already. */
export function MailboxChoice({ mailboxes, action }: MailboxChoiceProps) {
  const t = useTranslate();
  const core = useCore();
  const [picked, pick] = useState<string>();
  // A pick by hand wins; until then the first "ready" mailbox counts as chosen without being
  // stored, so it follows a changed list. If A needs attention and B is ready, the select starts
  // at B. With none ready the value is "", which shows the placeholder and disables the button.
  const chosen = picked ?? mailboxes.find(({ status }) => status === "ready")?.id ?? "";
  const use = () =>
    void action.run(connectionPlace, "메일함 연결을 사용하지 못했습니다.", async () => {
      await doOnce<unknown>(
        () => connectAiGmailMailbox(chosen),
        async () => (await listAiConnectorAccounts()).find((one) => one.mailboxAccountId === chosen),
      );
      // `loadConnectedApps` keeps a failed request in its own state instead of throwing, so a
      // failed reload is not reported as a failed connection.
      await loadConnectedApps(core);
    });
  return (
    <>
      <p className="ai-app-note">
        {t("기존 Gmail 인증을 사용합니다. AI 검색에 사용할 라벨과 기간은 다음 단계에서 선택하세요.")}
      </p>
      <Field label={t("AI에서 사용할 Gmail 계정")}>
        {(control) => (
          <select
            {...control}
            value={chosen}
            disabled={action.isBusy(connectionPlace)}
            onChange={(event) => pick(event.target.value)}
          >
            <option value="" disabled>
              {t("메일함 선택")}
            </option>
            {mailboxes.map(({ id, email, status }) => (
              <option key={id} value={id} disabled={status !== "ready"}>
                {status === "ready" ? email : `${email} · ${t("메일함 연결 확인 필요")}`}
              </option>
            ))}
          </select>
        )}
      </Field>
      <Button small icon="link" disabled={action.isBusy(connectionPlace) || chosen === ""} onClick={use}>
        {t("이 메일함을 AI 검색에 사용")}
      </Button>
    </>
  );
}
