/*
 * Lists the links shared in a conversation, page by page, with loading, failure and empty states.
 * The rows are messages that carry links, and they are spread into one card per address just
 * before drawing. The same list object feeds the loading state, the retry and the control for more
 * rows.
 */
import { listChannelLinks } from "../../api/resources";
import type { ChannelLink } from "../../contracts/resources";
import { useTranslate } from "../../language/useTranslate";
import { formatUrl, parseHttpUrl } from "../../lib/http-url";
import { formatAuthorLabel } from "../../lib/message-text";
import { EmptyState } from "../../ui/EmptyState";
import { Icon } from "../../ui/Icon";
import { LoadState } from "../../ui/LoadState";
import { MoreRows } from "../../ui/MoreRows";
import { RelativeTime } from "../../ui/RelativeTime";
import { ResourceCard } from "./ResourceCard";
import { useSharedList } from "./useSharedList";

interface ChannelLinkListProps {
  conversationId: string;
}

/** The links shared in a conversation, the latest first. */
export function ChannelLinkList({ conversationId }: ChannelLinkListProps) {
  const t = useTranslate();
  // Fits the links request to the shared list: it takes the cursor of the page wanted and answers
  // with rows and the next cursor. Rows stay whole messages here, so a message with three
  // addresses counts as one row but draws three cards.
  const list = useSharedList(conversationId, async (cursor) => {
    const { links, nextCursor } = await listChannelLinks(conversationId, cursor);
    return { rows: links, nextCursor };
  });
  return (
    <>
      <LoadState
        data={list.rows}
        error={list.failure && t("링크를 불러오지 못했습니다.")}
        onRetry={list.reload}
        loading={t("링크를 불러오는 중…")}
        shape="cards"
        empty={<EmptyState icon="link" title={t("공유된 링크가 없습니다.")} />}
      >
        {(links) =>
          links.flatMap((link) =>
            link.urls.map((url) => <LinkCard key={`${link.messageId} ${url}`} url={url} link={link} />),
          )
        }
      </LoadState>
      <MoreRows of={list} />
    </>
  );
}

/**
 * One card for one address; author and time come from the message it was in, so cards of the same
 * message repeat them.
 */
function LinkCard({ url, link }: { url: string; link: ChannelLink }) {
  // People may write an address of any kind; only those of the web are safe to follow.
  const address = parseHttpUrl(url);
  return (
    <ResourceCard href={address && url}>
      <Icon name="link" size={16} />
      <span className="resource-card-text">
        {address && (
          <span className="resource-card-name">
            <strong>{address.hostname}</strong>
          </span>
        )}
        <span className="resource-card-detail">{formatUrl(url)}</span>
        <span className="resource-card-detail">
          {formatAuthorLabel(link.author)} · <RelativeTime time={link.createdAt} />
        </span>
      </span>
      {address && <Icon name="external-link" size={14} />}
    </ResourceCard>
  );
}
