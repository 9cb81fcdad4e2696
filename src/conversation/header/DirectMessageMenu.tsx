/*
 * Lists what can be done with a direct message: open the info panel or one of its views, toggle
 * the favorite mark, or close the conversation. In the short form the favorite, media and links
 * entries are left out, but members, pins and files stay, unlike in the channel's menu.
 */
import type { DirectConversation } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { closeDirectMessage } from "../../panels/direct-messages/close-direct-message";
import { toggleDirectMessageFavorite } from "../../panels/direct-messages/direct-messages";
import { openInfo } from "../../panels/info/feature";
import { MenuDivider } from "../../ui/MenuDivider";
import { MenuItem } from "../../ui/MenuItem";
import { MenuList } from "../../ui/MenuList";
import { FavoriteMenuItem } from "./FavoriteMenuItem";
import { InfoMenuItems } from "./InfoMenuItems";

interface DirectMessageMenuProps {
  /**
   * Read only for its favorite mark. Toggling and closing hand over just the core and no id, so
   * this has to be the conversation that is open.
   */
  conversation: DirectConversation;
  /** Adds what elsewhere stands beside the conversation's name. */
  isComplete: boolean;
}

/** Everything that can be done with the open direct message. */
export function DirectMessageMenu({ conversation, isComplete }: DirectMessageMenuProps) {
  const t = useTranslate();
  const core = useCore();
  return (
    <MenuList label={t("다이렉트 메시지 메뉴")}>
      <MenuItem icon="info" label={t("대화 정보 보기")} onChoose={() => openInfo(core)} />
      {isComplete && (
        <FavoriteMenuItem
          isFavorite={conversation.favorite}
          onToggle={() => void toggleDirectMessageFavorite(core)}
        />
      )}
      <InfoMenuItems without={isComplete ? [] : ["media", "links"]} />
      <MenuDivider />
      <MenuItem icon="close" label={t("대화 닫기")} danger onChoose={() => void closeDirectMessage(core)} />
    </MenuList>
  );
}
