/*
 * Offers the known team roles in a select box and reports the chosen one as a typed role; it keeps
 * no state, so the shown value changes only when the caller passes another.
 */
import type { WorkspaceRole } from "../../../contracts/people";
import { useTranslate } from "../../../language/useTranslate";
import { keysOf } from "../../../lib/keys-of";
import { teamRoleLabels } from "../../../panels/teams/team-roles";
import { ChoiceSelect } from "../../../ui/ChoiceSelect";

interface TeamRoleSelectProps {
  label: string;
  value: WorkspaceRole;
  disabled?: boolean;
  onChange: (role: WorkspaceRole) => void;
}

/** What somebody is in a team. */
export function TeamRoleSelect({ label, value, disabled = false, onChange }: TeamRoleSelectProps) {
  const t = useTranslate();
  // The labels decide which roles exist and their order. The select hands back a plain string, so
  // it is looked up here; an unknown one falls back to the current value.
  const roles = keysOf(teamRoleLabels);
  return (
    <ChoiceSelect
      aria-label={label}
      value={value}
      disabled={disabled}
      onChoose={(chosen) => onChange(roles.find((role) => role === chosen) ?? value)}
    >
      {roles.map((role) => (
        <option key={role} value={role}>
          {t(teamRoleLabels[role])}
        </option>
      ))}
    </ChoiceSelect>
  );
}
