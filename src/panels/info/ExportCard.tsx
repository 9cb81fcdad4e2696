import type { ReactNode } from "react";
import type { Attachment } from "../../contracts/attachments";
import { useExport } from "../../conversation/attachments/useExport";
import type { ExportFile } from "../../core/feature";
import { ResourceCard } from "./ResourceCard";

interface ExportCardProps {
  attachment: Attachment;
  exportFile: ExportFile;
  children: ReactNode;
}

/** A file that the page can neither show nor save: the device takes it. */
export function ExportCard({ attachment, exportFile, children }: ExportCardProps) {
  const { run, outcome } = useExport(exportFile, attachment);
  return (
    <>
      <ResourceCard onPress={() => void run("download")}>{children}</ResourceCard>
      {outcome}
    </>
  );
}
