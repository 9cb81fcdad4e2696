/*
 * Renders the sidebar row that leads to the drafts screen, with the count that its parent passes
 * in.
 */
import { useCore, useSlice } from "../../core/context";
import { navigate } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildDraftsPath } from "../../lib/routes";
import { CountBadge } from "../../ui/CountBadge";
import { Icon } from "../../ui/Icon";
import { SidebarRow } from "../../ui/SidebarRow";

/** The way to the drafts, while there are any. */
export function DraftsLink({ count }: { count: number }) {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useSlice(({ view }) => view.route.kind === "drafts");
  // The row stays at a count of zero while the drafts screen is open, so deleting the last draft
  // there does not take away the current row.
  if (count === 0 && !isOpen) return null;
  return (
    <SidebarRow
      mark={<Icon name="pencil" size={15} />}
      name={t("초안")}
      isCurrent={isOpen}
      onClick={() => navigate(core, buildDraftsPath())}
    >
      <CountBadge count={count} />
    </SidebarRow>
  );
}
