import { useRef, useState } from "react";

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
