/*
 * Draws the part of the phone menu that acts on the open conversation. The conversation comes in
 * as a prop and is only read here: each entry hands its change to a function of the search, info,
 * channel or direct message panels, together with the core. The kind decides the wording, which
 * function flips the favourite, and whether the notification, mute and member entries show.
 */
import type { MobileConversation } from "../../conversation/header/useMobileConversation";
import { useCore } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildChannelSettingsPath } from "../../lib/routes";
import { MenuHeading } from "../../ui/MenuHeading";
import { MenuItem } from "../../ui/MenuItem";
import { changeChannelSettings } from "../channels/own-settings";
import { toggleDirectMessageFavorite } from "../direct-messages/direct-messages";
import { openInfo } from "../info/feature";
import type { InfoPanelView } from "../info/info-panel";
import { searchOpenConversation } from "../search/search";

interface MobileConversationEntriesProps {
  conversation: MobileConversation;
  /**
   * Runs right after the search has been pointed at the open conversation, so the caller only has
   * to show the field.
   */
  onSearch: () => void;
}

/** What phones offer about the open conversation. */
export function MobileConversationEntries({
  conversation: { id, kind, title, favorite, muted, canManage },
  onSearch,
}: MobileConversationEntriesProps) {
  const t = useTranslate();
  const core = useCore();
  // Gives back a handler instead of opening at once, so it can be called while drawing:
  // show("pins") opens nothing until the entry is chosen.
  const show = (view: InfoPanelView) => () => openInfo(core, view);
  // Switches send the opposite of what is shown: a channel with favorite true sends favorite
  // false. A direct message sends no value, its function gets just the core.
  const isChannel = kind === "channel";
  return (
    <>
      <MenuHeading>{`${t("현재 대화")} · ${title}`}</MenuHeading>
      <MenuItem
        icon="search"
        label={t("현재 대화 검색")}
        onChoose={() => {
          // The scope is set before the field is shown, so that the field appears with the search
          // already on this conversation.
          searchOpenConversation(core);
          onSearch();
        }}
      />
      <MenuItem
        icon="info"
        label={isChannel ? t("채널 정보 보기") : t("대화 정보 보기")}
        onChoose={show("info")}
      />
      <MenuItem icon="user" label={t("구성원 보기")} onChoose={show("members")} />
      <MenuItem icon="pin" label={t("고정된 메시지")} onChoose={show("pins")} />
      <MenuItem icon="image" label={t("미디어")} onChoose={show("media")} />
      <MenuItem icon="file-text" label={t("파일")} onChoose={show("files")} />
      <MenuItem icon="link" label={t("링크")} onChoose={show("links")} />
      <MenuItem
        icon="star"
        filled={favorite}
        label={favorite ? t("즐겨찾기 해제") : t("즐겨찾기")}
        onChoose={() =>
          void (isChannel
            ? changeChannelSettings(core, { favorite: !favorite })
            : toggleDirectMessageFavorite(core))
        }
      />
      {isChannel && (
        <>
          <MenuItem icon="bell" label={t("알림 설정")} onChoose={show("notifications")} />
          <MenuItem
            icon="bell-off"
            label={muted ? t("채널 음소거 해제") : t("채널 음소거")}
            onChoose={() => void changeChannelSettings(core, { muted: !muted })}
          />
        </>
      )}
      {isChannel && canManage && (
        <MenuItem
          icon="person-plus"
          label={t("멤버 관리")}
          detail={t("멤버 추가")}
          onChoose={() => navigate(core, buildChannelSettingsPath(id))}
        />
      )}
    </>
  );
}
