/*
 * Offers the button that adds files to a composer. The visible button forwards its click to a
 * hidden file input, and the chosen files go to `addComposerFiles`. The policy sets the accepted
 * types and the count at which the button is disabled; the size limit is just told in the tooltip
 * here.
 */
import { useRef } from "react";
import type { FilePolicy } from "../../contracts/policies";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { addComposerFiles } from "./attachments";
import { type Composer, useComposer } from "./composer";
import { buildUploadAcceptList } from "./upload-extensions";

interface AttachButtonProps {
  composer: Composer;
  isEditing: boolean;
  filePolicy: FilePolicy;
}

export function AttachButton({ composer, isEditing, filePolicy }: AttachButtonProps) {
  const t = useTranslate();
  const { maxFilesPerMessage, maxFileSizeMb, allowedExtensions } = filePolicy;
  const busy = useComposer(composer, (state) => state.busy);
  // With a limit of 10 the button still works at 9 files and is disabled at 10. The selector
  // returns a boolean, so what matters here is crossing the limit and not the exact count.
  const isFull = useComposer(composer, (state) => state.content.files.length >= maxFilesPerMessage);
  // Needed to open the file chooser from the button. The input itself is out of the Tab order, so
  // the keyboard meets one control and not two.
  const picker = useRef<HTMLInputElement>(null);
  const label = t("파일 첨부");
  return (
    <>
      <input
        ref={picker}
        type="file"
        className="visually-hidden"
        aria-label={t("첨부할 파일 선택")}
        tabIndex={-1}
        multiple
        accept={buildUploadAcceptList(allowedExtensions)}
        disabled={isEditing}
        onChange={({ currentTarget }) => {
          // The files are copied into an array before the value is cleared, since clearing it
          // empties the input's selection. A missing list counts as no files.
          addComposerFiles(composer, [...(currentTarget.files ?? [])]);
          // The same file can be chosen again.
          currentTarget.value = "";
        }}
      />
      <IconButton
        icon="paperclip"
        label={label}
        title={`${label} · ${maxFileSizeMb} MB · ${t(`최대 ${maxFilesPerMessage}개`, `up to ${countOf(maxFilesPerMessage, "file")}`)}`}
        disabled={isEditing || busy || isFull}
        onClick={() => picker.current?.click()}
      />
    </>
  );
}
