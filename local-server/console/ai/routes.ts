import type { Route } from "../../core/route";
import { featureRoutes } from "./features";
import { settingsRoutes } from "./settings";
import { usageRoutes } from "./usage";

/** What administrators decide about the assistant, and what it costs them. */
export const aiRoutes: readonly Route[] = [...settingsRoutes, ...featureRoutes, ...usageRoutes];
