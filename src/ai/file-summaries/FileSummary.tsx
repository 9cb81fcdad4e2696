import type { Attachment } from "../../contracts/attachments";
import { useFeatureState } from "../../core/feature-state";
import { shouldShowAttachmentAiSummary } from "../../lib/attachment-summaries";
import { FileSummaryCard } from "./FileSummaryCard";
import { findNewestSummary, getChangeTime, toldSummaries } from "./told-summaries";

/** What the AI says of a file. */
export function FileSummary({ attachment }: { attachment: Attachment }) {
  const { id, aiSummary, securityScanStatus } = attachment;
  const told = useFeatureState(toldSummaries, (all) => all[id]);
  const summary = findNewestSummary(aiSummary, told);
  if (!shouldShowAttachmentAiSummary(summary)) return null;
  // Whoever is about to stop it keeps the button for that while it goes on.
  const state =
    summary.status === "preparing" ? summary.status : `${summary.status} ${getChangeTime(summary)}`;
  return (
    <FileSummaryCard
      key={`${id} ${state}`}
      attachmentId={id}
      initialSummary={summary}
      isScanned={securityScanStatus === "clean"}
    />
  );
}
