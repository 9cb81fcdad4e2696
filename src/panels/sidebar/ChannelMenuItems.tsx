/*
 * Gives menu items without a menu around them, so the caller has to place them in one; creating a
 * channel goes by an address, browsing by a call into the channels panel.
 */
import { useCore } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { MenuItem } from "../../ui/MenuItem";
import { browseChannels } from "../channels/feature";

/** The two ways into more channels, in whichever menu offers them. */
export function ChannelMenuItems() {
  const t = useTranslate();
  const core = useCore();
  return (
    <>
      <MenuItem icon="plus" label={t("새로운 채널 생성")} onChoose={() => navigate(core, "/channels/new")} />
      <MenuItem icon="search" label={t("채널 보기")} onChoose={() => browseChannels(core)} />
    </>
  );
}
