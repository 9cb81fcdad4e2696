/*
 * Draws the menu item that toggles the saved messages panel by the same path as the header button;
 * a filled bookmark means that the panel is open and that choosing the item closes it.
 */
import { useCore, useSlice } from "../../core/context";
import { toggleAddressedPanel } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildSavedPath } from "../../lib/routes";
import { MenuItem } from "../../ui/MenuItem";

/** The way to the saved messages in the menu of phones. */
export function SavedMessagesEntry() {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useSlice(({ view }) => view.panel?.name === "saved-messages");
  return (
    <MenuItem
      icon="bookmark"
      filled={isOpen}
      label={t("나중에 보기")}
      onChoose={() => toggleAddressedPanel(core, buildSavedPath())}
    />
  );
}
