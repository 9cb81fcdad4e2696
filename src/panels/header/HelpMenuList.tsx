/*
 * Wraps the help entries in a menu whose id matches the aria-controls of the button in HelpMenu.
 */
import { useTranslate } from "../../language/useTranslate";
import { Menu } from "../../ui/Menu";
import type { MenuButtonLink } from "../../ui/useMenuButton";
import { HelpEntries } from "./HelpEntries";

export function HelpMenuList(link: MenuButtonLink) {
  const t = useTranslate();
  return (
    <Menu {...link} id="global-help-menu" label={t("도움말")}>
      <HelpEntries />
    </Menu>
  );
}
