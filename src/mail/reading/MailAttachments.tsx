/*
 * Splits the attachments of a mail into two lists of download links. Pictures that belong to the
 * text go into a disclosure, closed at first and absent when there are none, and the other files
 * are listed openly above it.
 */
import { useState } from "react";
import type { MailMessage } from "../../contracts/mail";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { Disclosure } from "../../ui/Disclosure";
import { MailAttachmentLink } from "./MailAttachmentLink";

/** The files that came with a mail. Pictures within its text do not show there, so they can be had below it. */
export function MailAttachments({ id, attachments }: Pick<MailMessage, "id" | "attachments">) {
  const t = useTranslate();
  const [isOpen, setOpen] = useState(false);
  // Both conditions count: an inline file that is no image, or an image that is merely attached,
  // stays in the open list.
  const pictures = attachments.filter(({ inline, type }) => inline && type.startsWith("image/"));
  const list = (files: MailMessage["attachments"]) => (
    <div className="mail-card-attachments">
      {files.map((file) => (
        <MailAttachmentLink key={file.id} messageId={id} attachment={file} />
      ))}
    </div>
  );
  return (
    <>
      {list(attachments.filter((file) => !pictures.includes(file)))}
      {pictures.length > 0 && (
        <Disclosure
          summary={t(
            `본문 속 이미지 ${pictures.length}개 내려받기`,
            `Download ${countOf(pictures.length, "image")} from the text`,
          )}
          isOpen={isOpen}
          onToggle={setOpen}
        >
          {list(pictures)}
        </Disclosure>
      )}
    </>
  );
}
