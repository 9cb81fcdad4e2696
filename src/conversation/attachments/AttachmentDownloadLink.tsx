import type { ComponentProps } from "react";
import type { Attachment } from "../../contracts/messages";

interface AttachmentDownloadLinkProps extends ComponentProps<"a"> {
  attachment: Pick<Attachment, "url" | "fileName">;
}

/** Saves a file under its own name. */
export function AttachmentDownloadLink({ attachment, ...link }: AttachmentDownloadLinkProps) {
  return <a {...link} href={attachment.url} download={attachment.fileName} />;
}
