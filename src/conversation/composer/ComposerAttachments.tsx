import "./ComposerAttachments.css";
import { type Language, translate } from "../../language/translate";
import { removeComposerFile } from "./attachments";
import { ComposerAttachmentChip } from "./ComposerAttachmentChip";
import { type Composer, useComposer } from "./composer";

export function ComposerAttachments({ composer, language }: { composer: Composer; language: Language }) {
  const files = useComposer(composer, (state) => state.content.files);
  if (files.length === 0) return null;
  return (
    <ul className="composer-attachments" aria-label={translate(language, "선택한 파일")}>
      {files.map(({ id, file }) => (
        <li key={id}>
          <ComposerAttachmentChip
            file={file}
            language={language}
            onRemove={() => {
              removeComposerFile(composer, id);
              composer.box?.focus();
            }}
          />
        </li>
      ))}
    </ul>
  );
}
