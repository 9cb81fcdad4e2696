/*
 * Renders a sidebar row that opens the channel menu. One hook gives the row and the menu their
 * linked props; the menu is mounted only while open, and should it suspend, nothing shows in its
 * place.
 */
import { Suspense } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { SidebarRow } from "../../ui/SidebarRow";
import { useMenuButton } from "../../ui/useMenuButton";
import { ChannelMenuList } from "./feature";

/** Stands after the channels and looks like one more of them. */
export function AddChannelButton() {
  const t = useTranslate();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  return (
    <>
      <SidebarRow
        {...buttonProps}
        className="quiet"
        mark={<Icon name="plus" size={16} />}
        name={t("채널 추가")}
      />
      {isOpen && (
        <Suspense>
          <ChannelMenuList {...menuProps} />
        </Suspense>
      )}
    </>
  );
}
