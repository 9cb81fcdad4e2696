import type { Core } from "../../core/core";
import { isSearchShown } from "./search";

/** The words of a search that is out of sight give way to those of whoever presses its field again. Returns the way to stop. */
export function beginAnew(core: Core): () => void {
  const press = ({ target: field }: MouseEvent) => {
    if (!(field instanceof HTMLInputElement) || field.closest(".search-box") === null) return;
    if (document.activeElement === field || isSearchShown(core.state.view)) return;
    // The press itself would put the caret between them.
    field.addEventListener("click", () => field.select(), { once: true });
  };
  addEventListener("mousedown", press);
  return () => removeEventListener("mousedown", press);
}
