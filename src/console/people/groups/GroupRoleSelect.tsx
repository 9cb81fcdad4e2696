/*
 * Offers the two group roles in a select under a label given by the caller. The chosen value is
 * narrowed before it is passed on: "manager" stays as it is, and anything else becomes "member".
 */
import type { UserGroupRole } from "../../../contracts/console/groups";
import { useTranslate } from "../../../language/useTranslate";
import { ChoiceSelect } from "../../../ui/ChoiceSelect";

interface GroupRoleSelectProps {
  label: string;
  value: UserGroupRole;
  disabled: boolean;
  onChange: (role: UserGroupRole) => void;
}

export function GroupRoleSelect({ label, value, disabled, onChange }: GroupRoleSelectProps) {
  const t = useTranslate();
  return (
    <ChoiceSelect
      aria-label={label}
      value={value}
      disabled={disabled}
      onChoose={(role) => onChange(role === "manager" ? "manager" : "member")}
    >
      <option value="member">{t("구성원")}</option>
      <option value="manager">{t("그룹 관리자")}</option>
    </ChoiceSelect>
  );
}
