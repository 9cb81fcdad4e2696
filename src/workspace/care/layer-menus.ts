import type { Core } from "../../core/core";
import { closeMenu } from "../../core/navigation/navigate";
import { watch } from "../../core/watch";
import { addKeyLayer } from "../../ui/key-layers";

/**
 * A menu lies over whatever was open before it, such as the help with writing, which has its own use for Escape: that and the
 * browser's Back close the menu first.
 */
export function layerMenus(core: Core): () => void {
  let remove = () => {};
  const follow = (menu: string | undefined) => {
    remove();
    remove = menu === undefined ? () => {} : addKeyLayer({ onEscape: () => closeMenu(core) });
  };
  follow(core.state.view.menu);
  const stop = watch(core, ({ view }) => view.menu, follow);
  return () => {
    stop();
    remove();
  };
}
