/*
 * Shows a finished summary: the overview text at once, and its insights as a list that the reader
 * unfolds. Without insights there is no button either. Labels and overview are translated, while
 * the text of an insight appears just as the summary holds it.
 */
import { useState } from "react";
import type { AttachmentAiSummary, AttachmentInsight } from "../../contracts/attachments";
import type { KnownText } from "../../language/texts";
import { translateMessage } from "../../language/translate";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { getAttachmentAiSummaryText } from "../../lib/attachment-summaries";
import { Button } from "../../ui/Button";

/**
 * Typed by the kinds of the contract, so that a kind without a label does not compile.
 */
const insightLabels: Readonly<Record<AttachmentInsight["kind"], KnownText>> = {
  highlight: "핵심",
  decision: "결정",
  action_item: "할 일",
  risk: "위험",
  key_date: "일정",
};

/**
 * Takes the ready variant alone, since the other states have no insights to list.
 */
export function ReadySummary({ summary }: { summary: Extract<AttachmentAiSummary, { status: "ready" }> }) {
  const t = useTranslate();
  const language = useLanguage();
  // Kept by the component and not stored: a newly generated summary has another key in
  // FileSummary, so it mounts afresh and starts folded.
  const [isExpanded, setExpanded] = useState(false);
  // Listed in the order given. The index can serve as the key because a ready summary's list is
  // not reordered or edited in place.
  const { insights } = summary;
  return (
    <>
      <p className="ai-file-summary-overview">
        {translateMessage(language, getAttachmentAiSummaryText(summary))}
      </p>
      {isExpanded && (
        <ul className="ai-file-summary-insights">
          {insights.map(({ kind, text, sourceLocations }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a summary never changes
            <li key={index}>
              <strong>{t(insightLabels[kind])}</strong> {text}
              {sourceLocations.length > 0 && <small>{sourceLocations.join(" · ")}</small>}
            </li>
          ))}
        </ul>
      )}
      {insights.length > 0 && (
        <Button
          kind="quiet"
          small
          icon={isExpanded ? "chevron-up" : "chevron-down"}
          aria-expanded={isExpanded}
          onClick={() => setExpanded(!isExpanded)}
        >
          {isExpanded ? t("접기") : t("자세히", "More")}
        </Button>
      )}
    </>
  );
}
