import type { Subsystem } from "../core/subsystem";
import { directoryRoutes } from "./directory";
import { seedDirectory } from "./seed";

/** The units of the organisation, and who works where. */
export const directory: Subsystem = { routes: directoryRoutes, seed: seedDirectory };
