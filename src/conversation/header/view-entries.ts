/*
 * Turns a set of callbacks into the entries that open a conversation's menu, in a fixed order. The
 * list keeps its length whatever is passed in: an absent callback leaves `run` undefined, and
 * nothing is filtered out here.
 */
import type { KnownText } from "../../language/texts";
import type { Translate } from "../../language/translate";
import type { ConversationMenuEntry } from "./ConversationMenu";

/** The ways into a conversation's views; what has no callback is not offered. */
export interface ViewCallbacks {
  /**
   * Required, unlike the rest, so the first entry has something to run in whatever conversation
   * the menu belongs to.
   */
  onViewInfo: () => void;
  onToggleFavorite?: () => void;
  onViewMembers?: () => void;
  onViewPins?: () => void;
  onViewMedia?: () => void;
  onViewFiles?: () => void;
  onViewLinks?: () => void;
}

/** What the menu of every conversation begins with. */
export function listViewEntries(
  infoLabel: KnownText,
  favorite: boolean,
  on: ViewCallbacks,
  t: Translate,
): ConversationMenuEntry[] {
  // The favorite entry depends on the flag twice: a favorite gets a filled star and the label for
  // removing it.
  return [
    { icon: "info", label: t(infoLabel), run: on.onViewInfo },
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
  ];
}
