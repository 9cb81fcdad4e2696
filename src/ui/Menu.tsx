import "./Menu.css";
import { type ComponentProps, useLayoutEffect, useRef } from "react";
import { CloseMenu } from "./close-menu";
import { handleMenuKeys } from "./menu-keys";
import { Popover } from "./Popover";

/**
 * A floating menu of `MenuItem`s. It takes the focus, moves it by the arrow keys, and gives it back to its anchor
 * before a chosen entry acts.
 */
export function Menu({ children, ...popover }: Omit<ComponentProps<typeof Popover>, "role">) {
  const { anchor, onClose } = popover;
  const list = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    list.current?.querySelector<HTMLElement>('[role^="menuitem"]:not(:disabled)')?.focus();
  }, []);
  const close = () => {
    onClose();
    anchor.current?.focus();
  };
  return (
    <Popover {...popover} role="menu">
      <div
        ref={list}
        className="menu"
        role="none"
        onKeyDown={(event) => {
          if (event.key === "Tab") {
            event.preventDefault();
            close();
          } else handleMenuKeys(event);
        }}
      >
        <CloseMenu value={close}>{children}</CloseMenu>
      </div>
    </Popover>
  );
}
