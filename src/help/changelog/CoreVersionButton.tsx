/*
 * Shows the client's version as a button that opens the changelog. The version comes from its own
 * small module, so the button needs neither the dialog nor the commit data until they are asked
 * for.
 */
import "./CoreVersionButton.css";
import { useCore } from "../../core/context";
import { openTeamDialog } from "../../core/navigation/dialogs";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { Icon } from "../../ui/Icon";
import { coreVersion } from "./core-version";

/**
 * The dynamic import keeps the dialog out of this module's static imports; the second function
 * picks its component from the loaded module.
 */
const CoreChangelogDialog = lazyScreen(
  () => import("./CoreChangelogDialog"),
  (module) => module.CoreChangelogDialog,
);

/** Tells at the sidebar's foot which client this is; behind it stands what has changed since the others. */
export function CoreVersionButton() {
  const core = useCore();
  const t = useTranslate();
  const version = t(`코어 ${coreVersion}`, `Core ${coreVersion}`);
  const name = t(`${version} · 변경 이력`, `${version} · Changelog`);
  return (
    <button
      type="button"
      className="core-version"
      title={name}
      aria-label={name}
      aria-haspopup="dialog"
      onClick={() => openTeamDialog(core, CoreChangelogDialog, {})}
    >
      <Icon name="clock" size={14} />
      <span>{version}</span>
      <Icon name="chevron-right" size={14} />
    </button>
  );
}
