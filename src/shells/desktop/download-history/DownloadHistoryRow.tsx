/*
 * Draws one download of the history and turns clicks into actions on its id. Two fields steer it:
 * the state "completed" allows opening the file and its folder, while active shows the progress
 * bar and the cancel button. A cancelled or interrupted download that is no longer active
 * therefore offers no action.
 */
import { useTranslate } from "../../../language/useTranslate";
import type { DownloadAction } from "../../../lib/desktop";
import { resolveFileKind } from "../../../lib/file-kinds";
import { Icon } from "../../../ui/Icon";
import { IconButton } from "../../../ui/IconButton";
import { type DesktopDownloadEntry, describeDownload } from "./download-entries";

interface DownloadHistoryRowProps {
  entry: DesktopDownloadEntry;
  /**
   * Set while an action from the list is running; it locks the buttons of this row.
   */
  disabled: boolean;
  onAct: (action: DownloadAction, id: string) => Promise<void>;
}

export function DownloadHistoryRow({ entry, disabled, onAct }: DownloadHistoryRowProps) {
  const t = useTranslate();
  // For the progress bar, 500 of 2000 bytes fills a quarter. A totalBytes of 0 means an unknown
  // size: max falls back to 1, since it must be above zero, and value is left out, which makes the
  // bar indeterminate.
  const { id, fileName, state, active, receivedBytes, totalBytes } = entry;
  const isCompleted = state === "completed";
  return (
    <li className="download-history-row">
      <span className="download-history-icon">
        <Icon name={resolveFileKind(fileName).icon} size={20} />
        {isCompleted && <Icon name="check" size={12} />}
      </span>
      <div className="download-history-file">
        <button
          type="button"
          title={fileName}
          disabled={disabled || !isCompleted}
          onClick={() => void onAct("open", id)}
        >
          {fileName}
        </button>
        <small>{describeDownload(entry, t)}</small>
        {active && (
          <progress
            aria-label={t(`${fileName} 다운로드 진행률`, `Progress of ${fileName}`)}
            max={totalBytes || 1}
            value={totalBytes > 0 ? receivedBytes : undefined}
          />
        )}
      </div>
      {active && (
        <IconButton
          icon="close"
          label={t(`${fileName} 다운로드 취소`, `Cancel the download of ${fileName}`)}
          title={t("다운로드 취소")}
          disabled={disabled}
          onClick={() => void onAct("cancel", id)}
        />
      )}
      {!active && isCompleted && (
        <IconButton
          icon="folder"
          label={t(`${fileName} 저장 폴더 열기`, `Open the folder of ${fileName}`)}
          title={t("저장 폴더 열기")}
          disabled={disabled}
          onClick={() => void onAct("show", id)}
        />
      )}
    </li>
  );
}
