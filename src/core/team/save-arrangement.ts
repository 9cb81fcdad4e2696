import type { Bootstrap } from "../../contracts/bootstrap";
import type { Core } from "../core";

/**
 * Shows a change of the sidebar at once and saves it. Until it is saved, a start-up record that does not know it yet
 * does not take it back. Tells whether it could be saved.
 */
export async function saveArrangement(
  core: Core,
  change: Partial<Bootstrap>,
  save: () => Promise<void>,
): Promise<boolean> {
  const before = core.state.team.bootstrap;
  core.beforeSaving.add(before);
  core.patch("team", { bootstrap: { ...before, ...change } });
  try {
    await save();
    return true;
  } catch {
    return false;
  } finally {
    core.beforeSaving.delete(before);
  }
}
