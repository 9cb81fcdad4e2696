import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { Menu } from "../../ui/Menu";
import { SidebarRow } from "../../ui/SidebarRow";
import { useMenuButton } from "../../ui/useMenuButton";
import { ChannelMenuItems } from "./ChannelMenuItems";

/** Stands after the channels and looks like one more of them. */
export function AddChannelButton() {
  const t = useTranslate();
  const label = t("채널 추가");
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  return (
    <>
      <SidebarRow {...buttonProps} className="quiet" mark={<Icon name="plus" size={16} />} name={label} />
      {isOpen && (
        <Menu {...menuProps} align="start" label={label}>
          <ChannelMenuItems />
        </Menu>
      )}
    </>
  );
}
