/*
 * Tells that a message is being edited and lets the person cancel that. It draws nothing outside
 * an edit.
 */
import "./EditBanner.css";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { useComposer, useComposerState } from "./composer";
import { cancelEdit } from "./editing";

export function EditBanner() {
  const t = useTranslate();
  const composer = useComposer();
  const busy = useComposerState((state) => state.busy);
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const cancel = t("수정 취소");
  // The early return has to stay below the hooks, which React needs in the same order on each
  // draw.
  if (!isEditing) return null;
  return (
    <div className="edit-banner">
      <Icon name="pencil" size={14} />
      <span>{t("메시지 수정 중")}</span>
      <IconButton
        icon="close"
        label={cancel}
        title={`${cancel} · Esc`}
        disabled={busy}
        onClick={() => {
          cancelEdit(composer);
          // The box is there only while the composer is on the screen.
          composer.box?.focus();
        }}
      />
    </div>
  );
}
