/*
 * Draws one file hit: its thumbnail and name, where, by whom and when it was shared, and the
 * passage that matches. A click on the main part opens the message that carries the file, by the
 * same openSearchResult that message results use. The download link and the AI summary stand
 * beside and below that button, so using them does not open the message.
 */
import "./SearchResultCard.css";
import "./FoundFileCard.css";
import type { FileSearchHit } from "../../contracts/search";
import { AttachmentDownloadLink } from "../../conversation/attachments/AttachmentDownloadLink";
import { isScanned } from "../../conversation/attachments/scan-state";
import { useCore } from "../../core/context";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { shouldShowAttachmentAiSummary } from "../../lib/attachment-summaries";
import { formatFileSize } from "../../lib/format";
import { formatAuthorLabel } from "../../lib/message-text";
import { FileThumbnail } from "../../ui/FileThumbnail";
import { Icon } from "../../ui/Icon";
import { RelativeTime } from "../../ui/RelativeTime";
import { ListedFileSummary } from "../file-summaries/ListedFileSummary";
import { FoundConversation } from "./FoundConversation";
import { openSearchResult } from "./open-result";
import { SearchHighlight } from "./SearchHighlight";
import { excerptMessage } from "./search-matches";

interface FoundFileCardProps {
  file: FileSearchHit;
  /**
   * Goes to excerptMessage as well as to the highlights, so that the excerpt and its marks work
   * from the same words.
   */
  query: string;
}

/** A file that the search has found, with the place that matches. */
export function FoundFileCard({ file, query }: FoundFileCardProps) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  const { attachment, conversation, message, locationLabel, excerpt } = file;
  // The link is a sibling of the main button because HTML allows no interactive content inside a
  // button. It appears only once isScanned accepts the attachment. The excerpt is left out when it
  // equals the file name, which already stands above with its matches marked; a hit on
  // "report.pdf" by name alone would otherwise show that name twice.
  return (
    <>
      <div className="found-file">
        <button
          type="button"
          className="search-result found-file-main"
          onClick={() => void openSearchResult(core, { type: "message", conversation, message })}
        >
          <FileThumbnail file={attachment} />
          <span className="found-file-text">
            <span className="found-file-name">
              <span>
                <SearchHighlight text={attachment.fileName} query={query} />
              </span>
              {shouldShowAttachmentAiSummary(attachment.aiSummary) && (
                <span className={`found-file-ai ${attachment.aiSummary.status}`} title={t("AI 파일 요약")}>
                  <Icon name="sparkles" size={12} /> AI
                </span>
              )}
            </span>
            <span className="search-result-detail">
              <FoundConversation {...conversation} />
              {` · ${formatAuthorLabel(message.author)} · ${formatFileSize(attachment.sizeBytes, language)} · `}
              <RelativeTime time={message.createdAt} />
            </span>
            {locationLabel && <span className="search-result-detail">{locationLabel}</span>}
            {excerpt !== attachment.fileName && (
              <span className="search-result-text">
                <SearchHighlight text={excerptMessage(excerpt, query)} query={query} />
              </span>
            )}
          </span>
        </button>
        {isScanned(attachment) && (
          <AttachmentDownloadLink attachment={attachment} className="button-quiet" namesFile />
        )}
      </div>
      <ListedFileSummary attachment={attachment} />
    </>
  );
}
