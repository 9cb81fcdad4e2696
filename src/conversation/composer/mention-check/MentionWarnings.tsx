import { Suspense } from "react";
import { lazyScreen } from "../../../lib/lazy";
import { useComposerState } from "../composer";

export const MentionQuestions = lazyScreen(
  () => import("../../prepared"),
  (module) => module.MentionQuestions,
);

/** What a submission waits for: mentioned people who are not there, and a mention that calls many at once. */
export function MentionWarnings() {
  const findings = useComposerState((state) => state.findings);
  if (findings === undefined) return null;
  return (
    <Suspense>
      <MentionQuestions findings={findings} />
    </Suspense>
  );
}
