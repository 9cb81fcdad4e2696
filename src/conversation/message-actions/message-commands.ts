import type { Translate } from "../../language/translate";
import { getKeyLetter } from "../../lib/key-letter";
import type { IconName } from "../../ui/Icon";
import type { MessageActionBarProps } from "./props";

/** An entry of the "more" menu. */
export interface MessageCommand {
  readonly label: string;
  readonly icon: IconName;
  readonly filled?: boolean;
  readonly danger?: boolean;
  /** Does it while the menu is open. */
  readonly key?: string;
  readonly opensMenu?: boolean;
  readonly run: () => void;
}

/** The entries of the "more" menu in their groups; what the person may not do is not among them. */
export function listMessageCommands(
  bar: MessageActionBarProps,
  t: Translate,
  onChooseReminder: () => void,
): MessageCommand[][] {
  const isSaved = bar.message.savedByMe === true;
  const groups: (MessageCommand | false | undefined)[][] = [
    [
      bar.canReply && { label: t("답글"), icon: "reply", key: "R", run: bar.onReply },
      { label: t("메시지 전달"), icon: "forward", key: "F", run: bar.onForward },
      { label: t("여기서부터 안 읽음 표시"), icon: "unread", key: "U", run: bar.onMarkUnread },
      bar.canViewReadReceipt && { label: t("읽음 정보"), icon: "double-check", run: bar.onViewReadReceipt },
      { label: t("메시지 알림 받기"), icon: "clock", opensMenu: true, run: onChooseReminder },
      {
        label: t(isSaved ? "중요 지정 해제" : "중요 지정"),
        icon: "bookmark",
        filled: isSaved,
        key: "S",
        run: bar.onToggleSaved,
      },
      bar.canPin && {
        label: t(bar.pinned ? "메시지 고정 해제" : "메시지 고정"),
        icon: "pin",
        filled: bar.pinned,
        key: "P",
        run: bar.onTogglePin,
      },
      bar.canAnnounce && {
        label: t(bar.announced ? "공지 해제" : "공지로 등록"),
        icon: "bell",
        filled: bar.announced,
        run: bar.onToggleAnnouncement,
      },
    ],
    [
      { label: t("메시지 링크 복사"), icon: "link", key: "K", run: bar.onCopyLink },
      { label: t("메시지 본문 복사"), icon: "copy", key: "C", run: bar.onCopyText },
    ],
    [
      bar.canEdit && { label: t("메시지 수정"), icon: "pencil", key: "E", run: bar.onEdit },
      bar.canDelete && {
        label: t("메시지 삭제"),
        icon: "trash",
        key: "Del",
        danger: true,
        run: bar.onDelete,
      },
    ],
  ];
  return groups
    .map((group) => group.filter((command) => typeof command === "object"))
    .filter((group) => group.length > 0);
}

type KeyPress = Pick<KeyboardEvent, "key" | "code" | "ctrlKey" | "metaKey" | "altKey" | "shiftKey">;

/** The command that a single key calls; a key that is part of a shortcut calls none. */
export function findMessageCommand(
  commands: readonly MessageCommand[],
  press: KeyPress,
): MessageCommand | undefined {
  if (press.ctrlKey || press.metaKey || press.altKey || press.shiftKey) return undefined;
  const key = press.key === "Delete" ? "Del" : getKeyLetter(press)?.toUpperCase();
  return key === undefined ? undefined : commands.find((command) => command.key === key);
}
