/*
 * Draws the header button that toggles the saved messages panel. Its filled icon and pressed state
 * come from the view's current panel, so they stay right however the panel was opened or closed.
 */
import { useCore, useSlice } from "../../core/context";
import { toggleAddressedPanel } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildSavedPath } from "../../lib/routes";
import { HeaderButton } from "../../ui/HeaderButton";

export function SavedMessagesButton() {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useSlice(({ view }) => view.panel?.name === "saved-messages");
  return (
    <HeaderButton
      icon="bookmark"
      filled={isOpen}
      label={t("나중에 보기")}
      aria-pressed={isOpen}
      onClick={() => toggleAddressedPanel(core, buildSavedPath())}
    />
  );
}
