/*
 * A dialog with one radio button for each category, and one for none, that moves a channel within
 * the person's own sidebar. The channel's place is noted once at opening, and the choice starts
 * from there. On submit the server is asked first and the shared team state is patched only after
 * that request succeeds, so a failed one leaves the sidebar as it was.
 */
import "./MoveChannelCategoryDialog.css";
import { useId, useState } from "react";
import { updateChannelCategory } from "../../api/sidebar";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { findChannel } from "../../core/team/team";
import { useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { useClosingAction } from "../../ui/useClosingAction";
import { useNamingOnceLeft } from "../../ui/useNamingOnceLeft";
import { showMovedChannel } from "./categories";

/** Puts a channel into another category of the person's own sidebar. */
export function MoveChannelCategoryDialog({ channelId }: { channelId: string }) {
  const t = useTranslate();
  const core = useCore();
  const onClose = useDialogClose();
  const channelName = useSlice(({ team }) => findChannel(team.bootstrap, channelId)?.displayName);
  const categories = useSlice(({ team }) => team.bootstrap.sidebarCategories);
  // Radio buttons exclude each other by a common name, so it has to differ from that of any other
  // group on the page.
  const groupName = useId();
  // Held in state so that a later change of `categories` does not alter what counts as unmoved.
  // Null means that the channel stands in no category.
  const [formerId] = useState(
    () => categories.find(({ channelIds }) => channelIds.includes(channelId))?.id ?? null,
  );
  const [chosenId, setChosenId] = useState(formerId);
  const nameOnceLeft = useNamingOnceLeft(channelName ?? "");
  const move = useClosingAction(
    async () => {
      // An unchanged choice sends nothing. Without this, `showMovedChannel` would still put the
      // channel last in its own category: choosing the same place for 1 in [1, 2, 3] would give
      // [2, 3, 1].
      if (chosenId === formerId) return;
      await updateChannelCategory(channelId, chosenId);
      showMovedChannel(core, channelId, chosenId);
    },
    () => nameOnceLeft(t("카테고리를 변경하지 못했습니다.")),
    onClose,
  );

  return (
    <Dialog
      size="small"
      eyebrow={channelName}
      title={t("카테고리로 이동")}
      description={t("카테고리는 나에게만 보입니다. 다른 구성원의 사이드바는 바뀌지 않습니다.")}
      error={move.error}
      onSubmit={() => void move.run()}
      onClose={onClose}
      footer={
        <DialogButtons busy={move.busy} busyLabel={t("처리 중…")} onCancel={onClose}>
          {t("이동")}
        </DialogButtons>
      }
    >
      <fieldset className="category-choices">
        <legend className="visually-hidden">{t("카테고리로 이동")}</legend>
        {[{ id: null, name: t("카테고리 없음") }, ...categories].map(({ id, name }) => (
          <label key={id} className="category-choice">
            <input
              type="radio"
              name={groupName}
              autoFocus={id === formerId}
              checked={id === chosenId}
              onChange={() => setChosenId(id)}
            />
            <span>{name}</span>
          </label>
        ))}
      </fieldset>
      {categories.length === 0 && (
        <p className="category-choices-note">
          {t("만들어 둔 카테고리가 없습니다. 사이드바의 + 에서 먼저 만드세요.")}
        </p>
      )}
    </Dialog>
  );
}
