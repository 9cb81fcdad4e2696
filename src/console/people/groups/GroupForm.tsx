import { useState } from "react";
import { type AdminUserGroup, maxGroupDescriptionLength } from "../../../contracts/console/groups";
import { maxGroupNameLength } from "../../../contracts/mentions";
import { useTranslate } from "../../../language/useTranslate";
import { Button } from "../../../ui/Button";
import { TextField } from "../../../ui/TextField";
import { MentionNameField } from "./MentionNameField";
import { isMentionName } from "./mention-name";

type GroupNames = Pick<AdminUserGroup, "name" | "mentionName" | "description">;

interface GroupFormProps {
  /** What the fields begin with. */
  names: GroupNames;
  submitLabel: string;
  disabled: boolean;
  onSave: (names: GroupNames) => void;
}

/** What a group is called. */
export function GroupForm({ names, submitLabel, disabled, onSave }: GroupFormProps) {
  const t = useTranslate();
  const [name, setName] = useState(names.name);
  const [mentionName, setMentionName] = useState<string>(names.mentionName);
  const [description, setDescription] = useState(names.description);
  return (
    <form
      className="console-card-form"
      onSubmit={(event) => {
        event.preventDefault();
        onSave({ name: name.trim(), mentionName, description: description.trim() });
      }}
    >
      <TextField label={t("그룹 이름")} maxLength={maxGroupNameLength} value={name} onChange={setName} />
      <MentionNameField value={mentionName} onChange={setMentionName} />
      <TextField
        label={t("설명")}
        maxLength={maxGroupDescriptionLength}
        value={description}
        onChange={setDescription}
      />
      <Button type="submit" disabled={disabled || name.trim() === "" || !isMentionName(mentionName)}>
        {submitLabel}
      </Button>
    </form>
  );
}
