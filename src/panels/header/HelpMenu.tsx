import { useTranslate } from "../../language/useTranslate";
import { HeaderButton } from "../../ui/HeaderButton";
import { Menu } from "../../ui/Menu";
import { useMenuButton } from "../../ui/useMenuButton";
import { HelpEntries } from "./HelpEntries";

export function HelpMenu() {
  const t = useTranslate();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  return (
    <>
      <HeaderButton {...buttonProps} icon="info" label={t("도움말")} aria-controls="global-help-menu" />
      {isOpen && (
        <Menu {...menuProps} id="global-help-menu" label={t("도움말")}>
          <HelpEntries />
        </Menu>
      )}
    </>
  );
}
