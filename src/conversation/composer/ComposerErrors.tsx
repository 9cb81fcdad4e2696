import { Notice } from "../../ui/Notice";
import { type Composer, useComposer } from "./composer";

export function ComposerErrors({ composer }: { composer: Composer }) {
  const mentionError = useComposer(composer, (state) => state.mentionError);
  const error = useComposer(composer, (state) => state.error);
  const editError = useComposer(composer, (state) => state.editError);
  return [mentionError, error, editError].map(
    (text, index) =>
      text !== undefined && (
        // biome-ignore lint/suspicious/noArrayIndexKey: three fixed lines
        <Notice key={index} kind="danger" className="message-composer-error">
          {text}
        </Notice>
      ),
  );
}
