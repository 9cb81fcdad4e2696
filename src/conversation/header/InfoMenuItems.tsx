/*
 * Turns a fixed table into menu entries that open the info panel at the matching view, leaving out
 * the views its caller names.
 */
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { openInfo } from "../../panels/info/feature";
import { MenuItem } from "../../ui/MenuItem";

/**
 * The order here is the order in the menu. The const assertion keeps the view names literal, and
 * they also serve as keys, so they must stay unique.
 */
const views = [
  { view: "members", icon: "user", label: "구성원 보기" },
  { view: "pins", icon: "pin", label: "고정된 메시지" },
  { view: "media", icon: "image", label: "미디어" },
  { view: "files", icon: "file-text", label: "파일" },
  { view: "links", icon: "link", label: "링크" },
] as const;

/** The ways to the people of the open conversation and to what they have shared. */
export function InfoMenuItems({ without = [] }: { without?: readonly string[] }) {
  const t = useTranslate();
  const core = useCore();
  return views
    .filter(({ view }) => !without.includes(view))
    .map(({ view, icon, label }) => (
      <MenuItem key={view} icon={icon} label={t(label)} onChoose={() => openInfo(core, view)} />
    ));
}
