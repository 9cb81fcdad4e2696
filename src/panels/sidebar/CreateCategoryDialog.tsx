/*
 * Makes a sidebar category in up to two requests: the first creates it, the second moves the open
 * channel into it if the box is ticked. The created category is kept in state between attempts, so
 * a failed move can be tried again without a second category. The caller hears of the result
 * through onCreated, either at the end of a full run or when the dialog is closed after the
 * creation alone went through.
 */
import "./CreateCategoryDialog.css";
import { useState } from "react";
import { HttpError } from "../../api/request";
import { createSidebarCategory, updateChannelCategory } from "../../api/sidebar";
import type { Channel } from "../../contracts/conversations";
import type { SidebarCategory } from "../../contracts/sidebar";
import { useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";

interface CreateCategoryDialogProps {
  /** The open channel, which can move into the new category at once. */
  channel: Channel | null;
  onClose: () => void;
  /** Told the category and the id of the channel that moved into it, or null. */
  onCreated: (category: SidebarCategory, channelId: string | null) => void;
}

/** Adds a category to the person's own sidebar. */
export function CreateCategoryDialog({ channel, onClose, onCreated }: CreateCategoryDialogProps) {
  const t = useTranslate();
  const [name, setName] = useState("");
  // Ticked from the start if a channel is open. With no channel the box is not drawn and this
  // stays false.
  const [isMoving, setMoving] = useState(channel !== null);
  // It stays when the channel could not follow: another attempt then moves the channel and creates nothing.
  const [created, setCreated] = useState<SidebarCategory>();

  const create = useAction(
    async () => {
      const category = created ?? (await createSidebarCategory(name.trim()));
      // Stored before the move is tried: if that request throws, the next run finds the category
      // here, and the name field is read-only from then on.
      setCreated(category);
      // Read anew on each attempt, so unticking the box after a failed move finishes with null and
      // sends no further request.
      const movedId = isMoving && channel ? channel.id : null;
      if (movedId !== null) await updateChannelCategory(movedId, category.id);
      onCreated(category, movedId);
    },
    (error) =>
      error instanceof HttpError && error.status === 409
        ? t("이미 같은 이름의 카테고리가 있습니다.")
        : t("카테고리를 만들지 못했습니다."),
    onClose,
  );
  const close = () => {
    // A category whose channel could not follow exists all the same, so the caller is told of it
    // with null as the moved id.
    if (created) onCreated(created, null);
    onClose();
  };

  return (
    <Dialog
      escape="when-idle"
      busy={create.busy}
      size="small"
      eyebrow={t("사이드바")}
      title={t("새로운 카테고리 생성")}
      description={t("카테고리는 나에게만 보입니다. 다른 구성원의 사이드바는 바뀌지 않습니다.")}
      error={create.error}
      onSubmit={() => {
        // Enter can submit the form without the button, so a name of nothing but spaces is stopped
        // here too.
        if (name.trim()) void create.run();
      }}
      onClose={close}
      footer={
        <DialogButtons
          busy={create.busy}
          busyLabel={t("처리 중…")}
          disabled={!name.trim()}
          onCancel={create.busy ? undefined : close}
        >
          {t("만들기")}
        </DialogButtons>
      }
    >
      <TextField
        autoFocus
        label={t("카테고리 이름")}
        placeholder={t("예: 진행 중인 프로젝트")}
        maxLength={60}
        readOnly={created !== undefined}
        value={name}
        onChange={setName}
      />
      {channel && (
        <label className="create-category-move">
          <input type="checkbox" checked={isMoving} onChange={(event) => setMoving(event.target.checked)} />
          <span>
            {channel.displayName} {t("채널을 이 카테고리로 옮기기")}
          </span>
        </label>
      )}
    </Dialog>
  );
}
