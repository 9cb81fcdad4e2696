import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { OrganizationDirectoryDialog, openOrganizationDirectory } from "./feature";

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
      onClick={() => openOrganizationDirectory(core)}
    >
      <Icon name="organization" size={23} />
    </button>
  );
}
