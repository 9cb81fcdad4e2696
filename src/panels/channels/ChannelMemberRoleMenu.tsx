/*
 * Shows a channel member's role as a button that opens a menu with at most two entries, changing
 * the role and removing the member. What is allowed comes in through the props, and choices go out
 * through the callbacks. The role itself is not kept here: the button shows a new one once the
 * parent passes a changed member.
 */
import "./ChannelMemberRoleMenu.css";
import { useRef, useState } from "react";
import type { ChannelMember, ChannelRole } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { Menu } from "../../ui/Menu";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";

interface ChannelMemberRoleMenuProps {
  member: ChannelMember;
  disabled: boolean;
  canChangeRole: boolean;
  canRemove: boolean;
  /** Why nothing can be changed, as the tooltip. */
  disabledReason?: string | undefined;
  onChangeRole: (role: ChannelRole) => void;
  onRemove: () => void;
}

/** A channel member's role, with the ways to change it and to remove the member. */
export function ChannelMemberRoleMenu({
  member,
  disabled,
  canChangeRole,
  canRemove,
  disabledReason,
  onChangeRole,
  onRemove,
}: ChannelMemberRoleMenuProps) {
  const t = useTranslate();
  const [open, setOpen] = useState(false);
  // The menu uses the button as its anchor.
  const trigger = useRef<HTMLButtonElement>(null);
  const isManager = member.role === "manager";
  // A bot's role is fixed even for those who may change roles, but it can still be removed if
  // canRemove allows it.
  const changeable = canChangeRole && member.user.kind !== "bot";
  // At least one entry must be available, so the menu cannot open empty. For a bot with
  // canChangeRole true and canRemove false, the button is disabled and loses its arrow.
  const enabled = !disabled && (changeable || canRemove);
  // Derived instead of stored, so an open menu vanishes in the same render in which the button
  // becomes disabled, for example when the parent reports a running request.
  const shown = open && enabled;
  // Names the menu as it is; the button adds the current role, since its aria-label replaces the
  // visible text for screen readers.
  const label = `${member.user.displayName} ${t("역할")}`;
  const roleName = isManager ? t("채널 관리자") : t("구성원", "Member");

  return (
    <>
      <button
        ref={trigger}
        type="button"
        className={shown ? "member-role-trigger open" : "member-role-trigger"}
        title={disabledReason}
        aria-label={`${label} · ${roleName}`}
        aria-haspopup="menu"
        aria-expanded={shown}
        disabled={!enabled}
        onClick={() => setOpen(!shown)}
      >
        {roleName}
        {enabled && <Icon name="chevron-down" size={14} />}
      </button>
      {shown && (
        <Menu
          anchor={trigger}
          className="member-role-dropdown member-role-floating"
          label={label}
          onClose={() => setOpen(false)}
        >
          {changeable && (
            <MenuItem
              className="member-role-option"
              icon={isManager ? "user" : "shield"}
              label={t(isManager ? "구성원으로 변경" : "채널 관리자로 지정")}
              onChoose={() => onChangeRole(isManager ? "member" : "manager")}
            />
          )}
          {changeable && canRemove && <MenuDivider className="channel-menu-divider" />}
          {canRemove && (
            <MenuItem
              className="member-role-option"
              danger
              label={t("채널에서 내보내기")}
              onChoose={onRemove}
            />
          )}
        </Menu>
      )}
    </>
  );
}
