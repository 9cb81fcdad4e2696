/*
 * Shows a row in the sidebar that opens a menu for creating or browsing channels. Whether the menu
 * is open lives here alone: the button flips it, the menu's `onClose` clears it, and the menu is
 * mounted just while it is set. What the items do is left to the two callbacks of the caller.
 */
import { useRef, useState } from "react";
import { type Language, translate } from "../../language/translate";
import { Icon } from "../../ui/Icon";
import { Menu } from "../../ui/Menu";
import { ChannelMenuItems } from "./ChannelMenuItems";

/** Stands after the channels and looks like one more of them. */
export function AddChannelButton({
  language,
  onCreate,
  onBrowseChannels,
}: {
  language: Language;
  onCreate: () => void;
  onBrowseChannels: () => void;
}) {
  const [isOpen, setOpen] = useState(false);
  // The menu takes this ref as its anchor, with the button itself as the element it belongs to.
  const button = useRef<HTMLButtonElement>(null);
  return (
    <>
      <button
        ref={button}
        type="button"
        className="sidebar-row quiet"
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        <span className="sidebar-row-mark">
          <Icon name="plus" size={16} />
        </span>
        <span className="sidebar-row-name">{translate(language, "채널 추가")}</span>
      </button>
      {isOpen && (
        <Menu
          anchor={button}
          align="start"
          label={translate(language, "채널 추가")}
          onClose={() => setOpen(false)}
        >
          <ChannelMenuItems language={language} onCreate={onCreate} onBrowseChannels={onBrowseChannels} />
        </Menu>
      )}
    </>
  );
}
