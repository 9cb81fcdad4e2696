/*
 * Lists what the formatting toolbar offers, in the order in which the buttons appear. The toolbar
 * uses the action as the React key, so each action may stand here only once.
 */
import type { KnownText } from "../../../language/texts";
import type { IconName } from "../../../ui/Icon";
import type { FormattingAction } from "./formatting";

interface ToolbarAction {
  action: FormattingAction;
  icon: IconName;
  label: KnownText;
  /**
   * Shown in the button's title and nothing more: findFormattingShortcut matches the keys
   * themselves, so both have to change together.
   */
  shortcut?: string;
  /** A line stands before this button. */
  startsGroup?: boolean;
}

export const formattingToolbarActions: readonly ToolbarAction[] = [
  { action: "bold", icon: "bold", label: "굵게", shortcut: "Ctrl/Cmd+B" },
  { action: "italic", icon: "italic", label: "기울임꼴", shortcut: "Ctrl/Cmd+I" },
  { action: "strike", icon: "strikethrough", label: "취소선", shortcut: "Ctrl/Cmd+Shift+X" },
  { action: "heading", icon: "heading", label: "표제" },
  { action: "link", icon: "link", label: "링크", startsGroup: true },
  { action: "code", icon: "code", label: "코드" },
  { action: "spoiler", icon: "eye", label: "스포일러" },
  { action: "quote", icon: "quote", label: "인용" },
  { action: "unordered-list", icon: "list-bulleted", label: "글머리 기호 목록" },
  { action: "ordered-list", icon: "list-numbered", label: "번호 목록" },
];
