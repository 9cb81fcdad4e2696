/*
 * Renders the paperclip button that opens the file chooser and hands the chosen files to
 * addComposerFiles. The team's file policy supplies the accepted types, the size in the tooltip
 * and the number at which the button is disabled.
 */
import { useSlice } from "../../../core/context";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { FileChooser } from "../../../ui/FileChooser";
import { IconButton } from "../../../ui/IconButton";
import { useComposer, useComposerState } from "../composer";
import { addComposerFiles } from "./picked-files";
import { buildUploadAcceptList } from "./upload-extensions";

export function AttachButton() {
  const t = useTranslate();
  const composer = useComposer();
  const { maxFilesPerMessage, maxFileSizeMb, allowedExtensions } = useSlice(
    ({ team }) => team.bootstrap.filePolicy,
  );
  // addComposerFiles ignores files during an edit, so the button is disabled then instead of
  // opening a chooser without effect.
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const busy = useComposerState((state) => state.busy);
  // Counts only files already held: with a limit of 2, the second one disables the button.
  // Somebody holding one can still choose two more, and addComposerFiles then takes neither.
  const isFull = useComposerState((state) => state.content.files.length >= maxFilesPerMessage);
  const label = t("파일 첨부");
  return (
    <FileChooser
      label={t("첨부할 파일 선택")}
      accept={buildUploadAcceptList(allowedExtensions)}
      multiple
      onChoose={(files) => addComposerFiles(composer, files)}
    >
      {(open) => (
        <IconButton
          icon="paperclip"
          label={label}
          title={`${label} · ${maxFileSizeMb} MB · ${t(`최대 ${maxFilesPerMessage}개`, `up to ${countOf(maxFilesPerMessage, "file")}`)}`}
          disabled={isEditing || busy || isFull}
          // Whoever chooses no file after all writes on.
          onMouseDown={(event) => event.preventDefault()}
          onClick={open}
        />
      )}
    </FileChooser>
  );
}
