import type { Subsystem } from "../core/subsystem";
import { searchRoutes } from "./search";

/** Finds messages, files and conversations by their words. */
export const search: Subsystem = { routes: searchRoutes };
