/*
 * Asks for one name and sends it through changeMailFolder. Whether `folder` is given decides
 * everything that differs between the two uses: the first value of the field, the title, the word
 * on the button and the action that is sent. useAction supplies the busy and error state that the
 * dialog shows.
 */
import { useState } from "react";
import { type MailAccount, type MailFolder, maxMailFolderNameLength } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Dialog } from "../../ui/Dialog";
import { DialogButtons } from "../../ui/DialogButtons";
import { TextField } from "../../ui/TextField";
import { useAction } from "../../ui/useAction";
import { mailErrorText } from "../mail-error-text";
import { mailProviders } from "../providers";
import { changeMailFolder } from "./follow-operations";

interface MailFolderDialogProps {
  account: MailAccount;
  /** The folder that gets another name; without one a new folder is made. */
  folder?: MailFolder;
}

/** Makes a label or folder, or gives one another name. */
export function MailFolderDialog({ account, folder }: MailFolderDialogProps) {
  const t = useTranslate();
  const core = useCore();
  const language = useLanguage();
  const close = useDialogClose();
  // Read at mount only: a folder that changes while the dialog is open does not overwrite what has
  // been typed.
  const [name, setName] = useState(folder?.name ?? "");
  // The name goes out trimmed, so " Bills " is sent as "Bills"; one of spaces alone trims to
  // nothing and keeps the button disabled. A rename points to its folder by id, since the name is
  // what changes.
  const save = useAction(
    () =>
      changeMailFolder(core, {
        accountId: account.id,
        name: name.trim(),
        ...(folder ? { action: "rename", folder: folder.id } : { action: "create" }),
      }),
    (failure) => mailErrorText(failure, language),
    close,
  );
  return (
    <Dialog
      size="small"
      title={t(folder ? "이름 변경" : mailProviders[account.provider].newFolder)}
      error={save.error}
      busy={save.busy}
      onSubmit={save.run}
      onClose={close}
      footer={
        <DialogButtons
          busy={save.busy}
          busyLabel={t("저장 중…")}
          disabled={name.trim() === ""}
          onCancel={close}
        >
          {t(folder ? "변경" : "만들기")}
        </DialogButtons>
      }
    >
      <TextField
        label={t("이름")}
        value={name}
        onChange={setName}
        maxLength={maxMailFolderNameLength}
        autoFocus
      />
    </Dialog>
  );
}
