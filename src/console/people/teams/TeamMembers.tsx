/*
 * Shows one team's members as a searchable, paged table, from which roles are changed, people
 * removed or added, and the signed-in administrator can join. Requests for a single member go
 * through `change`, which runs them under a busy key and, on failure, reads the list and the own
 * account anew. What succeeds is written straight into the loaded rows, without another read of
 * the list. The parent hears of a changed size as a difference. Whatever touches the signed-in
 * account also reloads `self`, on which the join button depends.
 */
import { useState } from "react";
import {
  addAdminTeamMember,
  listAdminTeamMembers,
  removeAdminTeamMember,
  updateAdminTeamMember,
} from "../../../api/console/teams";
import { doOnce, removeOnce } from "../../../api/unanswered";
import type { AdminTeam, AdminTeamMember } from "../../../contracts/console/teams";
import type { WorkspaceRole } from "../../../contracts/people";
import { useCore } from "../../../core/context";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { uniqueBy } from "../../../lib/unique-by";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { LoadFailure } from "../../../ui/LoadFailure";
import { MoreRows } from "../../../ui/MoreRows";
import { SearchField } from "../../../ui/SearchField";
import { usePagedList } from "../../../ui/usePagedList";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import { type FailureTexts, formatConsoleDateTime } from "../../frame/console-texts";
import { MailAddress } from "../../frame/MailAddress";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { useEarlierChanges } from "../../frame/useEarlierChanges";
import { useSettled } from "../../frame/useSettled";
import { TeamRoleSelect } from "../users/TeamRoleSelect";
import { AddTeamMembersDialog } from "./AddTeamMembersDialog";
import type { OwnAccount } from "./useOwnAccount";

interface TeamMembersProps {
  team: AdminTeam;
  /**
   * The signed-in person's account with its memberships. It decides what the join button offers,
   * so it has to be reloaded when this team's record of that person changes.
   */
  self: OwnAccount;
  action: ConsoleAction;
  /**
   * Takes differences, not totals: removing an active member gives -1 and -1, any other -1 and 0.
   */
  onCountChange: (members: number, active: number) => void;
}

