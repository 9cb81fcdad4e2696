/*
 * Lists the files of a conversation page by page, either as a media grid or as cards. The function
 * given to useSharedList fetches one page, and MoreRows works on the same list object that
 * LoadState draws from. The kind picks the request, the texts and the layout together.
 */
import { listChannelFiles } from "../../api/resources";
import { useTranslate } from "../../language/useTranslate";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { MoreRows } from "../../ui/MoreRows";
import { ChannelFileCard } from "./ChannelFileCard";
import { ChannelMediaGrid } from "./ChannelMediaGrid";
import { useSharedList } from "./useSharedList";

/**
 * Keyed by the values of the kind prop, so a further kind would need an entry here.
 */
const texts = {
  media: {
    icon: "image",
    loading: "미디어를 불러오는 중…",
    empty: "공유된 미디어가 없습니다.",
    failure: "미디어 목록을 불러오지 못했습니다.",
  },
  file: {
    icon: "file-text",
    loading: "파일 목록을 불러오는 중…",
    empty: "공유된 파일이 없습니다.",
    failure: "파일 목록을 불러오지 못했습니다.",
  },
} as const;

interface SharedFilesProps {
  kind: "media" | "file";
  conversationId: string;
}

/** What was shared in a conversation: its pictures as a grid, other files as a list. */
export function SharedFiles({ kind, conversationId }: SharedFilesProps) {
  const t = useTranslate();
  const { icon, loading, empty, failure } = texts[kind];
  // The response calls its entries files, while the list takes rows; the cursor goes through
  // unchanged, to be handed in again for the next page.
  const list = useSharedList(conversationId, async (cursor) => {
    const { files, nextCursor } = await listChannelFiles(conversationId, cursor, kind);
    return { rows: files, nextCursor };
  });
  return (
    <>
      <LoadState
        data={list.rows}
        error={list.failure && t(failure)}
        onRetry={list.reload}
        loading={t(loading)}
        shape="cards"
        empty={<EmptyState icon={icon} title={t(empty)} />}
      >
        {(files) =>
          kind === "media" ? (
            <ChannelMediaGrid files={files} />
          ) : (
            files.map((file) => <ChannelFileCard key={file.attachment.id} file={file} />)
          )
        }
      </LoadState>
      <MoreRows of={list} />
    </>
  );
}
