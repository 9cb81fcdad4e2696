/*
 * Shows the footer of the switcher: hints for the arrows, Enter and Esc, and a button that leads
 * to the list of all shortcuts. The hints are plain text and handle no keys themselves, so they
 * must be kept in step with what the list and the dialog do.
 */
import "./SwitcherHints.css";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useTranslate } from "../../language/useTranslate";
import { ShortcutKeys } from "../../ui/ShortcutKeys";
import { openKeyboardShortcuts } from "../keyboard-shortcuts/feature";

/** The keys that work in the switcher, and the way to all the others. */
export function SwitcherHints() {
  const t = useTranslate();
  const core = useCore();
  const close = useDialogClose();
  return (
    <div className="switcher-hints">
      <span>
        <ShortcutKeys keys={["Up"]} />
        <ShortcutKeys keys={["Down"]} />
        {t("이동")}
      </span>
      <span>
        <ShortcutKeys keys={["Enter"]} />
        {t("선택")}
      </span>
      <span>
        <ShortcutKeys keys={["Esc"]} />
        {t("닫기")}
      </span>
      <button
        type="button"
        onClick={() => {
          // One dialog takes the place of the other, so the switcher is closed first.
          close();
          openKeyboardShortcuts(core);
        }}
      >
        <ShortcutKeys keys={["Ctrl", "/"]} />
        {t("모든 단축키")}
      </button>
    </div>
  );
}
