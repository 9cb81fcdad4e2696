/*
 * Lists the members of one group and lets them be added, given another role or removed. All three
 * go through change, which runs the request under a key for that person, puts the returned list
 * into the answer and reports it to the parent for its counts. Adding and changing a role first
 * read the newest list, because the same server call serves both and could otherwise undo what
 * somebody else has just done. If an action fails, the list is loaded again.
 */
import { type Dispatch, type SetStateAction, useState } from "react";
import {
  listAdminGroupMembers,
  removeAdminGroupMember,
  saveAdminGroupMember,
} from "../../../api/console/groups";
import { doOnce } from "../../../api/unanswered";
import type {
  AdminUserGroup,
  AdminUserGroupMember,
  AdminUserGroupMemberList,
  UserGroupRole,
} from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { LoadState } from "../../../ui/LoadState";
import { useAnswer } from "../../../ui/useAnswer";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleTable } from "../../frame/ConsoleTable";
import type { FailureTexts } from "../../frame/console-texts";
import { MailAddress } from "../../frame/MailAddress";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { useEarlierChanges } from "../../frame/useEarlierChanges";
import { AddGroupMember } from "./AddGroupMember";
import { GroupRoleSelect } from "./GroupRoleSelect";

interface GroupMembersProps {
  group: AdminUserGroup;
  /** Only system administrators may change the members of this group. */
  isLocked: boolean;
  action: ConsoleAction;
  search: readonly [string, Dispatch<SetStateAction<string>>];
  onChange: (members: readonly AdminUserGroupMember[]) => void;
}

