/*
 * Wraps the shared channel items in a menu of their own and passes the button's link on to it.
 */
import { useTranslate } from "../../language/useTranslate";
import { Menu } from "../../ui/Menu";
import type { MenuButtonLink } from "../../ui/useMenuButton";
import { ChannelMenuItems } from "./ChannelMenuItems";

export function ChannelMenuList(link: MenuButtonLink) {
  const t = useTranslate();
  return (
    <Menu {...link} align="start" label={t("채널 추가")}>
      <ChannelMenuItems />
    </Menu>
  );
}
