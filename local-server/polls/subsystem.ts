import type { Subsystem } from "../core/subsystem";
import { pollRoutes } from "./polls";
import { seedPolls } from "./seed";

/** Polls in conversations. */
export const polls: Subsystem = { routes: pollRoutes, seed: seedPolls };
