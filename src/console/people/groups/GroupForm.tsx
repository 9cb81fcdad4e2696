/*
 * Draws the fields for a group's name, mention name and description, and serves both creating and
 * editing. It keeps no state: each field reports its own change through onEdit, the caller merges
 * it and passes the names back, and onSave fires once they are complete.
 */
import { maxGroupDescriptionLength } from "../../../contracts/console/groups";
import { maxGroupNameLength } from "../../../contracts/mentions";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { TextField } from "../../../ui/TextField";
import { submitAtEnter } from "../../frame/submit-at-enter";
import type { GroupNames } from "./group-names";
import { MentionNameField } from "./MentionNameField";
import { isMentionName } from "./mention-name";

interface GroupFormProps {
  names: GroupNames;
  submitLabel: string;
  busyLabel: string;
  busy: boolean;
  /**
   * Holds back saving but not typing, since an edit form with no changes yet must still accept
   * them.
   */
  disabled?: boolean;
  autoFocus?: boolean;
  onEdit: (change: Partial<GroupNames>) => void;
  onSave: () => void;
}

/** What a group is called. */
export function GroupForm({
  names,
  submitLabel,
  busyLabel,
  busy,
  disabled = false,
  autoFocus = false,
  onEdit,
  onSave,
}: GroupFormProps) {
  const t = useTranslate();
  // A name of spaces alone does not count. Being busy is not part of this test, so a submit during
  // a save still reaches onSave and the caller decides what becomes of it.
  const maySave = !disabled && names.name.trim() !== "" && isMentionName(names.mentionName);
  return (
    <form
      className="console-card-form"
      data-unsaved={busy || undefined}
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        if (maySave) onSave();
      }}
      onKeyDown={busy ? submitAtEnter : undefined}
    >
      <TextField
        autoFocus={autoFocus}
        label={t("그룹 이름")}
        maxLength={maxGroupNameLength}
        value={names.name}
        onChange={(name) => onEdit({ name })}
      />
      <MentionNameField value={names.mentionName} onChange={(mentionName) => onEdit({ mentionName })} />
      <TextField
        label={t("설명")}
        maxLength={maxGroupDescriptionLength}
        value={names.description}
        onChange={(description) => onEdit({ description })}
      />
      <ActionButton type="submit" busy={busy} busyLabel={busyLabel} disabled={!maySave}>
        {submitLabel}
      </ActionButton>
    </form>
  );
}
