import { Suspense } from "react";
import { useComposerState } from "../../conversation/composer/composer";
import { PendingScreen } from "../../core/navigation/PendingScreen";
import { lazyScreen } from "../../lib/lazy";
import { useAiFeature } from "../ai-features";
import { useWriting } from "./writing";

const WritingPanel = lazyScreen(
  () => import("./WritingPanel"),
  (module) => module.WritingPanel,
);

/** The help with writing, while the person wants it. */
export function WritingHelp() {
  const isOffered = useAiFeature("writing.transform");
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const isOpen = useWriting((writing) => writing.isOpen);
  if (!isOffered || !isOpen || isEditing) return null;
  return (
    <Suspense fallback={<PendingScreen />}>
      <WritingPanel />
    </Suspense>
  );
}
