import type { Core } from "../../core/core";
import { watch } from "../../core/watch";

function show(): void {
  document.querySelector(".team-rail [aria-current]")?.scrollIntoView({ block: "nearest" });
}

/** Whoever is in more teams than have room sees which one is open, once all stand there. Returns the way to stop. */
export function showOpenTeam(core: Core): () => void {
  requestAnimationFrame(show);
  return watch(
    core,
    ({ team }) => team.teams.length,
    () => requestAnimationFrame(show),
  );
}
