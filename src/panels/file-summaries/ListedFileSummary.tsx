import type { Attachment } from "../../contracts/attachments";
import { FileNotes } from "../../core/FileNotes";
import { useFeatureState } from "../../core/feature-state";
import { fileSummaries } from "./file-summaries";

/** What there is to say of a file in a list, while the person wants to read it. */
export function ListedFileSummary({ attachment }: { attachment: Attachment }) {
  const areShown = useFeatureState(fileSummaries, (state) => state.areShown);
  return areShown && <FileNotes attachment={attachment} />;
}
