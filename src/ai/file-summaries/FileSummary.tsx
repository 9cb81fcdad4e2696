import type { Attachment } from "../../contracts/attachments";
import { shouldShowAttachmentAiSummary } from "../../lib/attachment-summaries";
import { FileSummaryCard } from "./FileSummaryCard";

/** What the AI says of a file. */
export function FileSummary({ attachment }: { attachment: Attachment }) {
  const { id, aiSummary: summary, securityScanStatus } = attachment;
  if (!shouldShowAttachmentAiSummary(summary)) return null;
  const changedAt = summary.status === "ready" ? summary.generatedAt : summary.updatedAt;
  return (
    <FileSummaryCard
      key={`${id} ${summary.status} ${changedAt}`}
      attachmentId={id}
      initialSummary={summary}
      isScanned={securityScanStatus === "clean"}
    />
  );
}
