import "./UtilityRail.css";
import { useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { OrganizationDirectory, openOrganizationDirectory } from "./feature";

/** What helps with the work beside all conversations. It speaks Korean to everybody, as what it opens does. */
export function UtilityRail() {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useSlice(({ view }) => view.dialogs.some(({ Dialog }) => Dialog === OrganizationDirectory));
  return (
    <nav className="workspace-utility-rail" aria-label={t("업무 도구")}>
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
    </nav>
  );
}
