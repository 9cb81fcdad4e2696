import { updateAdminGroup } from "../../../api/console/groups";
import type { AdminUserGroup, UpdateAdminGroupRequest } from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { Icon } from "../../../ui/Icon";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { GroupForm } from "./GroupForm";
import { GroupMembers } from "./GroupMembers";

interface GroupDetailProps {
  group: AdminUserGroup;
  /** Whether the person may change who is in a group with an AI limit. */
  mayChangeLimited: boolean;
  action: ConsoleAction;
  onChange: (group: AdminUserGroup) => void;
}

export function GroupDetail({ group, mayChangeLimited, action, onChange }: GroupDetailProps) {
  const t = useTranslate();
  const { id, name, mentionName, archivedAt, memberCount, managerCount } = group;
  const isLdap = group.source === "ldap";
  const save = (changes: UpdateAdminGroupRequest) =>
    void action.run(async () => onChange(await updateAdminGroup(id, changes)), {
      codes: { MENTION_NAME_EXISTS: "이미 사용 중인 멘션 이름입니다." },
      otherwise: "사용자 그룹을 저장하지 못했습니다.",
    });
  return (
    <>
      <ConsoleCard
        mark={<Icon name="person-plus" />}
        title={name}
        description={`@${mentionName} · ${isLdap ? "LDAP" : t("수동 관리")}`}
        headerEnd={
          <Button disabled={action.busy || isLdap} onClick={() => save({ archived: archivedAt === null })}>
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
        <GroupForm names={group} submitLabel={t("저장")} disabled={action.busy || isLdap} onSave={save} />
      </ConsoleCard>
      <GroupMembers
        group={group}
        isLocked={group.aiUsageQuota.mode !== "none" && !mayChangeLimited}
        action={action}
        onChange={(members) =>
          onChange({
            ...group,
            memberCount: members.length,
            managerCount: members.filter(({ role }) => role === "manager").length,
          })
        }
      />
    </>
  );
}
