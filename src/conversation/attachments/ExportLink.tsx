/*
 * Hands a file to the given `exportFile` instead of letting the browser download it. The link and
 * the optional share button use the same `run`, so a single `outcome` beside them serves both.
 */
import type { ExportFile } from "../../core/feature";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { type AttachmentDownloadLinkProps, DownloadLink } from "./AttachmentDownloadLink";
import { useExport } from "./useExport";

/** Leaves the file to the device, where a page cannot save any. */
export function ExportLink({
  exportFile,
  ...props
}: AttachmentDownloadLinkProps & { exportFile: ExportFile }) {
  const t = useTranslate();
  const { run, outcome } = useExport(exportFile, props.attachment);
  return (
    <>
      <DownloadLink
        {...props}
        onClick={(event) => {
          // Otherwise the browser would follow the link's own download besides the export.
          event.preventDefault();
          void run("download");
        }}
      />
      {props.share && <IconButton icon="forward" label={t("파일 공유")} onClick={() => void run("share")} />}
      {outcome}
    </>
  );
}
