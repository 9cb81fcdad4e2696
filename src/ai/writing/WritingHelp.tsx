import { useEffect, useLayoutEffect, useRef } from "react";
import { useComposer, useComposerState } from "../../conversation/composer/composer";
import { FieldSuspense } from "../../core/navigation/FieldSuspense";
import { leaveComposers } from "../../core/navigation/focus-composer";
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
  const isCalled = useWriting((writing) => writing.isCalled);
  const panel = useRef<HTMLElement>(null);
  useEffect(() => () => leaveAiReply(composer), [composer]);
  if (!isOffered || !isOpen || isEditing) return null;
  return (
    <>
      {isCalled && <Call />}
      <FieldSuspense panel={panel}>
        <WritingPanel panel={panel} />
      </FieldSuspense>
    </>
  );
}

/** The thread that opens for an answer has taken the focus: words for the AI would go to everybody. */
function Call() {
  useLayoutEffect(leaveComposers, []);
  return null;
}
