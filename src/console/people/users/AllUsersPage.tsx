/*
 * Lists all accounts in a searchable, paged table and carries out what a row's menu asks for:
 * switching an account on or off, mailing a password reset link, or opening the management dialog.
 * The loaded rows are the shared state. Actions and the dialog alter them through `change`, by
 * account id, and `refresh` puts a newly read record there as well. The dialog takes its account
 * from those rows, so an update shows in the table and the dialog at once. Requests run under the
 * account id as their key, which marks just that row as busy.
 */
import "./AllUsersPage.css";
import { useState } from "react";
import { listAdminUsers, resetAdminUserPassword, updateAdminUserStatus } from "../../../api/console/users";
import { doOnce } from "../../../api/unanswered";
import type { AccountMembership, AdminAccount } from "../../../contracts/console/users";
import { useTranslate } from "../../../language/useTranslate";
import { uniqueBy } from "../../../lib/unique-by";
import { LoadFailure } from "../../../ui/LoadFailure";
import { Loading } from "../../../ui/Loading";
import { MoreRows } from "../../../ui/MoreRows";
import { useFollowedList } from "../../../ui/useFollowedList";
import { ConsoleSearch } from "../../frame/ConsoleSearch";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { SystemConsolePageFrame } from "../../frame/SystemConsolePageFrame";
import { sendMailOnce } from "../../frame/send-mail-once";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { UserManagementDialog, type UserManagementMode } from "./UserManagementDialog";
import { UserRow } from "./UserRow";

