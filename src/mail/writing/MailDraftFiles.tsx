import { useStore } from "zustand";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import type { MailWriting } from "./MailWriting";

/** The files that go with the mail. Of those attached earlier only the number is known. */
export function MailDraftFiles({ writing }: { writing: MailWriting }) {
  const t = useTranslate();
  const ids = useStore(writing.store, ({ draft }) => draft.attachmentIds);
  const names = useStore(writing.store, ({ fileNames }) => fileNames);
  if (ids.length === 0) return null;
  return (
    <ul className="mail-draft-files" aria-label={t("첨부파일")}>
      {ids.map((id, index) => {
        const name = names.get(id) ?? t(`첨부파일 ${index + 1}`, `Attachment ${index + 1}`);
        return (
          <li key={id} className="mail-draft-file">
            <Icon name="paperclip" size={14} />
            <span className="mail-draft-file-name" title={name}>
              {name}
            </span>
            <IconButton
              icon="close"
              label={t(`${name} 첨부 해제`, `Detach ${name}`)}
              onClick={() => writing.change({ attachmentIds: ids.filter((other) => other !== id) })}
            />
          </li>
        );
      })}
    </ul>
  );
}
