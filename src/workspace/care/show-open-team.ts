import type { Core } from "../../core/core";
import { sidebarDrawer } from "../../core/navigation/view";
import { watch } from "../../core/watch";

function show(): void {
  document.querySelector(".team-rail [aria-current]")?.scrollIntoView({ block: "nearest" });
}

/**
 * Whoever is in more teams than have room sees which one is open, once all stand there; on a phone that is whenever the list
 * of conversations opens. Returns the way to stop.
 */
export function showOpenTeam(core: Core): () => void {
  requestAnimationFrame(show);
  return watch(
    core,
    ({ team, view }) => `${team.teams.length} ${view.menu === sidebarDrawer}`,
    () => requestAnimationFrame(show),
  );
}
