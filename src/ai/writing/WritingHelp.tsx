import { Suspense, useEffect } from "react";
import { useComposer, useComposerState } from "../../conversation/composer/composer";
import { PendingScreen } from "../../core/navigation/PendingScreen";
import { lazyScreen } from "../../lib/lazy";
import { useAiFeature } from "../ai-features";
import { leaveAiReply, useWriting } from "./writing";

const WritingPanel = lazyScreen(
  () => import("./WritingPanel"),
  (module) => module.WritingPanel,
);

/** The help with writing, while the person wants it. */
export function WritingHelp() {
  const composer = useComposer();
  const isOffered = useAiFeature("writing.transform");
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  const isOpen = useWriting((writing) => writing.isOpen);
  useEffect(() => () => leaveAiReply(composer), [composer]);
  if (!isOffered || !isOpen || isEditing) return null;
  return (
    <Suspense fallback={<PendingScreen />}>
      <WritingPanel />
    </Suspense>
  );
}
