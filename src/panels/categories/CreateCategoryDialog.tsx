/*
 * A dialog that creates a sidebar category and, if wanted, moves the open channel into it.
 * Creating and moving are two requests, so the new category is kept in state between attempts, and
 * a retry after a failed move skips the first request. The shared team state is patched only when
 * both steps are through, or when the person closes the dialog after creating succeeded and moving
 * did not.
 */
import "./CreateCategoryDialog.css";
import { useState } from "react";
import { updateChannelCategory } from "../../api/sidebar";
import { isTaken } from "../../api/unanswered";
import { maxCategoryNameLength, type SidebarCategory } from "../../contracts/sidebar";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { findChannel } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { TextField } from "../../ui/TextField";
import { useClosingAction } from "../../ui/useClosingAction";
import { createCategory, showCreatedCategory } from "./categories";

/** Adds a category to the person's own sidebar. The open channel can move into it at once. */
export function CreateCategoryDialog() {
  const t = useTranslate();
  const core = useCore();
  const onClose = useDialogClose();
  // Undefined when the open conversation matches no channel; the checkbox for moving is then left
  // out.
  const channel = useSlice(({ team, view }) => findChannel(team.bootstrap, view.conversation?.id));
  const [name, setName] = useState("");
  // Only the first render decides this default. If another channel is opened later, the person's
  // choice stays as it is.
  const [isMoving, setMoving] = useState(channel !== undefined);
  // It stays when the channel could not follow: another attempt then moves the channel and creates nothing.
  const [created, setCreated] = useState<SidebarCategory>();

  const create = useClosingAction(
    async () => {
      const category = created ?? (await createCategory(core, name.trim()));
      // Must come before the move: if that request throws, the category is already remembered for
      // the next attempt.
      setCreated(category);
      // Null means that only the category is added and the channel lists stay as they are.
      const movedId = isMoving && channel ? channel.id : null;
      if (movedId !== null) await updateChannelCategory(movedId, category.id);
      showCreatedCategory(core, category, movedId);
    },
    (error) =>
      isTaken(error) ? t("이미 같은 이름의 카테고리가 있습니다.") : t("카테고리를 만들지 못했습니다."),
    onClose,
  );
  const close = () => {
    // The category exists on the server although its channel did not follow, so it is listed
    // without one. Otherwise the sidebar would not show it yet.
    if (created) showCreatedCategory(core, created, null);
    onClose();
  };

  return (
    <Dialog
      busy={create.busy}
      size="small"
      eyebrow={t("사이드바")}
      title={t("새로운 카테고리 생성")}
      description={t("카테고리는 나에게만 보입니다. 다른 구성원의 사이드바는 바뀌지 않습니다.")}
      error={create.error}
      onSubmit={() => {
        // A name of spaces alone trims to nothing and sends no request.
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
        maxLength={maxCategoryNameLength}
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
