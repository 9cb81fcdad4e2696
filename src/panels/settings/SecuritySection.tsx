/*
 * Shows the company account and the sessions of the person, and ends them singly or all but the
 * current one. useAnswer loads the list, and `end` is the common path for ending other sessions:
 * wait for the request, drop the rows, load again. The current session goes through signOut
 * instead. Errors from ending and from loading share one callout.
 */
import "./SecuritySection.css";
import { useState } from "react";
import { listSessions, revokeOtherSessions, revokeSession } from "../../api/session";
import { removeOnce } from "../../api/unanswered";
import type { Session } from "../../contracts/session";
import { useCore } from "../../core/context";
import { signOut } from "../../core/team/sign-out";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { Icon } from "../../ui/Icon";
import { LoadState } from "../../ui/LoadState";
import { Tag } from "../../ui/Tag";
import { useAction } from "../../ui/useAction";
import { useAnswer } from "../../ui/useAnswer";
import { SessionRow } from "./SessionRow";
import { SettingsGroup } from "./SettingsGroup";
import { SettingsHelp } from "./SettingsHelp";
import { SettingsPage } from "./SettingsPage";
import { useSettingsFields } from "./settings-fields";

/** Every device on which the person is signed in, and the way to sign it out. */
export function SecuritySection() {
  const t = useTranslate();
  const core = useCore();
  const { user } = useSettingsFields();
  const { answer: sessions, failure, update, reload } = useAnswer("sessions", listSessions);
  // Holds the untranslated text, which is translated on rendering and so follows a change of
  // language.
  const [endError, setEndError] = useState<KnownText>();
  // An error from ending comes before one from loading. The callout offers a retry only for
  // loading, since `reload` wouldn't repeat the ending. When loading failed and there is no list,
  // LoadState is left out, so no loading state stands beside the error.
  const error = endError ?? (failure && "로그인 세션을 불러오지 못했습니다.");

  /** Failures show under the list, whichever button they belong to, and reach whoever has left it by then. */
  const end = async (
    request: Promise<unknown>,
    isEnded: (session: Session) => boolean,
    otherwise: KnownText,
  ) => {
    // Takes away the message of an earlier attempt before this one is decided.
    setEndError(undefined);
    try {
      // The caller has already started the request, as it passes the promise and not a function.
      await request;
    } catch (failure) {
      setEndError(otherwise);
      // Thrown again so that the useAction behind the button learns of the failure too. It also
      // skips the steps below, so the rows stay.
      throw failure;
    }
    // Removes the ended rows at once: ending b in a, b, c leaves a and c. The reload then brings
    // the list as the server has it.
    update((all) => all.filter((session) => !isEnded(session)));
    reload();
    // The server may have room for the live connection of this one again.
    core.services.retryConnection();
  };
  // Everything but the current session counts as ended here, so the person's own row stays in the
  // list.
  const endOthers = useAction(
    () => end(revokeOtherSessions(), ({ current }) => !current, "다른 세션을 종료하지 못했습니다."),
    () => t("다른 세션을 종료하지 못했습니다."),
  );

  // Until the list is there, its length is undefined, which `join` turns into nothing, so the
  // title shows no number. For a single session, removeOnce gets the request and a check that
  // fetches the list again and is true when the id is no longer in it.
  return (
    <SettingsPage
      title={t("보안 및 세션")}
      description={t("사내 계정과 로그인된 모든 기기를 확인하고 종료합니다.")}
    >
      <div className="security-section-account">
        <Icon name="check" />
        <div>
          <strong>{t("사내 통합 인증 계정")}</strong>
          <p>{user.email}</p>
        </div>
        <Tag kind="success">{t("연결됨")}</Tag>
      </div>
      <SettingsGroup
        title={[t("활성 세션"), sessions?.length].join(" ")}
        end={
          sessions?.some(({ current }) => !current) && (
            <ActionButton
              small
              busy={endOthers.busy}
              busyLabel={t("다른 세션 모두 종료")}
              onClick={() => void endOthers.run()}
            >
              {t("다른 세션 모두 종료")}
            </ActionButton>
          )
        }
      >
        {(sessions || !error) && (
          <LoadState
            data={sessions}
            loading={t("세션을 확인하는 중…")}
            shape="people"
            empty={<p>{t("활성 세션이 없습니다.")}</p>}
          >
            {(listed) => (
              <ul className="security-section-sessions">
                {listed.map((session) => (
                  <SessionRow
                    key={session.id}
                    session={session}
                    onEnd={() =>
                      session.current
                        ? signOut(core)
                        : end(
                            removeOnce(
                              () => revokeSession(session.id),
                              async () => (await listSessions()).every(({ id }) => id !== session.id),
                            ),
                            ({ id }) => id === session.id,
                            "세션을 종료하지 못했습니다.",
                          )
                    }
                  />
                ))}
              </ul>
            )}
          </LoadState>
        )}
        {error && (
          <Callout kind="danger" onRetry={endError ? undefined : reload}>
            {t(error)}
          </Callout>
        )}
      </SettingsGroup>
      <SettingsHelp>{t("비밀번호와 다중 인증은 회사 LDAP/SSO에서 관리합니다.")}</SettingsHelp>
    </SettingsPage>
  );
}
