import { useEffect, useRef } from "react";
import { useComposer, useComposerState } from "../../conversation/composer/composer";
import { FieldSuspense } from "../../core/navigation/FieldSuspense";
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
  const panel = useRef<HTMLElement>(null);
  useEffect(() => () => leaveAiReply(composer), [composer]);
  if (!isOffered || !isOpen || isEditing) return null;
  return (
    <FieldSuspense panel={panel}>
      <WritingPanel panel={panel} />
    </FieldSuspense>
  );
}
