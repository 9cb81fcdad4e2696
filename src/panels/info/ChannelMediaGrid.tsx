/*
 * Draws shared pictures as a grid of buttons, each of which opens the image preview. The whole set
 * goes along with the chosen picture, in the order of the grid.
 */
import "./ChannelMediaGrid.css";
import type { ChannelFile } from "../../contracts/resources";
import { openImagePreview } from "../../conversation/images/open-image";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { formatAuthorLabel } from "../../lib/message-text";
import { RetryingImage } from "../../ui/RetryingImage";

interface ChannelMediaGridProps {
  files: readonly ChannelFile[];
}

/** The pictures shared in a conversation; each opens large, with the others beside it. */
export function ChannelMediaGrid({ files }: ChannelMediaGridProps) {
  const t = useTranslate();
  const core = useCore();
  // Built once for the grid and passed by every button, so the preview gets all the pictures
  // whichever one is chosen.
  const attachments = files.map(({ attachment }) => attachment);
  return (
    <div className="channel-media-grid">
      {files.map(({ attachment, author }) => {
        // The address and name tell the preview which picture was chosen; the id serves as the key
        // of the button.
        const { id, fileName, url } = attachment;
        return (
          <button
            key={id}
            type="button"
            title={`${fileName} · ${formatAuthorLabel(author)}`}
            aria-label={`${fileName} · ${t("이미지 크게 보기")}`}
            onClick={() => openImagePreview(core, url, fileName, attachments)}
          >
            <RetryingImage file={attachment} loading="lazy" decoding="async" />
          </button>
        );
      })}
    </div>
  );
}
