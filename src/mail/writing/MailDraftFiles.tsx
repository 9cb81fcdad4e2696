/*
 * Lists the attached files by id, followed by the uploads that are running or have failed. Both
 * come from writing.store: detaching writes a shorter list of ids to the draft, while closing a
 * failed upload only drops its entry.
 */
import { useStore } from "zustand";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { Spinner } from "../../ui/Spinner";
import { mailErrorText } from "../mail-error-text";
import type { MailUpload } from "./MailFiles";
import type { MailWriting } from "./MailWriting";

/** The files that go with the mail, and those that are on their way. */
export function MailDraftFiles({ writing }: { writing: MailWriting }) {
  const t = useTranslate();
  const ids = useStore(writing.store, ({ draft }) => draft.attachmentIds);
  // An upload that succeeds hands its id on before its entry is removed here. forget() compares by
  // identity, so the entry must be passed on as the very object from the store.
  const uploads = useStore(writing.store, (state) => state.uploads);
  if (ids.length + uploads.length === 0) return null;
  return (
    <ul className="mail-draft-files" aria-label={t("첨부파일")}>
      {ids.map((id) => {
        // A number stands for a file whose name this tab does not know: the second of the foreign
        // ids gives 2 and is shown as "Attachment 2".
        const known = writing.files.findName(id);
        const name = typeof known === "string" ? known : t(`첨부파일 ${known}`, `Attachment ${known}`);
        return (
          <li key={id} className="mail-draft-file">
            <Icon name="paperclip" size={14} />
            <span className="mail-draft-file-name" title={name}>
              {name}
            </span>
            <IconButton
              icon="close"
              label={t(`${name} 첨부 해제`, `Detach ${name}`)}
              // Whoever was writing writes on.
              onMouseDown={(event) => event.preventDefault()}
              onClick={() => writing.change({ attachmentIds: ids.filter((other) => other !== id) })}
            />
          </li>
        );
      })}
      {uploads.map((upload) => (
        <UploadedFile key={upload.id} upload={upload} onForget={() => writing.files.forget(upload)} />
      ))}
    </ul>
  );
}

/**
 * A running upload has no close button; only a failed one can be taken from the list.
 */
function UploadedFile({ upload: { name, failure }, onForget }: { upload: MailUpload; onForget: () => void }) {
  const t = useTranslate();
  const language = useLanguage();
  if (failure === undefined) {
    return (
      <li className="mail-draft-file" aria-busy>
        <Spinner />
        <span className="mail-draft-file-name">{name}</span>
      </li>
    );
  }
  // MailComposer looks for the "refused" class to scroll to this row.
  return (
    <li className="mail-draft-file refused" role="alert">
      <Icon name="alert-circle" size={14} />
      <span className="mail-draft-file-name">
        {name}: {mailErrorText(failure, language)}
      </span>
      <IconButton icon="close" label={t("닫기")} onClick={onForget} />
    </li>
  );
}
