import { useTranslate } from "../../language/useTranslate";
import { ConversationMenu } from "./ConversationMenu";
import { listViewEntries, type ViewCallbacks } from "./view-entries";

interface DirectMessageMenuProps extends ViewCallbacks {
  favorite: boolean;
  onClose: () => void;
  onCloseConversation: () => void;
}

/** Everything that can be done with the open direct message; what has no callback is not offered. */
export function DirectMessageMenu({ favorite, onClose, ...on }: DirectMessageMenuProps) {
  const t = useTranslate();
  return (
    <ConversationMenu
      label={t("다이렉트 메시지 메뉴")}
      onClose={onClose}
      groups={[
        listViewEntries("대화 정보 보기", favorite, on, t),
        [{ icon: "close", label: t("대화 닫기"), danger: true, run: on.onCloseConversation }],
      ]}
    />
  );
}