/** Who is in a team, and the ways in and out. */
export function TeamMembers({ team, self, action: { run, busy, isBusy }, onCountChange }: TeamMembersProps) {
  const t = useTranslate();
  const language = useLanguage();
  const teamId = team.organization.id;
  const [text, setText] = useState("");
  /** The dialog that is open. Whoever has left one while it still adds people may have opened the next. */
  const [adding, setAdding] = useState<symbol>();
  // Trimmed first, so that a space typed after a name gives the same query and thus the same list
  // key.
  const query = useSettled(text.trim(), 200);
  const list = usePagedList(`${teamId} ${query}`, async (cursor) => {
    // Without a cursor the spread adds nothing, so the first page is asked for with no cursor
    // field at all.
    const options = { query, limit: 100, ...(cursor && { cursor }) };
    const { members, nextCursor } = await listAdminTeamMembers(teamId, options);
    return { rows: members, nextCursor };
  });
  useEarlierChanges(busy, list.refresh);
  // Whoever was just added stands first, and comes once more with the page on which the server lists them.
  const members = uniqueBy(list.rows, ({ id }) => id);

  const { accountKey } = useCore();
  // Undefined while the account is unread, when it was not found, and when it is not in this team.
  // `join` takes undefined for not being a member, which is why its button is disabled while
  // `self` is pending.
  const own = self.answer?.memberships.find(({ organization }) => organization.id === teamId);

  const take = (added: readonly AdminTeamMember[]) => {
    list.updateRows((rows) => [...added, ...rows]);
    // Three added, two of them active, are reported as 3 and 2.
    onCountChange(added.length, added.filter(({ status }) => status === "active").length);
    if (added.some((member) => member.accountId === accountKey)) self.reload();
  };
  // Swaps one row in its place, and changes nothing if that id is not loaded. No count is
  // reported, as the requests that end here ask only for another role.
  const replace = (changed: AdminTeamMember) => {
    list.updateRows((rows) => rows.map((member) => (member.id === changed.id ? changed : member)));
    if (changed.accountId === accountKey) self.reload();
  };

  // The action comes from the parent, so the team id keeps the "join" key of one team apart from
  // that of another.
  const keyOf = (member: string) => `${teamId} ${member}`;
  /** What failed may have been done all the same, or somebody else was first: the list is read anew. */
  const change = async (
    member: string,
    request: () => Promise<unknown>,
    texts: FailureTexts,
  ): Promise<void> => {
    // A truthy result means that the request went through, and it has then updated the rows
    // itself.
    if (await run(request, texts, keyOf(member))) return;
    list.refresh();
    self.reload();
  };

  // The name only narrows the search; the id picks the person, since members may share a name.
  // Undefined means that the search did not return them.
  const findNewest = async ({ id, displayName }: AdminTeamMember) => {
    const { members: found } = await listAdminTeamMembers(teamId, { query: displayName, limit: 100 });
    return found.find((one) => one.id === id);
  };

  const changeRole = (member: AdminTeamMember, role: WorkspaceRole) =>
    void change(
      member.id,
      async () => {
        // Tells `doOnce` whether the role has already been set: only a record with the wanted role
        // counts, and one that still has the old role gives undefined.
        const findDone = async () => {
          const newest = await findNewest(member);
          return newest?.role === role ? newest : undefined;
        };
        replace(await doOnce(() => updateAdminTeamMember(teamId, member.id, { role }), findDone));
      },
      {
        of: `${team.organization.name} · ${member.displayName}`,
        codes: { SYSTEM_ADMIN_REQUIRED: "각 팀에는 최소 한 명의 활성 슈퍼 관리자가 필요합니다." },
        otherwise: "팀 구성원 설정을 변경하지 못했습니다.",
      },
    );

  const remove = (member: AdminTeamMember) => {
    const warning = t(
      "이 사용자를 팀에서 제거하면 해당 팀의 채널과 대화에 더 이상 접근할 수 없습니다. 계속할까요?",
    );
    // Two of a team may have the same name.
    const whom = [team.organization.name, member.displayName, member.email].filter(Boolean).join(" · ");
    if (!confirm(`${whom}\n\n${warning}`)) return;
    void change(
      member.id,
      async () => {
        await removeOnce(
          () => removeAdminTeamMember(teamId, member.id),
          async () => (await findNewest(member)) === undefined,
        );
        // Reached only if the removal did not throw. Otherwise the failure goes to `run`, and the
        // row and the count are left alone here.
        list.updateRows((rows) => rows.filter(({ id }) => id !== member.id));
        onCountChange(-1, member.status === "active" ? -1 : 0);
        if (member.accountId === accountKey) self.reload();
      },
      {
        of: `${team.organization.name} · ${member.displayName}`,
        codes: {
          SYSTEM_ADMIN_REQUIRED:
            "마지막 슈퍼 관리자는 팀에서 제거할 수 없습니다. 다른 슈퍼 관리자를 먼저 지정해 주세요.",
        },
        otherwise: "사용자를 팀에서 제거하지 못했습니다.",
      },
    );
  };

  // Makes the signed-in account a super administrator of the team, by adding it if it is not a
  // member and by promoting its membership if it is.
  const join = () =>
    void change(
      "join",
      async () => {
        // Serves both ways in: it matches the account and the role, and needs no member id, which
        // somebody who is not yet in the team does not have.
        const findDone = async () => {
          const { members: found } = await listAdminTeamMembers(teamId, { query: self.answer?.email ?? "" });
          return found.find(({ accountId, role }) => accountId === accountKey && role === "system_admin");
        };
        const add = () => addAdminTeamMember(teamId, accountKey, "system_admin");
        if (!own) return take([await doOnce(add, findDone)]);
        // A membership's `userId` stands where a listed member's `id` does in the other calls:
        // both name the person within this team.
        const promote = () => updateAdminTeamMember(teamId, own.userId, { role: "system_admin" });
        replace(await doOnce(promote, findDone));
      },
      {
        of: team.organization.name,
        codes: {
          TEAM_MEMBER_EXISTS: "이미 이 팀에 참여 중입니다. 사용자 목록에서 권한을 확인해 주세요.",
          TEAM_MEMBER_LIMIT_REACHED: "팀 사용자 상한에 도달했습니다.",
        },
        otherwise: "선택한 팀에 참여하지 못했습니다.",
      },
    );
  const isSuperAdmin = own?.role === "system_admin";

  // A closing dialog clears `adding` only if that still holds the symbol it was rendered with, so
  // one that finishes late does not close the next. The search field gets no count until rows have
  // arrived, which keeps "none found" apart from "not loaded yet".
  return (
    <ConsoleCard
      title={t("팀 사용자")}
      description={t("이 팀의 사용자 소속과 팀 권한을 관리합니다.")}
      headerEnd={
        <div className="team-detail-logo">
          <ActionButton
            icon="person-plus"
            busy={isBusy(keyOf("join"))}
            busyLabel={t("참여 처리 중…")}
            disabled={self.isPending || isSuperAdmin}
            onClick={join}
          >
            {t(
              self.isPending
                ? "참여 상태 확인 중…"
                : isSuperAdmin
                  ? "슈퍼 관리자로 참여 중"
                  : own
                    ? "슈퍼 관리자로 권한 변경"
                    : "슈퍼 관리자로 참여",
            )}
          </ActionButton>
          <Button kind="primary" onClick={() => setAdding(Symbol())}>
            {t("사용자 추가")}
          </Button>
        </div>
      }
    >
      <SearchField
        label={t("현재 팀 사용자 검색")}
        value={text}
        onChange={setText}
        found={list.rows && members.length}
        hasMore={list.nextCursor !== undefined}
      />
      <LoadFailure of={list}>{t("팀 구성원을 불러오지 못했습니다.")}</LoadFailure>
      <ConsoleTable
        label={t("팀 사용자")}
        columns={[t("사용자"), t("최근 활동"), t("팀 권한"), t("액션")]}
        empty={
          list.failure ? "" : t(list.loading || !list.rows ? "팀 구성원을 불러오는 중…" : "검색 결과 없음")
        }
      >
        {members.map((member) => (
          <tr key={member.id}>
            <td>
              {member.displayName}
              <small>
                <MailAddress>{member.email}</MailAddress>
              </small>
            </td>
            <td className="team-member-time">{formatConsoleDateTime(t, member.lastActiveAt, language)}</td>
            <td>
              <TeamRoleSelect
                label={`${member.displayName} ${t("팀 권한")}`}
                value={member.role}
                disabled={isBusy(keyOf(member.id))}
                onChange={(role) => changeRole(member, role)}
              />
            </td>
            <td>
              <ActionButton
                small
                kind="danger"
                aria-label={`${member.displayName} · ${t("팀에서 제거")}`}
                busy={isBusy(keyOf(member.id))}
                busyLabel={t("제거 중…")}
                onClick={() => remove(member)}
              >
                {t("팀에서 제거")}
              </ActionButton>
            </td>
          </tr>
        ))}
      </ConsoleTable>
      <MoreRows of={list} label={t("사용자 더 보기")} />
      {adding && (
        <AddTeamMembersDialog
          team={team}
          onAdded={take}
          onOutdated={list.refresh}
          onClose={() => setAdding((now) => (now === adding ? undefined : now))}
        />
      )}
    </ConsoleCard>
  );
}
