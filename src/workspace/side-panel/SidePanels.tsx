import "./SidePanels.css";
import { useCore, useSlice } from "../../core/context";
import { FieldSuspense } from "../../core/navigation/FieldSuspense";
import { useSidePanel } from "../../core/navigation/useSidePanel";
import { sidebarDrawer } from "../../core/navigation/view";
import { useNarrowScreen } from "../../lib/screen";

/** The panel beside the conversation. On phones the list of conversations lies over it while that is open. */
export function SidePanels() {
  const { features } = useCore();
  const name = useSidePanel();
  const isSidebarOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  const isCovered = useNarrowScreen() && isSidebarOpen;
  const Panel = features.map(({ panels }) => name && panels?.[name]).find(Boolean);
  if (!Panel) return null;
  return (
    <div className="side-panels" inert={isCovered}>
      <FieldSuspense key={name} isBeside fallback={<div className="side-panel-pending" />}>
        <Panel />
      </FieldSuspense>
    </div>
  );
}
