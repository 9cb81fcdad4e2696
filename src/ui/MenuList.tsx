import "./MenuList.css";
import type { ComponentProps } from "react";
import { handleMenuKeys } from "./menu-keys";

/** A menu that stands in the page or in a dialog; `Menu` is the floating one. */
export function MenuList({ label, ...menu }: ComponentProps<"div"> & { label: string }) {
  return <div {...menu} className="menu-list" role="menu" aria-label={label} onKeyDown={handleMenuKeys} />;
}
