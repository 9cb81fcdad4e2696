/*
 * Shows one picked file as a chip with a picture, its name, its size and a button that calls
 * onRemove. Inline image types get a preview from the local file itself, so nothing has to be
 * uploaded first; others get an icon for their kind. The chip holds no state, and its parent
 * decides what removal does.
 */
import "./ComposerAttachmentChip.css";
import { toShownName } from "../../../contracts/fields";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { isInlineImageType, resolveFileKind } from "../../../lib/file-kinds";
import { formatFileSize } from "../../../lib/format";
import { Icon } from "../../../ui/Icon";
import { IconButton } from "../../../ui/IconButton";
import { LocalImage } from "../../../ui/LocalImage";

/** A file that waits for its message. */
export function ComposerAttachmentChip({ file, onRemove }: { file: File; onRemove: () => void }) {
  const t = useTranslate();
  const language = useLanguage();
  // Only for display, in the text, the tooltip and the remove label; the icon is still chosen from
  // the file's own name and type.
  const name = toShownName(file.name);
  return (
    <div className="composer-attachment-chip">
      <span className="composer-attachment-chip-picture">
        {isInlineImageType(file.type) ? (
          <LocalImage file={file} />
        ) : (
          <Icon name={resolveFileKind(file.name, file.type).icon} size={20} />
        )}
      </span>
      <span className="composer-attachment-chip-text">
        <span className="composer-attachment-chip-name" title={name}>
          {name}
        </span>
        <small>{formatFileSize(file.size, language)}</small>
      </span>
      <IconButton icon="close" label={`${name} · ${t("제거")}`} onClick={onRemove} />
    </div>
  );
}
