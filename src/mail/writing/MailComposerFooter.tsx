/*
 * Shows the actions for one mail: attaching files, deleting the draft and sending it, with a line
 * of status between them. Busy, status and mode come from writing.store, while the caller works
 * out whether the mail can be sent and what stands in the way. Asking to delete swaps the whole
 * footer for a question, so nothing can be attached or sent until it is answered.
 */
import { useState } from "react";
import { useStore } from "zustand";
import { toShownName } from "../../contracts/fields";
import { useCore } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { FileChooser } from "../../ui/FileChooser";
import { IconButton } from "../../ui/IconButton";
import type { MailWriting } from "./MailWriting";

interface MailComposerFooterProps {
  writing: MailWriting;
  /** What the person has to do before it can be sent. */
  obstacle: KnownText | undefined;
  /**
   * Whether the account is known and there is a recipient. An obstacle is passed separately, and
   * either of the two disables the send button.
   */
  canSend: boolean;
  onSend: () => void;
  /** The person does not want to delete the mail after all. */
  onWriteOn: () => void;
}

/** What can be done with the mail, and how far it is saved. */
export function MailComposerFooter({
  writing,
  obstacle,
  canSend,
  onSend,
  onWriteOn,
}: MailComposerFooterProps) {
  const t = useTranslate();
  const core = useCore();
  const busy = useStore(writing.store, (state) => state.busy);
  const status = useStore(writing.store, (state) => state.status);
  // An obstacle takes the place of the save status, which shows again once the obstacle is gone.
  const notice = obstacle ?? status;
  const isForward = useStore(writing.store, ({ draft }) => draft.mode === "forward");
  // Lives in this component, so folding the composer, which unmounts the footer, also drops an
  // open question.
  const [isDeleting, setDeleting] = useState(false);
  const attach = (files: readonly File[]) => {
    // Adds the files to the uploads at once and uploads them in the background; a refusal turns up
    // later in the file list.
    writing.files.attach(files);
    core.speak(`${t("선택한 파일")}: ${files.map(({ name }) => toShownName(name)).join(", ")}`);
  };
  if (isDeleting) {
    return (
      <Callout
        kind="danger"
        action={
          <span className="mail-composer-answers">
            <Button small kind="danger" disabled={busy} onClick={() => void writing.delete()}>
              {t("초안 삭제")}
            </Button>
            <Button
              small
              autoFocus
              onClick={() => {
                // The question has to go as well as the focus move: onWriteOn puts the caret back
                // into the mail's text.
                setDeleting(false);
                onWriteOn();
              }}
            >
              {t("계속 작성")}
            </Button>
          </span>
        }
      >
        {t("작성 중인 메일을 삭제할까요?")}
      </Callout>
    );
  }
  return (
    <footer className="mail-composer-footer">
      <FileChooser label={t("메일 첨부파일 선택")} multiple onChoose={attach}>
        {(open) => (
          <IconButton
            icon="paperclip"
            label={t("파일 첨부")}
            disabled={busy}
            // Whoever was writing writes on once the file is chosen: a space must not ask for another one.
            onMouseDown={(event) => event.preventDefault()}
            onClick={open}
          />
        )}
      </FileChooser>
      <IconButton icon="trash" label={t("초안 삭제")} disabled={busy} onClick={() => setDeleting(true)} />
      <span className="mail-composer-status" role="status">
        {notice && t(notice)}
      </span>
      <ActionButton
        kind="primary"
        icon="send"
        busy={busy}
        busyLabel={t("처리 중…")}
        disabled={!canSend || obstacle !== undefined}
        onClick={onSend}
      >
        {isForward ? t("메일 전달") : t("메일 보내기")}
      </ActionButton>
    </footer>
  );
}
