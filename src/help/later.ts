import type { FeaturePart } from "../core/feature";
import { CoreVersionButton } from "./changelog/CoreVersionButton";
import { ManualEntry } from "./manual/ManualEntry";

export const later: FeaturePart = { places: { sidebarBottom: CoreVersionButton, helpMenu: ManualEntry } };
