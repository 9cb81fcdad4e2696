import "./SidePanels.css";
import { Activity, type RefObject, useRef, useState } from "react";
import { Apart } from "../../core/Apart";
import { useCore, useSlice } from "../../core/context";
import { FieldSuspense } from "../../core/navigation/FieldSuspense";
import { useSidePanel } from "../../core/navigation/useSidePanel";
import { sidebarDrawer } from "../../core/navigation/view";
import { useNarrowScreen } from "../../lib/screen";

/**
 * The panel beside the conversation. A standing one waits behind the others as it was left. On phones the list of
 * conversations lies over it while that is open.
 */
export function SidePanels() {
  const name = useSidePanel();
  const standing = useSlice(({ view }) => view.standingPanel ?? view.asidePanel);
  const isSidebarOpen = useSlice(({ view }) => view.menu === sidebarDrawer);
  const isCovered = useNarrowScreen() && isSidebarOpen;
  const [seen, setSeen] = useState<string>();
  // Only what has been on screen holds anything that could be lost.
  const kept = standing === name ? standing : seen === standing ? seen : undefined;
  if (kept !== seen) setSeen(kept);
  const place = useRef<HTMLDivElement>(null);
  return (
    <div ref={place} className="side-panels" inert={isCovered}>
      {kept && (
        <Activity key={kept} mode={kept === name ? "visible" : "hidden"}>
          <PanelPlace name={kept} place={place} />
        </Activity>
      )}
      {name && name !== kept && <PanelPlace key={name} name={name} place={place} />}
    </div>
  );
}

function PanelPlace({ name, place }: { name: string; place: RefObject<Element | null> }) {
  const { features } = useCore();
  const Panel = features.map(({ panels }) => panels?.[name]).find(Boolean);
  if (!Panel) return null;
  return (
    <Apart>
      <FieldSuspense panel={place} fallback={<div className="side-panel-pending" />}>
        <Panel />
      </FieldSuspense>
    </Apart>
  );
}