export function GroupMembers({
  group,
  isLocked,
  action: { run, busy, isBusy, object },
  search,
  onChange,
}: GroupMembersProps) {
  const t = useTranslate();
  const { id: groupId, updatedAt, source, archivedAt } = group;
  // The key contains updatedAt as well as the id, so a newer version of the group is a different
  // question from the one already answered.
  const answer = useAnswer(`${groupId} ${updatedAt}`, () => listAdminGroupMembers(groupId));
  useEarlierChanges(busy, answer.reload);
  // Those of another group never show here: each has a component of its own.
  const members = answer.lastAnswer?.members;
  /** They stand first, the latest before the others, wherever the server lists them. */
  const [addedIds, setAddedIds] = useState<readonly string[]>([]);
  // Whoever was not added here ranks 0. With addedIds ["a", "b"], a ranks 1 and b ranks 2. If a is
  // removed and added again, the ids become ["a", "b", "a"] and a moves up to 3, which is why the
  // last index counts.
  const rankOf = ({ accountId }: AdminUserGroupMember) => addedIds.lastIndexOf(accountId) + 1;
  // Higher ranks come first, and the sort is stable, so members of rank 0 keep the server's order.
  // toSorted leaves the answer's own array untouched.
  const shown = members?.toSorted((one, other) => rankOf(other) - rankOf(one));
  // Any one of these blocks adding, role changes and removal: a limit this person may not touch,
  // membership that comes from LDAP, or an archived group.
  const isFixed = isLocked || source === "ldap" || archivedAt !== null;

  /** Whoever joins several groups joins each. */
  const keyOf = (accountId: string) => `${groupId} ${accountId}`;
  /** `wanted` is what the person is in the group then; nothing once they are out of it. */
  const change = async (
    accountId: string,
    wanted: UserGroupRole | undefined,
    request: () => Promise<AdminUserGroupMemberList>,
    failure: FailureTexts,
  ) => {
    const isDone = await run(
      async () => {
        // The second function tells from a fresh list whether the wish is already fulfilled. For a
        // removal, wanted is undefined, and so is the role of a member who is not found, so the
        // comparison holds exactly when the person is gone. For a role, the person must be there
        // with that very role.
        const list = await doOnce(request, async () => {
          const newest = await listAdminGroupMembers(groupId);
          const member = newest.members.find((one) => one.accountId === accountId);
          return member?.role === wanted ? newest : undefined;
        });
        // The whole list is replaced by what the server returned, so changes made elsewhere show
        // up along with this one.
        answer.update(() => list);
        // The parent derives its member and manager counts from this list, so it must be the
        // complete one.
        onChange(list.members);
      },
      failure,
      keyOf(accountId),
    );
    // Somebody else may have been first.
    if (!isDone) answer.reload();
    // Tells the add form whether the person was taken in; the role select and the remove button
    // ignore it.
    return isDone;
  };
  /** Saving a role takes in whoever is not in the group, such as somebody whom another administrator has just removed. */
  const saveRole = async (accountId: string, role: UserGroupRole) => {
    // Read anew instead of using the rendered members, which may still show somebody who has since
    // been removed.
    const { members: newest } = await listAdminGroupMembers(groupId);
    if (newest.some((one) => one.accountId === accountId))
      return saveAdminGroupMember(groupId, { accountId, role });
    // Throwing ends the run without success, so change reloads the list, as this message says.
    throw new Error(t("다른 곳에서 이미 삭제되어 목록을 새로 불러왔습니다."));
  };

  /** Adding saves a role, too, which would take away the one that another administrator has just given. */
  const add = async (accountId: string, role: UserGroupRole) => {
    // Asks the server because the rendered list may be older, or not loaded yet, and the
    // candidates are filtered by that list alone.
    const newest = await listAdminGroupMembers(groupId);
    const known = newest.members.find((one) => one.accountId === accountId);
    // Saving goes ahead for a newcomer, and for a member who already has this role, as it alters
    // nothing then. If somebody was made manager elsewhere and is added here as a member, nothing
    // is saved and they stay manager.
    if (!known || known.role === role) return saveAdminGroupMember(groupId, { accountId, role });
    // Whoever types the next name meanwhile has yet to read it.
    object(known.displayName, t("이미 그룹에 있는 사용자입니다. 구성원 목록에서 그룹 역할을 확인해 주세요."));
    // Returned instead of thrown, so change counts it as done: the table takes the newer list, and
    // the person moves to the top, where their actual role can be read.
    return newest;
  };

  return (
    <ConsoleCard
      title={t("그룹 구성원")}
      description={t("최대 256명 · 그룹 관리자는 구성원을 관리할 수 있는 역할입니다.")}
    >
      {isLocked && <p>{t("AI 한도가 설정된 그룹의 구성원은 슈퍼 관리자만 변경할 수 있습니다.")}</p>}
      <AddGroupMember
        groupId={groupId}
        members={members ?? []}
        search={search}
        disabled={isFixed}
        onMissed={object}
        onAdd={async ({ accountId, displayName }, role) => {
          const isDone = await change(accountId, role, () => add(accountId, role), {
            of: `${group.name} · ${displayName}`,
            codes: { USER_GROUP_MEMBER_LIMIT: "그룹에는 최대 256명까지 추가할 수 있습니다." },
            showsMessage: true,
            otherwise: "그룹 구성원을 추가하지 못했습니다.",
          });
          // Noted only after success. The same id may occur twice, since the ranking looks at its
          // last place.
          if (isDone) setAddedIds((ids) => [...ids, accountId]);
          return isDone;
        }}
      />
      <LoadState
        data={shown}
        error={answer.failure && t("그룹 구성원을 불러오지 못했습니다.")}
        onRetry={answer.reload}
        loading={t("불러오는 중…")}
      >
        {(rows) => (
          <ConsoleTable
            label={t("그룹 구성원")}
            columns={[t("사용자"), t("상태"), t("그룹 역할"), t("작업")]}
            empty={t("아직 구성원이 없습니다.")}
          >
            {rows.map(({ accountId, displayName, email, status, role }) => (
              <tr key={accountId}>
                <td>
                  {displayName}
                  <small>
                    <MailAddress>{email}</MailAddress>
                  </small>
                </td>
                <td>{t(status === "active" ? "활성" : "비활성")}</td>
                <td>
                  <GroupRoleSelect
                    label={`${displayName} · ${t("그룹 역할")}`}
                    value={role}
                    disabled={isBusy(keyOf(accountId)) || isFixed}
                    onChange={(wanted) =>
                      void change(accountId, wanted, () => saveRole(accountId, wanted), {
                        of: `${group.name} · ${displayName}`,
                        showsMessage: true,
                        otherwise: "그룹 구성원 권한을 변경하지 못했습니다.",
                      })
                    }
                  />
                </td>
                <td>
                  <Button
                    small
                    kind="danger"
                    aria-label={`${displayName} · ${t("제거")}`}
                    disabled={isBusy(keyOf(accountId)) || isFixed}
                    onClick={() =>
                      void change(accountId, undefined, () => removeAdminGroupMember(groupId, accountId), {
                        of: `${group.name} · ${displayName}`,
                        showsMessage: true,
                        otherwise: "그룹 구성원을 제거하지 못했습니다.",
                      })
                    }
                  >
                    {t("제거")}
                  </Button>
                </td>
              </tr>
            ))}
          </ConsoleTable>
        )}
      </LoadState>
    </ConsoleCard>
  );
}
