import { useState } from "react";
import { createAdminGroup } from "../../../api/console/groups";
import type { AdminUserGroup } from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { beginWaiting } from "../../../lib/waiting";
import { Callout } from "../../../ui/Callout";
import { NewEntryCard } from "../../frame/NewEntryCard";
import { useConsoleAction } from "../../frame/useConsoleAction";
import { GroupForm } from "./GroupForm";

const noNames = { name: "", mentionName: "", description: "" };

interface NewGroupFormProps {
  /** Tells whether the person still waits for the group to open. */
  onCreated: (group: AdminUserGroup, isAwaited: boolean) => void;
}

export function NewGroupForm({ onCreated }: NewGroupFormProps) {
  const t = useTranslate();
  const { run, busy, error } = useConsoleAction();
  const [isOpen, setOpen] = useState(false);
  return (
    <NewEntryCard
      title={t("새 사용자 그룹")}
      description={t("그룹을 만든 관리자는 첫 그룹 관리자로 자동 등록됩니다.")}
      isOpen={isOpen}
      onToggle={setOpen}
    >
      <GroupForm
        names={noNames}
        submitLabel={t("그룹 만들기")}
        disabled={busy}
        onSave={(names) =>
          void run(
            async () => {
              const isStillWaiting = beginWaiting();
              const group = await createAdminGroup(names);
              onCreated(group, isStillWaiting());
              setOpen(false);
            },
            {
              codes: { MENTION_NAME_EXISTS: "이미 사용 중인 멘션 이름입니다." },
              otherwise: "사용자 그룹을 만들지 못했습니다.",
            },
          )
        }
      />
      {error && <Callout kind="danger">{error}</Callout>}
    </NewEntryCard>
  );
}
