/*
 * Builds the entries of a message's "more" menu and finds the one that a key calls.
 * `listMessageCommands` turns rights and state into groups of entries, each with a `run` already
 * bound to its message. `findMessageCommand` then compares a press with their `key`, and needs the
 * groups flattened first.
 */
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { markUnreadFrom } from "../../core/messages/mark-unread";
import type { Translate } from "../../language/translate";
import { getKeyLetter } from "../../lib/key-letter";
import { toggleSaved } from "../../panels/saved-messages/saved-messages";
import type { IconName } from "../../ui/Icon";
import { toggleChannelNotice } from "../channel-notices/channel-notices";
import { askToForward } from "../forwarding/forward-message";
import { setMessagePinned } from "../pins/pins";
import { openReadReceipts } from "../receipts/open-receipts";
import { copyMessageLink, copyMessageText } from "./copy-message";
import { askToDelete } from "./delete-message";
import { startEditing } from "./edit-message";

/** An entry of the "more" menu. */
export interface MessageCommand {
  /**
   * Already translated, so it must not go through `t` again.
   */
  readonly label: string;
  readonly icon: IconName;
  /**
   * Tells that what the entry toggles is on at present, such as a message that is pinned.
   */
  readonly filled?: boolean;
  readonly danger?: boolean;
  /** Does it while the menu is open. */
  readonly key?: string;
  /**
   * Set where `run` leads to a further choice instead of finishing the action.
   */
  readonly opensMenu?: boolean;
  /**
   * Gives back nothing: the promises of asynchronous actions are dropped with `void`, so these
   * have to report their failures themselves.
   */
  readonly run: () => void;
}

/** What the person may do with a message, and what has been done with it. */
export interface MessageStatus {
  canReply: boolean;
  canPin: boolean;
  canAnnounce: boolean;
  canEdit: boolean;
  canDelete: boolean;
  canSeeReaders: boolean;
  isPinned: boolean;
  isNotice: boolean;
}

/**
 * What the caller does itself, as these two entries do not act on the core from here.
 */
interface MenuSteps {
  onReply: () => void;
  onChooseReminder: () => void;
}

/** The entries of the "more" menu in their groups; what the person may not do is not among them. */
export function listMessageCommands(
  core: Core,
  message: Message,
  { isPinned, isNotice, ...status }: MessageStatus,
  { onReply, onChooseReminder }: MenuSteps,
  t: Translate,
): MessageCommand[][] {
  // `savedByMe` may be absent, which counts as not saved.
  const isSaved = message.savedByMe === true;
  // A right that is missing leaves `false` in the entry's place, so the order stays readable here
  // and the gaps are taken out at the end.
  const groups: (MessageCommand | false | undefined)[][] = [
    [
      status.canReply && { label: t("답글"), icon: "reply", key: "R", run: onReply },
      ...(status.canReply ? listReplyActions(core, message, t) : []),
      { label: t("메시지 전달"), icon: "forward", key: "F", run: () => askToForward(core, message) },
      {
        label: t("여기서부터 안 읽음 표시"),
        icon: "unread",
        key: "U",
        run: () => void markUnreadFrom(core, message),
      },
      status.canSeeReaders && {
        label: t("읽음 정보"),
        icon: "double-check",
        run: () => openReadReceipts(core, message),
      },
      { label: t("메시지 알림 받기"), icon: "clock", opensMenu: true, run: onChooseReminder },
      {
        label: t(isSaved ? "중요 지정 해제" : "중요 지정"),
        icon: "bookmark",
        filled: isSaved,
        key: "S",
        run: () => void toggleSaved(core, message),
      },
      status.canPin && {
        label: t(isPinned ? "메시지 고정 해제" : "메시지 고정"),
        icon: "pin",
        filled: isPinned,
        key: "P",
        // The wanted state is fixed when the list is built: a pinned message gives `false`. After
        // a change the list has to be built anew, or the entry would ask for the same state again.
        run: () => void setMessagePinned(core, message, !isPinned),
      },
      status.canAnnounce && {
        label: t(isNotice ? "공지 해제" : "공지로 등록"),
        icon: "bell",
        filled: isNotice,
        run: () => void toggleChannelNotice(core, message),
      },
    ],
    [
      {
        label: t("메시지 링크 복사"),
        icon: "link",
        key: "K",
        run: () => void copyMessageLink(core, message),
      },
      {
        label: t("메시지 본문 복사"),
        icon: "copy",
        key: "C",
        run: () => void copyMessageText(core, message),
      },
    ],
    [
      status.canEdit && {
        label: t("메시지 수정"),
        icon: "pencil",
        key: "E",
        run: () => startEditing(core, message),
      },
      status.canDelete && {
        label: t("메시지 삭제"),
        icon: "trash",
        key: "Del",
        danger: true,
        run: () => askToDelete(core, message),
      },
    ],
  ];
  // The first filter drops the gaps, the second the groups that this has emptied. Without the
  // rights to edit and delete, the last group goes and two remain.
  return groups
    .map((group) => group.filter((command) => typeof command === "object"))
    .filter((group) => group.length > 0);
}

/**
 * Collects the reply actions that other parts of the app contribute; parts without one add
 * nothing. Whether an action is offered is asked each time the list is built. These entries get no
 * `key`, so no key press can call them.
 */
function listReplyActions(core: Core, message: Message, t: Translate): MessageCommand[] {
  const actions = core.parts.store.getState().flatMap(({ replyAction }) => replyAction ?? []);
  return actions
    .filter(({ isOffered }) => isOffered(core))
    .map(({ label, icon, run }) => ({ label: t(label), icon, run: () => run(core, message) }));
}

type KeyPress = Pick<KeyboardEvent, "key" | "code" | "ctrlKey" | "metaKey" | "altKey" | "shiftKey">;

/** The command that a single key calls; a key that is part of a shortcut calls none. */
export function findMessageCommand(
  commands: readonly MessageCommand[],
  press: KeyPress,
): MessageCommand | undefined {
  // Ctrl+C, for example, is the usual shortcut for copying a selection and must not call the entry
  // with the key C.
  if (press.ctrlKey || press.metaKey || press.altKey || press.shiftKey) return undefined;
  // Delete is not a letter and is matched by the name that its entry carries. Other keys go by
  // their letter, so ㄹ from the F key becomes "F".
  const key = press.key === "Delete" ? "Del" : getKeyLetter(press)?.toUpperCase();
  // Without the check for `undefined`, a key that has no letter would match the first entry
  // without a `key`.
  return key === undefined ? undefined : commands.find((command) => command.key === key);
}
