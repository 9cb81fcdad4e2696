/*
 * Offers the two channel roles in a select and passes the picked one to `onChange`. For a bot the
 * manager option stays visible but cannot be picked. The component holds no state, so a new role
 * shows once the caller passes it back as `value`.
 */
import type { ChannelRole } from "../../../contracts/conversations";
import { useTranslate } from "../../../language/useTranslate";
import { ChoiceSelect } from "../../../ui/ChoiceSelect";

interface ChannelRoleSelectProps {
  label: string;
  value: ChannelRole;
  /** A bot manages no channel. */
  isBot: boolean;
  disabled?: boolean;
  onChange: (role: ChannelRole) => void;
}

export function ChannelRoleSelect({
  label,
  value,
  isBot,
  disabled = false,
  onChange,
}: ChannelRoleSelectProps) {
  const t = useTranslate();
  // The select reports a plain string; whatever is not "manager" counts as "member", the lesser
  // role.
  return (
    <ChoiceSelect
      aria-label={label}
      value={value}
      disabled={disabled}
      onChoose={(role) => onChange(role === "manager" ? "manager" : "member")}
    >
      <option value="member">{t("채널 구성원")}</option>
      <option value="manager" disabled={isBot}>
        {t("채널 관리자")}
      </option>
    </ChoiceSelect>
  );
}
