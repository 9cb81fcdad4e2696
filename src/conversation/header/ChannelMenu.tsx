/*
 * Builds the entries for one channel from its record and from the viewer's right to manage it. A
 * choice either acts through the core at once, as muting does, opens the info panel, or, for
 * managers, leads to the settings page, an edit or a confirmation. Favoriting, muting and leaving
 * hand over only the core and no channel id, so the channel given here has to be the one that is
 * open.
 */
import type { Channel } from "../../contracts/conversations";
import { useCore, useSlice } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { canManageConversation } from "../../core/team/rights";
import { useTranslate } from "../../language/useTranslate";
import { buildChannelSettingsPath } from "../../lib/routes";
import { moveToCategory } from "../../panels/categories/feature";
import { leaveChannel } from "../../panels/channels/channels";
import { confirmChannelAction, editChannel } from "../../panels/channels/feature";
import { changeChannelSettings } from "../../panels/channels/own-settings";
import { openInfo } from "../../panels/info/feature";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { FavoriteMenuItem } from "./FavoriteMenuItem";
import { InfoMenuItems } from "./InfoMenuItems";

interface ChannelMenuProps {
  channel: Channel;
  /** Adds what elsewhere stands beside the channel's name. */
  isComplete: boolean;
}

/** Everything that can be done with the open channel. */
export function ChannelMenu({ channel, isComplete }: ChannelMenuProps) {
  const t = useTranslate();
  const core = useCore();
  // Decided from the workspace state and not from the channel prop; it adds or removes the whole
  // block of manager entries.
  const canManage = useSlice(canManageConversation);
  // The toggles send the opposite of the value drawn here: a channel with muted true shows the
  // unmute label and sends muted: false.
  const { id, favorite, muted } = channel;
  return (
    <MenuList label={t("채널 메뉴")}>
      <MenuItem icon="info" label={t("채널 정보 보기")} onChoose={() => openInfo(core)} />
      {isComplete && (
        <>
          <FavoriteMenuItem
            isFavorite={favorite}
            onToggle={() => void changeChannelSettings(core, { favorite: !favorite })}
          />
          <InfoMenuItems />
        </>
      )}
      <MenuItem icon="bell" label={t("알림 설정")} onChoose={() => openInfo(core, "notifications")} />
      <MenuItem
        icon="bell-off"
        label={t(muted ? "채널 음소거 해제" : "채널 음소거")}
        onChoose={() => void changeChannelSettings(core, { muted: !muted })}
      />
      <MenuItem icon="sidebar" label={t("카테고리로 이동")} onChoose={() => moveToCategory(core, id)} />
      {canManage && <ManagerItems channel={channel} />}
      <MenuDivider />
      <MenuItem icon="back" label={t("채널 나가기")} danger onChoose={() => void leaveChannel(core)} />
    </MenuList>
  );
}

/**
 * The block brings its own leading divider, so a viewer without the right sees no stray line. The
 * divider before the leave entry belongs to the menu itself and is always there.
 */
function ManagerItems({ channel }: { channel: Channel }) {
  const t = useTranslate();
  const core = useCore();
  // The label names the state the channel would change to, so a private one offers to become
  // public. The confirmation gets only "visibility" and the channel, not the wanted state.
  const isPrivate = channel.visibility === "private";
  // Only null counts as not archived. An archived channel offers to be restored, and its entry
  // loses the danger style.
  const isArchived = channel.archivedAt !== null;
  // Adding and managing members both lead to the same settings page.
  const manage = () => navigate(core, buildChannelSettingsPath(channel.id));
  return (
    <>
      <MenuDivider />
      <MenuItem icon="person-plus" label={t("멤버 추가")} onChoose={manage} />
      <MenuItem icon="user" label={t("멤버 관리")} onChoose={manage} />
      <MenuDivider />
      <MenuItem
        icon="pencil"
        label={t("채널 헤더 편집")}
        onChoose={() => editChannel(core, channel, "header")}
      />
      <MenuItem
        icon="pencil"
        label={t("채널 목적 편집")}
        onChoose={() => editChannel(core, channel, "purpose")}
      />
      <MenuItem
        icon="settings"
        label={t("채널 이름 변경")}
        onChoose={() => editChannel(core, channel, "displayName")}
      />
      <MenuItem
        icon="lock"
        label={t(isPrivate ? "공개 채널로 전환" : "비공개 채널로 전환")}
        onChoose={() => confirmChannelAction(core, channel, "visibility")}
      />
      <MenuDivider />
      <MenuItem
        icon="file"
        label={t(isArchived ? "채널 보관 해제" : "채널 보관")}
        danger={!isArchived}
        onChoose={() => confirmChannelAction(core, channel, "archive")}
      />
    </>
  );
}
