import { Suspense, useEffect, useState } from "react";
import { useSlice } from "../../core/context";
import { lazyScreen } from "../../lib/lazy";
import { PersonalDialogs } from "./PersonalDialogs";
import { ProductDialogs } from "./ProductDialogs";

const ConversationDialogs = lazyScreen(
  () => import("./ConversationDialogs"),
  (module) => module.ConversationDialogs,
);

/**
 * Every dialog that the workspace can open; each shows while the state names what it is about. Those that a shortcut
 * opens to be typed into are here from the start: the first letters must not land in the composer. The others are
 * fetched as soon as the first conversation can be read.
 */
export function Dialogs() {
  const isReading = useFirstReading();
  // Each group waits by itself: a dialog whose code is on its way must not hide one that is open.
  return (
    <>
      <Suspense>
        <ProductDialogs />
      </Suspense>
      <Suspense>
        <PersonalDialogs />
      </Suspense>
      <Suspense>{isReading && <ConversationDialogs />}</Suspense>
    </>
  );
}

/** Whether the conversation that the workspace began with has been drawn, or there was none. */
function useFirstReading(): boolean {
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  const [isReading, setReading] = useState(false);
  useEffect(() => {
    if (isLoading || isReading) return;
    const frame = requestAnimationFrame(() => setTimeout(() => setReading(true)));
    return () => cancelAnimationFrame(frame);
  }, [isLoading, isReading]);
  return isReading;
}
