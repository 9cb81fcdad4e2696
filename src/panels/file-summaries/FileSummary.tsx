import "./FileSummary.css";
import type { Attachment } from "../../contracts/attachments";
import { useFeatureState } from "../../core/feature-state";
import { getAttachmentAiSummaryText } from "../../lib/attachment-summaries";
import { fileSummaries } from "./file-summaries";

/** What the AI says of a file in a list, once it has said it and while the person wants to read it. */
export function FileSummary({ attachment: { aiSummary } }: { attachment: Attachment }) {
  const areShown = useFeatureState(fileSummaries, (state) => state.areShown);
  const text = areShown && aiSummary ? getAttachmentAiSummaryText(aiSummary) : "";
  return text && <p className="file-summary">{text}</p>;
}
