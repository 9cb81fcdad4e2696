/*
 * Turns a set of callbacks into the entries of a conversation menu, in two groups, so that closing
 * the conversation stands apart from the rest and is marked as dangerous. The component keeps no
 * state: the favourite flag and the language come in as props, and each entry runs the callback it
 * was given.
 */
import { type Language, translate } from "../../language/translate";
import { ConversationMenu } from "./ConversationMenu";

interface DirectMessageMenuProps {
  favorite: boolean;
  language: Language;
  /**
   * Handed to the menu itself, unlike `onCloseConversation`, which is the last entry in it.
   */
  onClose: () => void;
  onViewInfo: () => void;
  /**
   * Without it the entry's `run` is undefined; the same goes for media and links.
   */
  onToggleFavorite?: () => void;
  onViewMembers: () => void;
  onViewPins: () => void;
  onViewMedia?: () => void;
  onViewFiles: () => void;
  onViewLinks?: () => void;
  onCloseConversation: () => void;
}

/** Everything that can be done with the open direct message; what has no callback is not offered. */
export function DirectMessageMenu({ favorite, language, onClose, ...on }: DirectMessageMenuProps) {
  const t = (text: string) => translate(language, text);
  return (
    <ConversationMenu
      label={t("다이렉트 메시지 메뉴")}
      onClose={onClose}
      groups={[
        [
          { icon: "info", label: t("대화 정보 보기"), run: on.onViewInfo },
          {
            icon: "star",
            filled: favorite,
            label: t(favorite ? "즐겨찾기 해제" : "즐겨찾기"),
            run: on.onToggleFavorite,
          },
          { icon: "user", label: t("구성원 보기"), run: on.onViewMembers },
          { icon: "pin", label: t("고정된 메시지"), run: on.onViewPins },
          { icon: "image", label: t("미디어"), run: on.onViewMedia },
          { icon: "file-text", label: t("파일"), run: on.onViewFiles },
          { icon: "link", label: t("링크"), run: on.onViewLinks },
        ],
        [{ icon: "close", label: t("대화 닫기"), danger: true, run: on.onCloseConversation }],
      ]}
    />
  );
}
