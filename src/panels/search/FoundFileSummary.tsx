import "./FoundFileSummary.css";
import type { Attachment } from "../../contracts/attachments";
import { getAttachmentAiSummaryText } from "../../lib/attachment-summaries";

/** What the AI says of a file, once it has said it. */
export function FoundFileSummary({ attachment: { aiSummary } }: { attachment: Attachment }) {
  const text = aiSummary ? getAttachmentAiSummaryText(aiSummary) : "";
  return text && <p className="found-file-summary">{text}</p>;
}
