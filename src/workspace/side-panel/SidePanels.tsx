import { Suspense } from "react";
import { useCore } from "../../core/context";
import { useSidePanel } from "../../core/navigation/useSidePanel";

/** The panel beside the conversation. */
export function SidePanels() {
  const { features } = useCore();
  const name = useSidePanel();
  const Panel = features.map(({ panels }) => name && panels?.[name]).find(Boolean);
  return (
    Panel && (
      <Suspense key={name}>
        <Panel />
      </Suspense>
    )
  );
}
