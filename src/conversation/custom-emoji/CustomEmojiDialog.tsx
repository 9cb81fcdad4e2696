/*
 * Joins the form for a new emoji with the list of existing ones, and performs the requests of
 * both. The name and the picture live here, so that a finished upload can clear them while the
 * form only shows them. Each change runs under a key of its own, the name for an addition and the
 * id for a removal, and each part asks by that key whether it is busy. What succeeds goes into the
 * shared customEmojis state, from which the library draws its list.
 */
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
import { useActionLine } from "../../ui/useActionLine";
import { CustomEmojiLibrary } from "./CustomEmojiLibrary";
import { CustomEmojiUpload } from "./CustomEmojiUpload";
import { addCustomEmoji, customEmojis, removeCustomEmoji } from "./custom-emojis";
import { findEmojiProblem } from "./emoji-file";

/** Adds, finds and removes the team's own emoji. */
export function CustomEmojiDialog() {
  const t = useTranslate();
  const core = useCore();
  const [name, setName] = useState("");
  const [file, setFile] = useState<File>();
  // The form as it would be sent: " Party " becomes "party". It is also the key by which the form
  // asks whether it is busy, so typing another name frees the form while the first upload still
  // runs.
  const finalName = name.trim().toLowerCase();

  // The name alone does not prove that an upload went through, since a colleague may own an emoji
  // of that name. It must also be the person's own and new.
  const isMine = (emoji: CustomEmoji) => core.isMe(emoji.creator) && isJustMade(emoji);
  // Whoever adds or removes several waits for none of them.
  const change = useActionLine(
    (what: string, _of: string, _perform: () => Promise<void>, _describe: (error: unknown) => string) => what,
    (_what, _of, perform) => perform(),
    // Beside the next one it would be told of that.
    (error, _what, of, _perform, describe) => (of === finalName ? "" : `:${of}: · `) + describe(error),
  );
  const create = (wanted: string, picture: File) =>
    change.run(
      wanted,
      wanted,
      async () => {
        const emoji = await makeOnce(
          () => createCustomEmoji(wanted, picture),
          async () => (await listCustomEmojis()).find((one) => one.name === wanted && isMine(one)),
        );
        // Besides showing the emoji, this discards a list still on its way, which might lack it.
        addCustomEmoji(core, emoji);
        core.speak(`${t("등록된 이모지")}: ${emoji.name}`);
        // The next one may stand there already.
        setName((now) => (now.trim() === emoji.name ? "" : now));
        // Compared by identity: a picture chosen during the upload is another File and stays for
        // the next emoji.
        setFile((now) => (now === picture ? undefined : now));
      },
      (error) =>
        error instanceof HttpError && error.code === "CUSTOM_EMOJI_NAME_EXISTS"
          ? t("같은 이름의 커스텀 이모지가 이미 있습니다.")
          : t("커스텀 이모지를 업로드하지 못했습니다."),
    );
  // The name is looked up before the request, while the emoji is still in the list, so that a
  // failure can be told as ":ship: · …".
  const remove = (id: string) =>
    change.run(
      id,
      customEmojis.get(core).list.find((emoji) => emoji.id === id)?.name ?? "",
      async () => {
        // The id's absence from a fresh list counts as success; an empty list passes too.
        await removeOnce(
          () => deleteCustomEmoji(id),
          async () => (await listCustomEmojis()).every((one) => one.id !== id),
        );
        removeCustomEmoji(core, id);
      },
      () => t("커스텀 이모지를 삭제하지 못했습니다."),
    );

  // The name and picture are checked before anything is sent: "p" is too short and only sets the
  // error, without a request.
  function submit() {
    if (file === undefined) return;
    const problem = findEmojiProblem(finalName, file);
    if (problem === undefined) void create(finalName, file);
    else change.setError(t(problem));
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
          isBusy={change.isBusy(finalName)}
          error={change.error}
          onName={setName}
          onFile={setFile}
          onSubmit={submit}
        />
        <CustomEmojiLibrary isBusy={change.isBusy} onRemove={(id) => void remove(id)} />
      </div>
    </Dialog>
  );
}
