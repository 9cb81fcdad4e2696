import type { Subsystem } from "../core/subsystem";
import { groupRoutes } from "./groups";
import { filePolicy, integrationSettings, messagePolicy, teamAndUserSettings } from "./policies";

/** What administrators decide. */
export const console: Subsystem = {
  routes: [
    ...[filePolicy, integrationSettings, messagePolicy, teamAndUserSettings].flatMap(({ routes }) => routes),
    ...groupRoutes,
  ],
};
