import type { Subsystem } from "../core/subsystem";
import { callRoutes } from "./calls";

/** Calls between two people: it passes on how their devices reach each other, and never sees sound or picture. */
export const calls: Subsystem = { routes: callRoutes };
