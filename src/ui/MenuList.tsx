import "./MenuList.css";
import type { ReactNode } from "react";
import { handleMenuKeys } from "./menu-keys";

/** A menu that stands in the page or in a dialog; `Menu` is the floating one. */
export function MenuList({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div className="menu-list" role="menu" aria-label={label} onKeyDown={handleMenuKeys}>
      {children}
    </div>
  );
}
