import { useComposerState } from "../../conversation/composer/composer";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { useAiFeature } from "../ai-features";
import { useWriting } from "./writing";

const WritingPanel = lazyScreen(
  () => withEnglish(import("./WritingPanel"), () => import("./english")),
  (module) => module.WritingPanel,
);

/** The help with writing, while the person wants it. */
export function WritingHelp() {
  const isOffered = useAiFeature("writing.transform");
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const isOpen = useWriting((writing) => writing.isOpen);
  return isOffered && isOpen && !isEditing ? <WritingPanel /> : null;
}
