import type { FeaturePart } from "../core/feature";
import { CoreVersionButton } from "./changelog/CoreVersionButton";

export const later: FeaturePart = { places: { sidebarBottom: CoreVersionButton } };
