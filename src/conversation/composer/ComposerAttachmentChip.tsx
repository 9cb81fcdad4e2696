/*
 * Draws one chosen file with its picture or icon, name, size and a remove button. It knows nothing
 * of the composer: the file and the language come in as props, and removal is left to the caller.
 */
import "./ComposerAttachmentChip.css";
import { useEffect, useState } from "react";
import { type Language, translate } from "../../language/translate";
import { isInlineImageType, resolveFileKind } from "../../lib/file-kinds";
import { formatFileSize } from "../../lib/format";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";

/** A file that waits for its message. */
export function ComposerAttachmentChip({
  file,
  language,
  onRemove,
}: {
  file: File;
  language: Language;
  onRemove: () => void;
}) {
  return (
    <div className="composer-attachment-chip">
      <span className="composer-attachment-chip-picture">
        {isInlineImageType(file.type) ? (
          <Thumbnail file={file} />
        ) : (
          <Icon name={resolveFileKind(file.name, file.type).icon} size={20} />
        )}
      </span>
      <span className="composer-attachment-chip-text">
        <span className="composer-attachment-chip-name" title={file.name}>
          {file.name}
        </span>
        <small>{formatFileSize(file.size, language)}</small>
      </span>
      <IconButton icon="close" label={`${file.name} · ${translate(language, "제거")}`} onClick={onRemove} />
    </div>
  );
}

/**
 * Previews the picture straight from the local file through an object URL, with nothing uploaded
 * for it.
 */
function Thumbnail({ file }: { file: File }) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    // The cleanup revokes this very URL, not whatever the state holds by then. Without it the
    // browser would keep the file's data reachable until the page goes.
    const ownUrl = URL.createObjectURL(file);
    setUrl(ownUrl);
    return () => URL.revokeObjectURL(ownUrl);
  }, [file]);
  // Nothing is drawn on the first render, as the URL is made in the effect after it.
  return url && <img src={url} alt="" decoding="async" />;
}
