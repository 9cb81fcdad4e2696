/*
 * Renders the menu entry that signs out, shared by PersonalMenu and by the popover while one's own
 * profile is missing.
 */
import { useCore } from "../../core/context";
import { signOut } from "../../core/team/sign-out";
import { useTranslate } from "../../language/useTranslate";
import { MenuItem } from "../../ui/MenuItem";

export function SignOutItem() {
  const t = useTranslate();
  const core = useCore();
  return <MenuItem icon="back" label={t("로그아웃")} onChoose={() => void signOut(core)} />;
}
