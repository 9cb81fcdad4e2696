import "./ChannelMediaGrid.css";
import { Suspense, useState } from "react";
import type { ChannelFile } from "../../contracts/resources";
import { toViewerItem } from "../../conversation/images/image-items";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { formatAuthorLabel } from "../../lib/message-text";
import { RetryingImage } from "../../ui/RetryingImage";

const MessageImageViewer = lazyScreen(
  () => import("../../conversation/images/MessageImageViewer"),
  (module) => module.MessageImageViewer,
);

interface ChannelMediaGridProps {
  files: readonly ChannelFile[];
}

/** The pictures shared in a conversation; each opens large, with the others beside it. */
export function ChannelMediaGrid({ files }: ChannelMediaGridProps) {
  const t = useTranslate();
  const [openIndex, setOpenIndex] = useState<number>();
  return (
    <>
      <div className="channel-media-grid">
        {files.map(({ attachment, author }, index) => {
          const { id, fileName } = attachment;
          return (
            <button
              key={id}
              type="button"
              title={`${fileName} · ${formatAuthorLabel(author)}`}
              aria-label={`${fileName} · ${t("이미지 크게 보기")}`}
              onClick={() => setOpenIndex(index)}
            >
              <RetryingImage file={attachment} loading="lazy" decoding="async" />
            </button>
          );
        })}
      </div>
      {openIndex !== undefined && (
        <Suspense>
          <MessageImageViewer
            items={files.map(({ attachment }) => toViewerItem(attachment))}
            initialIndex={openIndex}
            onClose={() => setOpenIndex(undefined)}
          />
        </Suspense>
      )}
    </>
  );
}
