import "./CustomEmojiDialog.css";
import { useState } from "react";
import { createCustomEmoji, deleteCustomEmoji } from "../../api/custom-emoji";
import { listCustomEmojis } from "../../api/reactions";
import { HttpError } from "../../api/request";
import { isJustMade, makeOnce, removeOnce } from "../../api/unanswered";
import type { CustomEmoji } from "../../contracts/reactions";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useProductName, useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { useAction } from "../../ui/useAction";
import { CustomEmojiLibrary } from "./CustomEmojiLibrary";
import { CustomEmojiUpload } from "./CustomEmojiUpload";
import { addCustomEmoji, removeCustomEmoji } from "./custom-emojis";
import { findEmojiProblem } from "./emoji-file";

/** Adds, finds and removes the team's own emoji. */
export function CustomEmojiDialog() {
  const t = useTranslate();
  const core = useCore();
  const [name, setName] = useState("");
  const [file, setFile] = useState<File>();

  const isMine = (emoji: CustomEmoji) => core.isMe(emoji.creator) && isJustMade(emoji);
  const create = useAction(
    async (wanted: string, picture: File) => {
      const emoji = await makeOnce(
        () => createCustomEmoji(wanted, picture),
        async () => (await listCustomEmojis()).find((one) => one.name === wanted && isMine(one)),
      );
      return { emoji, picture };
    },
    (error) =>
      error instanceof HttpError && error.code === "CUSTOM_EMOJI_NAME_EXISTS"
        ? t("같은 이름의 커스텀 이모지가 이미 있습니다.")
        : t("커스텀 이모지를 업로드하지 못했습니다."),
    ({ emoji, picture }) => {
      addCustomEmoji(core, emoji);
      core.speak(`${t("등록된 이모지")}: ${emoji.name}`);
      // The next one may stand there already.
      setName((now) => (now.trim() === emoji.name ? "" : now));
      setFile((now) => (now === picture ? undefined : now));
    },
  );
  const remove = useAction(
    async (id: string) => {
      await removeOnce(
        () => deleteCustomEmoji(id),
        async () => (await listCustomEmojis()).every((one) => one.id !== id),
      );
      removeCustomEmoji(core, id);
    },
    () => t("커스텀 이모지를 삭제하지 못했습니다."),
  );
  const isBusy = create.busy || remove.busy;

  function submit() {
    if (file === undefined || isBusy) return;
    const finalName = name.trim().toLowerCase();
    const problem = findEmojiProblem(finalName, file);
    remove.setError(undefined);
    create.setError(problem && t(problem));
    if (problem === undefined) void create.run(finalName, file);
  }

  return (
    <Dialog
      size="large"
      eyebrow={useProductName()}
      title={t("커스텀 이모지")}
      description={t("팀에서 사용할 이모지를 검색하거나 새로 등록합니다.")}
      onClose={useDialogClose()}
    >
      <div className="custom-emoji-dialog">
        <CustomEmojiUpload
          name={name}
          file={file}
          isBusy={isBusy}
          error={create.error ?? remove.error}
          onName={setName}
          onFile={setFile}
          onSubmit={submit}
        />
        <CustomEmojiLibrary
          isBusy={isBusy}
          onRemove={(id) => {
            if (isBusy) return;
            create.setError(undefined);
            void remove.run(id);
          }}
        />
      </div>
    </Dialog>
  );
}
