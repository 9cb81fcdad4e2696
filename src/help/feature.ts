import type { Feature } from "../core/feature";
import { CoreVersionButton } from "./changelog/CoreVersionButton";

export const help: Feature = {
  // There from the start: whatever came below the lists later would cover the row that is in sight at their end.
  places: { sidebarBottom: CoreVersionButton },
  later: () => import("./later"),
};
