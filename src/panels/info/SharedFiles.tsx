import type { Attachment } from "../../contracts/attachments";
import type { ChannelFile } from "../../contracts/resources";
import { useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { MoreButton } from "../../ui/MoreButton";
import type { List } from "../../ui/useListLoader";
import { ChannelFileCard } from "./ChannelFileCard";
import { ChannelMediaGrid } from "./ChannelMediaGrid";

export type SharedFileKind = "media" | "file";

const texts = {
  media: { icon: "image", loading: "미디어를 불러오는 중…", empty: "공유된 미디어가 없습니다." },
  file: { icon: "file-text", loading: "파일 목록을 불러오는 중…", empty: "공유된 파일이 없습니다." },
} as const;

interface SharedFilesProps {
  kind: SharedFileKind;
  list: List<ChannelFile>;
  onAttachmentPreview: (attachment: Attachment) => void;
}

/** What was shared in a conversation: its pictures as a grid, other files as a list. */
export function SharedFiles({ kind, list, onAttachmentPreview }: SharedFilesProps) {
  const t = useTranslate();
  const { icon, loading, empty } = texts[kind];
  return (
    <>
      <LoadState
        data={list.rows}
        loading={t(loading)}
        shape="cards"
        empty={<EmptyState icon={icon} title={t(empty)} />}
      >
        {(files) =>
          kind === "media" ? (
            <ChannelMediaGrid files={files} />
          ) : (
            files.map((file) => (
              <ChannelFileCard
                key={file.attachment.id}
                file={file}
                onAttachmentPreview={onAttachmentPreview}
              />
            ))
          )
        }
      </LoadState>
      {list.nextCursor && <MoreButton loading={list.loading === "more"} onMore={list.loadMore} />}
    </>
  );
}
