/*
 * Draws the button that opens the organization directory, and tells assistive technology whether
 * that dialog is open.
 */
import { useCore, useSlice } from "../../core/context";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { Icon } from "../../ui/Icon";

/**
 * Created once for the module: `isOpen` finds the dialog by comparing component identity, which a
 * lazy component made anew in each render would not match.
 */
const OrganizationDirectoryDialog = lazyScreen(
  () => import("./OrganizationDirectoryDialog"),
  (module) => module.OrganizationDirectoryDialog,
);

export function DirectoryButton() {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useSlice(({ view }) =>
    view.dialogs.some(({ Dialog }) => Dialog === OrganizationDirectoryDialog),
  );
  return (
    <button
      type="button"
      className="workspace-utility-button"
      aria-label={t("조직도")}
      title={t("조직도")}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={() => openTeamDialog(core, OrganizationDirectoryDialog, {})}
    >
      <Icon name="organization" size={23} />
    </button>
  );
}
