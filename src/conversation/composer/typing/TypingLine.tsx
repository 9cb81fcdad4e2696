import "./TypingLine.css";
import { useSlice } from "../../../core/context";
import { useLanguage } from "../../../language/useTranslate";
import { formatTypingText } from "./typing-text";

/** Says who is writing. It keeps its height when nobody is, so that nothing moves. */
export function TypingLine() {
  const language = useLanguage();
  const typing = useSlice(({ people }) => people.typing);
  const names = typing.map(({ displayName }) => displayName);
  return (
    <p className="typing-indicator" aria-live="polite">
      {formatTypingText(names, language) || <span aria-hidden="true">&nbsp;</span>}
    </p>
  );
}
