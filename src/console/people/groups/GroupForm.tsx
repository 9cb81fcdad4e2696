import { useState } from "react";
import type { AdminUserGroup } from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { TextField } from "../../../ui/TextField";
import { MentionNameField } from "./MentionNameField";
import { isMentionName } from "./mention-name";

interface GroupFormProps {
  group: AdminUserGroup;
  disabled: boolean;
  onSave: (names: Pick<AdminUserGroup, "name" | "mentionName" | "description">) => void;
}

/** What a group is called. */
export function GroupForm({ group, disabled, onSave }: GroupFormProps) {
  const t = useTranslate();
  const [name, setName] = useState(group.name);
  const [mentionName, setMentionName] = useState<string>(group.mentionName);
  const [description, setDescription] = useState(group.description);
  return (
    <form
      className="console-card-form"
      onSubmit={(event) => {
        event.preventDefault();
        onSave({ name: name.trim(), mentionName, description: description.trim() });
      }}
    >
      <TextField label={t("그룹 이름")} maxLength={80} value={name} onChange={setName} />
      <MentionNameField label={t("멘션 이름")} value={mentionName} onChange={setMentionName} />
      <TextField label={t("설명")} maxLength={250} value={description} onChange={setDescription} />
      <Button type="submit" disabled={disabled || name.trim() === "" || !isMentionName(mentionName)}>
        {t("저장")}
      </Button>
    </form>
  );
}