/** Every account once, with all its teams. */
export function AllUsersPage() {
  const t = useTranslate();
  const [query, setQuery] = useState("");
  // Holds the record as it was when the dialog opened. Its id finds the current row, and the
  // record itself stands in only when that row is no longer loaded.
  const [managed, setManaged] = useState<{ user: AdminAccount; mode: UserManagementMode }>();
  const action = useConsoleAction();
  // The query is part of the key, since the rows and their cursor belong to one search.
  const list = useFollowedList(`users ${query}`, async (cursor) => {
    const { users, nextCursor } = await listAdminUsers({ query, limit: 100, ...(cursor && { cursor }) });
    return { rows: users, nextCursor };
  });
  // Pages may overlap when accounts are added between two reads; the account id keeps a person to
  // one row.
  const users = uniqueBy(list.rows, ({ accountId }) => accountId);
  // New accounts may push the one whose dialog is open off the loaded pages.
  const shown = users.find(({ accountId }) => accountId === managed?.user.accountId) ?? managed?.user;
  // Replaces the matching row and hands on the others as they are. If the account is not loaded,
  // nothing changes.
  const change = (accountId: string, update: (user: AdminAccount) => AdminAccount) =>
    list.updateRows((rows) => rows.map((user) => (user.accountId === accountId ? update(user) : user)));

  /** Puts the newest record of an account into the list, and hands it on. */
  const refresh = async ({ accountId, email }: AdminAccount) => {
    // The email narrows the search and the account id decides, as a search may also return others.
    // If the account is not among the results, the row stays and the caller gets undefined.
    const { users: found } = await listAdminUsers({ query: email, limit: 20 });
    const newest = found.find((user) => user.accountId === accountId);
    if (newest) change(accountId, () => newest);
    return newest;
  };

  const toggleStatus = (user: AdminAccount) => {
    const { accountId, displayName, email } = user;
    // Whatever is not active gets switched on, so "disabled" becomes "active" and only "active"
    // becomes "disabled".
    const wanted = user.status === "active" ? "disabled" : "active";
    const question = t("이 사용자를 비활성화하면 모든 팀 접근과 로그인 세션이 즉시 종료됩니다. 계속할까요?");
    // Only switching off asks first, because it ends the person's sessions and access; switching
    // on goes ahead at once.
    if (wanted === "disabled" && !confirm(`${displayName} · ${email}\n\n${question}`)) return;
    void action.run(
      async () => {
        // Typed by the status alone, because that is all the code below needs, whether it comes
        // from the update's answer or from the record that `refresh` found.
        const { status } = await doOnce<Pick<AdminAccount, "status">>(
          () => updateAdminUserStatus(accountId, wanted),
          async () => {
            const newest = await refresh(user);
            return newest?.status === wanted ? newest : undefined;
          },
        );
        // Builds on the row as it is now rather than on `user`, which may have been replaced while
        // the request ran. The memberships take the same status, so that the dialog does not show
        // a disabled account as active in its teams.
        change(accountId, (now) => ({
          ...now,
          status,
          memberships: now.memberships.map((membership) => ({ ...membership, status })),
        }));
      },
      {
        of: displayName,
        codes: {
          SYSTEM_ADMIN_SELF_PROTECTION: "현재 로그인한 자신의 계정은 비활성화할 수 없습니다.",
          SYSTEM_ADMIN_REQUIRED: "각 팀에는 활성 슈퍼 관리자가 최소 1명 필요합니다.",
        },
        otherwise: "사용자 상태를 변경하지 못했습니다.",
      },
      accountId,
    );
  };

  const resetPassword = ({ accountId, displayName, email }: AdminAccount) => {
    const question = t(
      `${displayName}님에게 30분 동안 한 번만 사용할 수 있는 비밀번호 재설정 링크를 ${email} 주소로 보낼까요?`,
      `Send ${displayName} a password reset link to ${email}? It works once, for 30 minutes.`,
    );
    if (!confirm(question)) return;
    void action.run(
      async () => {
        // `as const` keeps the kind as the literal "password_reset" instead of widening it to any
        // string.
        const mail = { kind: "password_reset", recipient: email } as const;
        await sendMailOnce(mail, () => resetAdminUserPassword(accountId));
        // Comes after the await, so success is reported only once `sendMailOnce` has finished
        // without throwing.
        action.report(
          t(
            `${displayName}님의 비밀번호 재설정 링크를 ${email} 주소로 전송했습니다.`,
            `The password reset link for ${displayName} was sent to ${email}.`,
          ),
        );
      },
      {
        of: displayName,
        codes: { LOCAL_ACCOUNT_REQUIRED: "로컬 계정만 비밀번호를 초기화할 수 있습니다." },
        prefixes: { SMTP_: "비밀번호 재설정 메일을 보내지 못했습니다. SMTP 설정을 확인해 주세요." },
        otherwise: "비밀번호를 초기화하지 못했습니다.",
      },
      accountId,
    );
  };

  // The table says "no results" only once rows have been read; before that its empty text is blank
  // and `Loading` speaks for the first page. The dialog callbacks work on the row as it is at that
  // moment, so that changes to two teams in a row do not undo each other.
  return (
    <SystemConsolePageFrame
      wide
      section="users"
      action={action}
      description={t("온보딩을 포함한 전체 계정을 중복 없이 확인하고 팀별 소속과 권한을 조회합니다.")}
      headerEnd={
        <div className="users-search">
          <ConsoleSearch
            label={t("전체 사용자 검색")}
            placeholder={t("이름 또는 이메일 검색")}
            onSearch={setQuery}
            onAgain={list.refresh}
          />
          <p role="status">
            {list.rows &&
              t(`${users.length.toLocaleString()}명 표시 중`, `${users.length.toLocaleString()} shown`)}
          </p>
        </div>
      }
    >
      <LoadFailure of={list}>{t("전체 사용자 목록을 불러오지 못했습니다.")}</LoadFailure>
      <ConsoleTable
        label={t("사용자")}
        columns={[
          t("사용자"),
          t("전체 상태"),
          t("멤버 가입일"),
          t("최초 로그인"),
          t("마지막 로그인"),
          t("최근 활동"),
          t("소속 팀 및 권한"),
          t("액션"),
        ]}
        empty={list.rows ? t("검색 결과 없음") : ""}
      >
        {users.map((user) => (
          <UserRow
            key={user.accountId}
            user={user}
            busy={action.isBusy(user.accountId)}
            onToggleStatus={toggleStatus}
            onResetPassword={resetPassword}
            onManage={(mode) => setManaged({ user, mode })}
          />
        ))}
      </ConsoleTable>
      {list.loading === "first" && <Loading text={t("전체 사용자 목록을 불러오는 중…")} />}
      <MoreRows of={list} label={t("사용자 더 보기")} />
      {shown && managed && (
        <UserManagementDialog
          user={shown}
          mode={managed.mode}
          refresh={() => refresh(shown)}
          onMembershipChanged={(membership) =>
            change(shown.accountId, (user) => ({
              ...user,
              memberships: putMembership(user.memberships, membership),
            }))
          }
          onMembershipRemoved={(userId) =>
            change(shown.accountId, (user) => ({
              ...user,
              memberships: user.memberships.filter((one) => one.userId !== userId),
            }))
          }
          onClose={() => setManaged(undefined)}
        />
      )}
    </SystemConsolePageFrame>
  );
}

/** In the place of an earlier one for the same team, or where its name belongs. */
function putMembership(
  memberships: readonly AccountMembership[],
  changed: AccountMembership,
): AccountMembership[] {
  // Teams are compared by organization id, not by `userId`, so a new membership in a team takes
  // the place of the old one.
  const isSame = ({ organization }: AccountMembership) => organization.id === changed.organization.id;
  // A known team keeps its position. A new one is added to a copy, so sorting leaves the array
  // that was passed in untouched: "Beta" joining "Alpha" and "Gamma" lands between them.
  if (memberships.some(isSame)) return memberships.map((one) => (isSame(one) ? changed : one));
  return [...memberships, changed].sort((one, other) =>
    one.organization.name.localeCompare(other.organization.name),
  );
}
