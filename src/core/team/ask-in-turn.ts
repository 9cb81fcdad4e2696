import { pause } from "../../lib/pause";
import type { Core } from "../core";
import { reloadBootstrapSoon } from "./load";

const longestTurnMs = 20_000;

/** Asks after what a whole channel is told at once: each page does so at a moment of its own. */
function askInTurn(core: Core, name: string, ask: () => void): void {
  void core.once(`${name} in turn`, async () => {
    await pause(Math.random() * longestTurnMs);
    ask();
  });
}

export function reloadBootstrapInTurn(core: Core): void {
  askInTurn(core, "bootstrap", () => void reloadBootstrapSoon(core));
}

export function refreshTeamsInTurn(core: Core): void {
  askInTurn(core, "teams", () => core.services.refreshTeamsAndInvitations());
}
