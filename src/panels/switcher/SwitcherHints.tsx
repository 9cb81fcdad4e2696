import "./SwitcherHints.css";
import { useTranslate } from "../../language/useTranslate";
import { ShortcutKeys } from "../../ui/ShortcutKeys";

/** The keys that work in the switcher, and the way to all the others. */
export function SwitcherHints({ onOpenKeyboardShortcuts }: { onOpenKeyboardShortcuts: () => void }) {
  const t = useTranslate();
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
      <button type="button" onClick={onOpenKeyboardShortcuts}>
        <ShortcutKeys keys={["Ctrl", "/"]} />
        {t("모든 단축키")}
      </button>
    </div>
  );
}
