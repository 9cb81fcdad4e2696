/*
 * Lets an administrator end the login sessions of one account and then shows the outcome in place
 * of the button. The request goes through `doOnce`, whose result is either a count or the word
 * "all"; that one value decides both whether the button is still there and which sentence replaces
 * it.
 */
import { useState } from "react";
import { revokeAdminUserSessions } from "../../../api/console/users";
import { doOnce } from "../../../api/unanswered";
import type { AdminAccount } from "../../../contracts/console/users";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { Icon } from "../../../ui/Icon";
import type { ConsoleAction } from "../../frame/useConsoleAction";

interface UserSessionsProps {
  user: AdminAccount;
  action: ConsoleAction;
}

export function UserSessions({ user: { accountId, displayName }, action: { run, busy } }: UserSessionsProps) {
  const t = useTranslate();
  // Undefined means nothing has been ended yet. A count of 0 is a result too, so the markup tests
  // for undefined and not for falsiness.
  const [ended, setEnded] = useState<number | "all">();
  const end = async () => {
    // Revokes again but reports "all", since a second count would leave out the sessions that the
    // first request had already ended.
    const endRest = async () => {
      await revokeAdminUserSessions(accountId);
      // How many the first request has ended went with its answer.
      return "all" as const;
    };
    setEnded(await doOnce<number | "all">(() => revokeAdminUserSessions(accountId), endRest));
  };
  return (
    <div className="users-sessions">
      <Icon name="monitor" size={28} />
      <h3>{t("모든 기기에서 로그아웃")}</h3>
      <p>{t("이 사용자의 브라우저와 데스크톱 앱 로그인 세션을 모두 즉시 종료합니다.")}</p>
      {ended === undefined ? (
        <ActionButton
          kind="danger"
          busy={busy}
          busyLabel={t("종료 중…")}
          onClick={() => void run(end, { of: displayName, otherwise: "로그인 세션을 종료하지 못했습니다." })}
        >
          {t("모든 세션 종료")}
        </ActionButton>
      ) : (
        <p role="status">
          {ended === "all"
            ? t("모든 세션을 종료했습니다.")
            : `${ended.toLocaleString()} ${t("개의 세션을 종료했습니다.")}`}
        </p>
      )}
    </div>
  );
}
