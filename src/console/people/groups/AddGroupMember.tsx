/*
 * Searches for people by name or email and hands one of them, with a role, to the caller's onAdd.
 * The typed query drives a remote search, whose rows are filtered against the current members to
 * give the candidates. One candidate counts as chosen, either picked in the select or matched by
 * the typed text, and the button and Enter both go through addChosen. The query itself belongs to
 * the caller, while the picked id and the role are kept here.
 */
import { type Dispatch, type SetStateAction, useState } from "react";
import { listAdminGroupCandidates } from "../../../api/console/groups";
import type { AdminUserGroupMember, GroupCandidate, UserGroupRole } from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { findMeant, isNamed } from "../../../lib/find-meant";
import { ActionButton } from "../../../ui/ActionButton";
import { SearchField } from "../../../ui/SearchField";
import { useRemoteSearch } from "../../../ui/useRemoteSearch";
import { ConsoleAdder } from "../../frame/ConsoleAdder";
import { useAdding } from "../../frame/useAdding";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { findObstacle } from "../find-obstacle";
import { GroupRoleSelect } from "./GroupRoleSelect";

interface AddGroupMemberProps {
  groupId: string;
  members: readonly AdminUserGroupMember[];
  search: readonly [string, Dispatch<SetStateAction<string>>];
  disabled: boolean;
  /** Hears why a typed name adds nobody: the next one takes its place. */
  onMissed: ConsoleAction["object"];
  onAdd: (person: GroupCandidate, role: UserGroupRole) => Promise<boolean>;
}

/** Finds somebody and takes them into the group. */
export function AddGroupMember({ groupId, members, search, disabled, onMissed, onAdd }: AddGroupMemberProps) {
  const t = useTranslate();
  const [query, setQuery] = search;
  const [chosenId, setChosenId] = useState<string>();
  const [role, setRole] = useState<UserGroupRole>("member");
  const found = useRemoteSearch(query, async (text) => {
    const { candidates } = await listAdminGroupCandidates(groupId, { query: text, limit: 20 });
    return { rows: candidates };
  });
  // Members are dropped after the server has applied its limit, so 20 answers with 3 members among
  // them leave 17 options. While the caller passes an empty list, nobody is dropped.
  const known = new Set(members.map(({ accountId }) => accountId));
  const candidates = (found.rows ?? []).filter(({ accountId }) => !known.has(accountId));
  // A pick in the select wins as long as that person is still a candidate. Once they have become a
  // member, the find yields nothing and the typed text decides again.
  const chosen =
    candidates.find(({ accountId }) => accountId === chosenId) ??
    findMeant(candidates, query, ({ displayName }) => displayName);
  const { isAdding, add } = useAdding(query, setQuery);
  const obstacle = chosen ? undefined : t(findObstacle(found, candidates.length));
  const addChosen = () => {
    const isThere = members.some(({ displayName }) => isNamed(displayName, query));
    // Reported on each attempt, even a successful one. The reason is undefined if somebody is
    // chosen or if the typed name already belongs to a member; otherwise it is the text that the
    // select shows.
    onMissed(query.trim(), isThere ? undefined : obstacle);
    if (chosen) void add(() => onAdd(chosen, role));
  };
  return (
    <ConsoleAdder onAdd={addChosen}>
      <SearchField
        label={t("추가할 사용자 이름 또는 이메일")}
        value={query}
        disabled={disabled}
        onChange={(text) => {
          setQuery(text);
          // An earlier pick must not outlive the text it was made for, or it would override the
          // match for the new name.
          setChosenId(undefined);
        }}
        isPending={found.loading === "first"}
        onEnter={addChosen}
      />
      <select
        aria-label={t("사용자")}
        value={chosen?.accountId ?? ""}
        disabled={disabled || candidates.length === 0}
        onChange={(event) => setChosenId(event.target.value)}
      >
        {obstacle && <option value="">{obstacle}</option>}
        {candidates.map(({ accountId, displayName, email }) => (
          <option key={accountId} value={accountId}>
            {email ? `${displayName} · ${email}` : displayName}
          </option>
        ))}
      </select>
      <GroupRoleSelect label={t("그룹 역할")} value={role} disabled={disabled} onChange={setRole} />
      <ActionButton
        type="submit"
        data-subject={chosen?.accountId}
        busy={isAdding && !chosen}
        busyLabel={t("추가 중…")}
        disabled={disabled || !chosen}
      >
        {t("추가")}
      </ActionButton>
    </ConsoleAdder>
  );
}
