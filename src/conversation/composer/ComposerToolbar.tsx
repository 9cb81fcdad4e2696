import "./ComposerToolbar.css";
import { translate } from "../../language/translate";
import { AttachButton } from "./AttachButton";
import { type Composer, useComposer } from "./composer";
import { FormattingToolbar } from "./FormattingToolbar";
import { PriorityControl } from "./PriorityControl";
import type { MessageComposerProps } from "./props";
import { SendButton } from "./SendButton";

type ComposerToolbarProps = Pick<MessageComposerProps, "filePolicy" | "language"> & {
  composer: Composer;
  isEditing: boolean;
};

export function ComposerToolbar({ composer, isEditing, filePolicy, language }: ComposerToolbarProps) {
  const isUploading = useComposer(composer, ({ busy, content }) => busy && content.files.length > 0);
  return (
    <div className="composer-toolbar">
      <FormattingToolbar composer={composer} language={language} />
      <PriorityControl composer={composer} language={language} />
      <div className="composer-toolbar-end">
        {isUploading && (
          <span className="composer-toolbar-status" role="status">
            {translate(language, "파일 업로드 중…")}
          </span>
        )}
        <AttachButton composer={composer} isEditing={isEditing} filePolicy={filePolicy} language={language} />
        <SendButton composer={composer} language={language} />
      </div>
    </div>
  );
}
