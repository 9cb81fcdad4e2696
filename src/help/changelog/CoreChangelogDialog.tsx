/*
 * Shows the changelog in a dialog with two views, chosen by `view`. The full history comes from
 * the commit data and has its own search; the highlights are Markdown texts, one per language,
 * imported as raw strings. Just the chosen view is mounted.
 */
import "./CoreChangelogDialog.css";
import { useState } from "react";
import { MarkdownMessageWithFallback } from "../../conversation/markdown/MarkdownMessageWithFallback";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { ModalDialog } from "../../ui/ModalDialog";
import { ToggleButtons } from "../../ui/ToggleButtons";
import { ChangeHistory } from "./ChangeHistory";
import { history } from "./changes";
import { coreVersion } from "./core-version";
import highlights from "./highlights.md?raw";
import englishHighlights from "./highlights-english.md?raw";

/** What has changed in the client: every change, or the main ones told by date. */
export function CoreChangelogDialog() {
  const t = useTranslate();
  const language = useLanguage();
  const onClose = useDialogClose();
  // Switching to the highlights unmounts `ChangeHistory`, so its query, filter and opened pages
  // start afresh on return.
  const [view, setView] = useState<"history" | "highlights">("history");
  // Counts all commits shipped with this build, whatever is being searched for, and so stays the
  // same while the dialog is open.
  const count = history.commits.length;
  return (
    <ModalDialog
      className="core-changelog"
      title={t("Pellora 변경 이력")}
      description={
        <>
          {t("코어")} <strong>{coreVersion}</strong>
        </>
      }
      closeLabel={t("변경 이력 닫기")}
      focusesClose
      onClose={onClose}
    >
      <ToggleButtons
        label={t("변경 이력 보기")}
        choices={[
          { value: "history", label: t(`전체 기록 (${count})`, `All changes (${count})`) },
          { value: "highlights", label: t("주요 변경") },
        ]}
        value={view}
        onChange={setView}
      />
      {view === "history" ? (
        <ChangeHistory />
      ) : (
        <MarkdownMessageWithFallback text={language === "en" ? englishHighlights : highlights} />
      )}
    </ModalDialog>
  );
}
