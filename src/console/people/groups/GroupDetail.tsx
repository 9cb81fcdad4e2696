/*
 * Shows one group with its figures, a form for its names, an archive button and its members. Edits
 * are laid over the stored names, and only the fields that differ from the stored ones are sent.
 * Both saving and archiving go through change, which runs the request under a key of its own and
 * passes the resulting group up through onChange. The group is not copied into state here, so the
 * figures and the form follow whatever the parent holds.
 */
import { type Dispatch, type SetStateAction, useState } from "react";
import { listAdminGroups, updateAdminGroup } from "../../../api/console/groups";
import { doOnce } from "../../../api/unanswered";
import type { AdminUserGroup, UpdateAdminGroupRequest } from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { findChanges } from "../../../lib/find-changes";
import { keysOf } from "../../../lib/keys-of";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import { useUnsavedForm } from "../../frame/unsaved-forms";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { useSubmitting } from "../../frame/useSubmitting";
import { GroupForm } from "./GroupForm";
import { GroupMembers } from "./GroupMembers";
import { type GroupNames, readNames } from "./group-names";

interface GroupDetailProps {
  group: AdminUserGroup;
  /** Whether the person may change who is in a group with an AI limit. */
  mayChangeLimited: boolean;
  action: ConsoleAction;
  /** What was typed to find somebody stays from one group to the next. */
  search: readonly [string, Dispatch<SetStateAction<string>>];
  /**
   * Takes a function from the current group to the next one, so the member counts can be merged
   * into the newest state instead of the group of an older render.
   */
  onChange: (change: (group: AdminUserGroup) => AdminUserGroup) => void;
}

export function GroupDetail({ group, mayChangeLimited, action, search, onChange }: GroupDetailProps) {
  const t = useTranslate();
  const { id, name, mentionName, archivedAt, memberCount, managerCount } = group;
  const isLdap = group.source === "ldap";
  // Holds just the fields that were typed in, so an untouched field keeps following the stored
  // group.
  const [edits, setEdits] = useState<Partial<GroupNames>>({});
  const stored = readNames(group);
  const names = { ...stored, ...edits };
  const change = (changes: UpdateAdminGroupRequest, key: string) =>
    action.run(
      async () => {
        // The group has archivedAt but no archived field, so that flag is checked apart from the
        // names. This names shadows the form's and holds only what is being changed.
        const { archived, ...names } = changes;
        const changed = await doOnce(
          () => updateAdminGroup(id, changes),
          async () => {
            // After a successful rename the group is found under its new mention name, so that one
            // is searched for if it is among the changes.
            const { groups } = await listAdminGroups({ query: names.mentionName ?? mentionName });
            const now = groups.find((one) => one.id === id);
            // An undefined flag asks for nothing and counts as done. With archived true,
            // archivedAt must be set; with false, it must be null.
            const isDone = archived === undefined || archived === (now?.archivedAt !== null);
            // Laying the wanted names over the group found must change nothing. If the description
            // was to become "B" and the group still says "A", one change remains and the request
            // does not count as done.
            return now && isDone && keysOf(findChanges(now, { ...now, ...names })).length === 0
              ? now
              : undefined;
          },
        );
        onChange(() => changed);
      },
      {
        of: name,
        codes: { MENTION_NAME_EXISTS: "이미 사용 중인 멘션 이름입니다." },
        otherwise: "사용자 그룹을 저장하지 못했습니다.",
      },
      `${id} ${key}`,
    );
  // Another administrator may have changed the other fields meanwhile.
  const changed = findChanges(stored, readNames(names));
  useUnsavedForm(keysOf(changed).length > 0);
  const save = async () => {
    // Edits are cleared only if they are still the object this save began with. Typing during the
    // request makes a new object, which stays as an unsaved change.
    if (await change(changed, "names")) setEdits((now) => (now === edits ? {} : now));
  };
  // Must match the key that change builds for "names". Archiving uses another key, so the two do
  // not mark each other as busy.
  const isSaving = action.isBusy(`${id} names`);
  const submit = useSubmitting(isSaving, keysOf(changed).length > 0, () => void save());
  return (
    <>
      <ConsoleCard
        mark={<Icon name="person-plus" />}
        title={name}
        description={`@${mentionName} · ${isLdap ? "LDAP" : t("수동 관리")}`}
        headerEnd={
          <Button
            data-subject={`${archivedAt}`}
            disabled={action.isBusy(`${id} archive`) || isLdap}
            onClick={() => void change({ archived: archivedAt === null }, "archive")}
          >
            {t(archivedAt ? "복원" : "보관")}
          </Button>
        }
      >
        <ConsoleFigures
          figures={[
            [t("구성원"), memberCount],
            [t("그룹 관리자"), managerCount],
            [t("출처"), isLdap ? "LDAP" : t("수동")],
            [t("상태"), t(archivedAt ? "보관됨" : "활성")],
          ]}
        />
        <GroupForm
          names={names}
          submitLabel={t("저장")}
          busyLabel={t("저장 중…")}
          busy={isSaving}
          disabled={isLdap || keysOf(changed).length === 0}
          onEdit={(edit) => setEdits((now) => ({ ...now, ...edit }))}
          onSave={submit}
        />
      </ConsoleCard>
      <GroupMembers
        group={group}
        isLocked={group.aiUsageQuota.mode !== "none" && !mayChangeLimited}
        action={action}
        search={search}
        onChange={(members) =>
          onChange((now) => ({
            ...now,
            memberCount: members.length,
            managerCount: members.filter(({ role }) => role === "manager").length,
          }))
        }
      />
    </>
  );
}
