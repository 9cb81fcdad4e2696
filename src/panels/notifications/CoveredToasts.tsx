import "./CoveredToasts.css";
import { assistantPanel } from "../../ai/assistant";
import { useComposerCovered } from "../../core/navigation/useComposerCovered";
import { useSidePanel } from "../../core/navigation/useSidePanel";
import { MessageToasts } from "./MessageToasts";

/** These show what comes at their own foot. */
const panelsWithToasts: readonly (string | undefined)[] = ["thread", assistantPanel];

/** Shows what comes from elsewhere, such as a reminder, to whoever has their mail or another screen over the conversation. */
export function CoveredToasts() {
  const isCovered = useComposerCovered();
  const panel = useSidePanel();
  if (!isCovered || panelsWithToasts.includes(panel)) return null;
  return (
    <div className="covered-toasts">
      <MessageToasts />
    </div>
  );
}
