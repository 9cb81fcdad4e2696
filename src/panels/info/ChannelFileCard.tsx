/*
 * Draws one shared file as a card with its thumbnail, name, author, size and time, plus a badge
 * for an AI summary. The scan state and the file's kind together decide how the card reacts: not
 * at all, with a preview, through the device's export, or as a plain link. The inner content is
 * built once and put into whichever card fits.
 */
import "./ChannelFileCard.css";
import type { AttachmentAiSummary } from "../../contracts/attachments";
import type { ChannelFile } from "../../contracts/resources";
import { openAttachmentPreview } from "../../conversation/attachments/open-preview";
import { isScanned, scanNotes } from "../../conversation/attachments/scan-state";
import { useCore } from "../../core/context";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { shouldShowAttachmentAiSummary } from "../../lib/attachment-summaries";
import { getAttachmentPreviewKind } from "../../lib/file-kinds";
import { formatFileSize } from "../../lib/format";
import { formatAuthorLabel } from "../../lib/message-text";
import { FileThumbnail } from "../../ui/FileThumbnail";
import { Icon } from "../../ui/Icon";
import { RelativeTime } from "../../ui/RelativeTime";
import { ListedFileSummary } from "../file-summaries/ListedFileSummary";
import { ExportCard } from "./ExportCard";
import { ResourceCard } from "./ResourceCard";

/**
 * Typed as a full record, so a new summary status without a text here fails the type check.
 */
const summaryStates: Readonly<Record<AttachmentAiSummary["status"], KnownText>> = {
  ready: "AI 요약 있음",
  preparing: "AI 요약 생성 중",
  failed: "AI 요약 실패",
  cancelled: "AI 요약 취소됨",
};

/**
 * One file shared in a conversation. It opens here where the client can show it, else in a window of its own; where a page
 * cannot save any, the device takes it.
 */
export function ChannelFileCard({ file }: { file: ChannelFile }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const { attachment, author, createdAt } = file;
  const { fileName, sizeBytes, aiSummary, securityScanStatus } = attachment;
  // Undefined hides the badge below. The summary's own block after the card gets the attachment
  // and decides for itself.
  const summary = shouldShowAttachmentAiSummary(aiSummary) ? aiSummary : undefined;
  // When the scan state has a note, it takes the place of the time in the detail line.
  const scanNote = scanNotes[securityScanStatus];
  // Until a file is known to be safe, nothing of it can be opened.
  const canOpen = isScanned(attachment);
  // Includes canOpen, so a file that has not passed the scan gets no preview even if its kind
  // could be shown.
  const canPreview = canOpen && getAttachmentPreviewKind(attachment) !== undefined;
  // The first feature that offers an export is used; undefined means that files open by their
  // address.
  const exportFile = core.features.find((feature) => feature.exportFile)?.exportFile;
  const content = (
    <>
      <FileThumbnail file={attachment} />
      <span className="resource-card-text">
        <span className="resource-card-name">
          <strong title={fileName}>{fileName}</strong>
          {summary && (
            <span
              className="channel-file-card-ai"
              role="img"
              title={t(summaryStates[summary.status])}
              aria-label={t(summaryStates[summary.status])}
            >
              <Icon name="sparkles" size={12} /> AI
            </span>
          )}
        </span>
        <span className="resource-card-detail">
          {formatAuthorLabel(author)} · {formatFileSize(sizeBytes, language)} ·{" "}
          {scanNote ? t(scanNote.text) : <RelativeTime time={createdAt} />}
        </span>
      </span>
    </>
  );
  // The export card is for files that may be opened but not previewed. For example, with an
  // exporter present, a scanned image that has a preview kind still gets the ordinary card with
  // its preview, a scanned file without one gets the export card, and an unscanned file gets an
  // ordinary card with neither address nor handler.
  return (
    <div>
      {exportFile && canOpen && !canPreview ? (
        <ExportCard attachment={attachment} exportFile={exportFile}>
          {content}
        </ExportCard>
      ) : (
        <ResourceCard
          href={canOpen ? attachment.url : undefined}
          onPress={canPreview ? () => openAttachmentPreview(core, attachment) : undefined}
        >
          {content}
        </ResourceCard>
      )}
      <ListedFileSummary attachment={attachment} />
    </div>
  );
}
