/*
 * Shows the help button and, while useMenuButton says it is open, the menu list. The list may
 * suspend while it loads; the Suspense has no fallback, so nothing shows until then.
 */
import { Suspense } from "react";
import { useTranslate } from "../../language/useTranslate";
import { HeaderButton } from "../../ui/HeaderButton";
import { useMenuButton } from "../../ui/useMenuButton";
import { HelpMenuList } from "./feature";

export function HelpMenu() {
  const t = useTranslate();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  return (
    <>
      <HeaderButton {...buttonProps} icon="info" label={t("도움말")} aria-controls="global-help-menu" />
      {isOpen && (
        <Suspense>
          <HelpMenuList {...menuProps} />
        </Suspense>
      )}
    </>
  );
}
