import "./SidePanels.css";
import { Suspense } from "react";
import { useCore, useSlice } from "../../core/context";
import { PendingScreen } from "../../core/navigation/PendingScreen";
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
      <Suspense
        key={name}
        fallback={
          <PendingScreen>
            <div className="side-panel-pending" />
          </PendingScreen>
        }
      >
        <Panel />
      </Suspense>
    </div>
  );
}
