import { type RefObject, useRef, useState } from "react";

/** What a `Menu` gets from the button that opens it. */
export interface MenuButtonLink {
  anchor: RefObject<HTMLButtonElement | null>;
  onClose: () => void;
}

/** A button that opens a `Menu` beside itself and closes it again. */
export function useMenuButton() {
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  return {
    isOpen,
    buttonProps: {
      ref: button,
      "aria-haspopup": "menu",
      "aria-expanded": isOpen,
      onClick: () => setOpen(!isOpen),
    },
    menuProps: { anchor: button, onClose: () => setOpen(false) },
  } as const;
}
