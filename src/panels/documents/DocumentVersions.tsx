/*
 * Lists the saved versions of the open document and offers to restore the earlier ones. The list
 * comes in from the dialog; refreshing and restoring go to the documents module, and their outcome
 * returns as new props. Each of the two runs as a transition of its own, so one does not block the
 * button of the other.
 */
import "./DocumentVersions.css";
import { useTransition } from "react";
import type { AttachmentVersion } from "../../contracts/documents";
import { useCore, usePreferences } from "../../core/context";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { formatFileSize, mediumDateTimeFormat } from "../../lib/format";
import { Button } from "../../ui/Button";
import { IconButton } from "../../ui/IconButton";
import { Tag } from "../../ui/Tag";
import { refreshDocumentVersions, restoreDocumentVersion } from "./documents";

interface DocumentVersionsProps {
  /** The latest first. */
  versions: readonly AttachmentVersion[];
  /**
   * Even then the first entry has no button, being the current version.
   */
  canRestore: boolean;
}

/** Who saved the document when, and the way back to each of its versions. */
export function DocumentVersions({ versions, canRestore }: DocumentVersionsProps) {
  const t = useTranslate();
  const language = useLanguage();
  const core = useCore();
  // Stays true until the promise returned by the callback settles, which keeps a second click out.
  const [isRefreshing, refresh] = useTransition();
  // One flag for the whole list: while a version is being restored, no other can be chosen.
  const [isRestoring, restore] = useTransition();
  const time = mediumDateTimeFormat(language, usePreferences().timeZone);
  return (
    <section className="document-versions" aria-label={t("문서 버전 기록")}>
      <header className="document-versions-header">
        <div>
          <h3>{t("버전 기록")}</h3>
          <p>{t("저장과 복구 이력이 시간순으로 보존됩니다.")}</p>
        </div>
        <IconButton
          icon="refresh"
          label={t("새로 고침")}
          disabled={isRefreshing}
          onClick={() => refresh(() => refreshDocumentVersions(core))}
        />
      </header>
      <ol className="document-versions-list">
        {versions.map((version, index) => (
          <li key={version.id} className="document-version">
            <p className="document-version-first">
              <strong>v{version.revision}</strong>
              {index === 0 && <Tag kind="accent">{t("현재")}</Tag>}
              <time dateTime={version.createdAt}>{time.format(Date.parse(version.createdAt))}</time>
            </p>
            <div className="document-version-second">
              <p>
                {version.editedByDisplayName ?? t("알 수 없는 사용자")} ·{" "}
                {formatFileSize(version.sizeBytes, language)}
              </p>
              {index > 0 && canRestore && (
                <Button
                  kind="quiet"
                  small
                  disabled={isRestoring}
                  onClick={() => {
                    // The number is part of the sentence, so both languages are given here. The
                    // Korean particle follows the sound of the last digit: 2, 4, 5 and 9 end in a
                    // vowel and take "를", the others "을". Version 12 gives "12를", version 13
                    // "13을".
                    const question = t(
                      `버전 ${version.revision}${/[2459]$/.test(`${version.revision}`) ? "를" : "을"} 복구하시겠습니까? 현재 문서는 새 버전으로 보존됩니다.`,
                      `Restore version ${version.revision}? The current document is kept as a new version.`,
                    );
                    // Nothing is sent unless the question is confirmed.
                    if (confirm(question)) restore(() => restoreDocumentVersion(core, version.id));
                  }}
                >
                  {t("이 버전 복구")}
                </Button>
              )}
            </div>
            {version.restoredFromVersionId !== null && <p>{t("이전 버전에서 복구됨")}</p>}
          </li>
        ))}
      </ol>
    </section>
  );
}
