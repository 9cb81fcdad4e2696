/*
 * Lists the files waiting in the composer and lets each be removed. Entries are keyed by their own
 * id and not by file name, so two files of the same name can stand side by side.
 */
import "./ComposerAttachments.css";
import { useTranslate } from "../../language/useTranslate";
import { removeComposerFile } from "./attachments";
import { ComposerAttachmentChip } from "./ComposerAttachmentChip";
import { type Composer, useComposer } from "./composer";

export function ComposerAttachments({ composer }: { composer: Composer }) {
  const t = useTranslate();
  const files = useComposer(composer, (state) => state.content.files);
  if (files.length === 0) return null;
  return (
    <ul className="composer-attachments" aria-label={t("선택한 파일")}>
      {files.map(({ id, file }) => (
        <li key={id}>
          <ComposerAttachmentChip
            file={file}
            onRemove={() => {
              // The pressed button disappears with its chip, so the focus moves to the text field;
              // `box` is undefined while no field is mounted.
              removeComposerFile(composer, id);
              composer.box?.focus();
            }}
          />
        </li>
      ))}
    </ul>
  );
}
