import type { ComponentProps } from "react";
import { useCore } from "../../core/context";
import { MenuItem } from "../../ui/MenuItem";
import { openInfo } from "./feature";
import type { InfoPanelView } from "./info-panel";

interface ViewItemProps extends Omit<ComponentProps<typeof MenuItem>, "onChoose"> {
  view: InfoPanelView;
}

/** Leads to another view of the panel. */
export function ViewItem({ view, ...item }: ViewItemProps) {
  const core = useCore();
  // These are sizes, not calls for attention: whoever looks here wants the number.
  return <MenuItem {...item} badgeLimit={Number.POSITIVE_INFINITY} onChoose={() => openInfo(core, view)} />;
}
