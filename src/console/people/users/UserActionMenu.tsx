/*
 * Draws the button and menu of actions for one account. The menu decides only what is offered: the
 * choices go to callbacks, and the questions, requests and reports are left to whoever passes them
 * in. Status decides whether the first item switches the account off or on, and the sign-in source
 * decides whether its password can be reset here.
 */
import type { AdminAccount } from "../../../contracts/console/users";
import type { KnownText } from "../../../language/texts";
import { useTranslate } from "../../../language/useTranslate";
import { IconButton } from "../../../ui/IconButton";
import { Menu } from "../../../ui/Menu";
import { MenuDivider } from "../../../ui/MenuDivider";
import { MenuItem } from "../../../ui/MenuItem";
import { useMenuButton } from "../../../ui/useMenuButton";
import type { UserManagementMode } from "./UserManagementDialog";

interface UserActionMenuProps {
  user: AdminAccount;
  /**
   * Disables the button that opens the menu while a request for this account is under way.
   */
  busy: boolean;
  onToggleStatus: () => void;
  onResetPassword: () => void;
  onManage: (mode: UserManagementMode) => void;
}

/**
 * Serves twice: as the reason why an LDAP password cannot be reset here, and as the note on the
 * email item, which is disabled for every account.
 */
const ldapOnly = "LDAP 디렉터리에서 변경해야 합니다.";

/** What resetting the password does here, or where else it can be done, and the same in a sentence. */
const passwordNotes: Record<AdminAccount["authSource"], readonly [KnownText, KnownText?]> = {
  local: ["30분 유효 일회용 재설정 링크 전송"],
  sso: ["SSO에서 관리", "SSO 제공자에서 변경해야 합니다."],
  ldap: ["LDAP에서 관리", ldapOnly],
};

export function UserActionMenu({
  user,
  busy,
  onToggleStatus,
  onResetPassword,
  onManage,
}: UserActionMenuProps) {
  const t = useTranslate();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  const isActive = user.status === "active";
  // The second text doubles as the switch. For "local" it is missing, so the reset item is enabled
  // and has no title; for "sso" and "ldap" it is there, so the item is disabled and explains
  // itself. A new source with one text would therefore allow the reset.
  const [passwordNote, passwordObstacle] = passwordNotes[user.authSource];
  return (
    <>
      <IconButton
        {...buttonProps}
        icon="more-horizontal"
        label={`${user.displayName} ${t("사용자 액션")}`}
        disabled={busy}
      />
      {isOpen && (
        <Menu {...menuProps} label={t("사용자 액션")}>
          <MenuItem
            icon={isActive ? "lock" : "check"}
            danger={isActive}
            label={t(isActive ? "사용자 비활성화" : "사용자 활성화")}
            onChoose={onToggleStatus}
          />
          <MenuDivider />
          <MenuItem icon="shield" label={t("역할 관리")} onChoose={() => onManage("roles")} />
          <MenuItem icon="products" label={t("팀 소속 관리")} onChoose={() => onManage("teams")} />
          <MenuItem icon="monitor" label={t("로그인 세션 관리")} onChoose={() => onManage("sessions")} />
          <MenuDivider />
          <MenuItem
            icon="key"
            label={t("개인 토큰 관리")}
            detail={t("사람 계정 토큰 미지원")}
            title={t("사람 계정용 개인 토큰은 지원하지 않습니다.")}
            disabled
          />
          <MenuItem
            icon="lock"
            label={t("비밀번호 초기화")}
            detail={t(passwordNote)}
            title={passwordObstacle && t(passwordObstacle)}
            disabled={passwordObstacle !== undefined}
            onChoose={onResetPassword}
          />
          <MenuItem
            icon="pencil"
            label={t("이메일 변경")}
            detail={t("LDAP에서 관리")}
            title={t(ldapOnly)}
            disabled
          />
        </Menu>
      )}
    </>
  );
}
