/*
 * Draws one search result as a button, with a heading above the first of its type and summaries of
 * a message's files below. FoundMessage or FoundPlace fills the button according to the result's
 * type. The card shares the mark with SearchBox through searchState: the arrow keys move it there,
 * FoundMessages passes it down as isActive, and a moving pointer switches it off. A click goes to
 * openSearchResult.
 */
import "./SearchResultCard.css";
import { memo, type ReactNode, useEffect, useRef } from "react";
import type { SearchResult } from "../../contracts/search";
import { describeChannelSystemEvent } from "../../conversation/message/system-events";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { BotBadge } from "../../ui/BotBadge";
import { Icon } from "../../ui/Icon";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { RelativeTime } from "../../ui/RelativeTime";
import { ListedFileSummary } from "../file-summaries/ListedFileSummary";
import { FoundConversation } from "./FoundConversation";
import { openSearchResult } from "./open-result";
import { SearchHighlight } from "./SearchHighlight";
import { searchState } from "./search";
import { excerptMessage } from "./search-matches";

interface SearchResultCardProps {
  result: SearchResult;
  /**
   * The place in the whole list, which also makes the element id. SearchBox builds the same id
   * from activeResult, for example "search-result-3", to name the marked card to screen readers
   * and to click it on Enter, so both must count alike.
   */
  index: number;
  /** The results of each type stand under a heading. */
  isFirstOfType: boolean;
  /**
   * True only while the mark is shown and stands on this card. Moving it from card 3 to card 4
   * changes this for those two alone, so memo can spare the others a new drawing.
   */
  isActive: boolean;
}

/**
 * Needs an entry for every result type, since the heading is looked up by result.type.
 */
const headings = { channel: "채널", direct: "다이렉트 메시지", message: "메시지" } as const;

/** One conversation or message that the search has found. */
export const SearchResultCard = memo(function SearchResultCard({
  result,
  index,
  isFirstOfType,
  isActive,
}: SearchResultCardProps) {
  const t = useTranslate();
  const core = useCore();
  const attachments = result.type === "message" ? result.message.attachments : [];
  const card = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    // With "nearest" the list scrolls just far enough to show the card, and not at all if it is
    // already in full view.
    if (isActive) card.current?.scrollIntoView({ block: "nearest" });
  }, [isActive]);
  // A pointer move records this index but sets showsActive to false. SearchBox then has no marked
  // card, so Enter in the field does not open the row that the pointer happens to be on.
  return (
    <>
      {isFirstOfType && <h3 className="search-results-heading">{t(headings[result.type])}</h3>}
      <button
        ref={card}
        type="button"
        id={`search-result-${index}`}
        className={isActive ? "search-result active" : "search-result"}
        // Moving, not entering: results that scroll under a resting pointer leave the mark where the keys have put it.
        onPointerMove={() => searchState.patch(core, { activeResult: index, showsActive: false })}
        onClick={() => void openSearchResult(core, result)}
      >
        {result.type === "message" ? <FoundMessage result={result} /> : <FoundPlace result={result} />}
      </button>
      {attachments.map((attachment) => (
        <ListedFileSummary key={attachment.id} attachment={attachment} />
      ))}
    </>
  );
});

function FoundPlace({ result }: { result: Exclude<SearchResult, { type: "message" }> }): ReactNode {
  const t = useTranslate();
  // TypeScript still narrows result through this constant, as the parameter is never reassigned;
  // that is why conversation and channel can be read below.
  const isDirect = result.type === "direct";
  const { id, displayName } = isDirect ? result.conversation : result.channel;
  // Only channels have a visibility: a private one reads "비공개 채널", and any other value counts as
  // public.
  const kind = isDirect
    ? "다이렉트 메시지"
    : result.channel.visibility === "private"
      ? "비공개 채널"
      : "공개 채널";
  return (
    <span className="search-result-first search-result-place">
      <FoundConversation id={id} displayName={displayName} kind={isDirect ? "direct" : "channel"} />
      <span className="search-result-detail">{t(kind)}</span>
    </span>
  );
}

function FoundMessage({
  result: { conversation, message },
}: {
  result: Extract<SearchResult, { type: "message" }>;
}): ReactNode {
  const t = useTranslate();
  // Read from the state, not handed down, so that a memoised card renews its marks when nothing
  // but the query has changed.
  const query = useFeatureState(searchState, (state) => state.query);
  const { author, attachments, createdAt } = message;
  // When this is empty the text line is left out, and a message with files shows just their names.
  const text = describeChannelSystemEvent(message, t);
  return (
    <>
      <FoundConversation {...conversation} />
      <span className="search-result-first">
        <PersonAvatar person={author} size="mini" />
        <span className="search-result-author">{author.displayName}</span>
        <BotBadge author={author} />
        <span className="search-result-detail">
          <RelativeTime time={createdAt} />
        </span>
      </span>
      {text && (
        <span className="search-result-text">
          <SearchHighlight text={excerptMessage(text, query)} query={query} />
        </span>
      )}
      {attachments.map(({ id, fileName }) => (
        <span key={id} className="search-result-file">
          <Icon name="file" size={14} />
          <span>
            <SearchHighlight text={fileName} query={query} />
          </span>
        </span>
      ))}
    </>
  );
}
