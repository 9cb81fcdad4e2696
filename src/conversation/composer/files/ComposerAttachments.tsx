/*
 * Lists the files in the composer's content as removable chips, and renders nothing while there
 * are none. Chips are keyed by the id given at picking, so two files of the same name stay apart.
 */
import "./ComposerAttachments.css";
import { useTranslate } from "../../../language/useTranslate";
import { useComposer, useComposerState } from "../composer";
import { ComposerAttachmentChip } from "./ComposerAttachmentChip";
import { removeComposerFile } from "./picked-files";

export function ComposerAttachments() {
  const t = useTranslate();
  const composer = useComposer();
  const files = useComposerState((state) => state.content.files);
  if (files.length === 0) return null;
  return (
    <ul className="composer-attachments" aria-label={t("선택한 파일")}>
      {files.map(({ id, file }) => (
        <li key={id}>
          <ComposerAttachmentChip
            file={file}
            onRemove={() => {
              // Removal takes the clicked button off the page, so focus moves to the text box
              // rather than getting lost.
              removeComposerFile(composer, id);
              composer.box?.focus();
            }}
          />
        </li>
      ))}
    </ul>
  );
}
