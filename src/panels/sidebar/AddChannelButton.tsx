import { type ComponentProps, useRef, useState } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { Menu } from "../../ui/Menu";
import { ChannelMenuItems } from "./ChannelMenuItems";

/** Stands after the channels and looks like one more of them. */
export function AddChannelButton(items: ComponentProps<typeof ChannelMenuItems>) {
  const t = useTranslate();
  const label = t("채널 추가");
  const [isOpen, setOpen] = useState(false);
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
        <span className="sidebar-row-name">{label}</span>
      </button>
      {isOpen && (
        <Menu anchor={button} align="start" label={label} onClose={() => setOpen(false)}>
          <ChannelMenuItems {...items} />
        </Menu>
      )}
    </>
  );
}
