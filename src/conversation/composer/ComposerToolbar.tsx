import "./ComposerToolbar.css";
import { useTranslate } from "../../language/useTranslate";
import { AttachButton } from "./AttachButton";
import { type Composer, useComposer } from "./composer";
import { FormattingToolbar } from "./FormattingToolbar";
import { PriorityControl } from "./PriorityControl";
import type { MessageComposerProps } from "./props";
import { SendButton } from "./SendButton";

type ComposerToolbarProps = Pick<MessageComposerProps, "filePolicy"> & {
  composer: Composer;
  isEditing: boolean;
};

export function ComposerToolbar({ composer, isEditing, filePolicy }: ComposerToolbarProps) {
  const t = useTranslate();
  const isUploading = useComposer(composer, ({ busy, content }) => busy && content.files.length > 0);
  return (
    <div className="composer-toolbar">
      <FormattingToolbar composer={composer} />
      <PriorityControl composer={composer} />
      <div className="composer-toolbar-end">
        {isUploading && (
          <span className="composer-toolbar-status" role="status">
            {t("파일 업로드 중…")}
          </span>
        )}
        <AttachButton composer={composer} isEditing={isEditing} filePolicy={filePolicy} />
        <SendButton composer={composer} />
      </div>
    </div>
  );
}
