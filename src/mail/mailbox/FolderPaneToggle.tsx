/*
 * Folds the folder pane in and out: the button reads isFolderPaneOpen from the shared mailbox
 * state and patches the opposite back, so its label follows whoever else changes the flag.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { mailbox } from "./mailbox";

export function FolderPaneToggle() {
  const t = useTranslate();
  const core = useCore();
  const isOpen = useFeatureState(mailbox, (state) => state.isFolderPaneOpen);
  return (
    <IconButton
      icon="folder"
      label={t(isOpen ? "편지함 메뉴 접기" : "편지함 메뉴 열기")}
      title={t("편지함 메뉴")}
      onClick={() => mailbox.patch(core, { isFolderPaneOpen: !isOpen })}
    />
  );
}
