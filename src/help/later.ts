/*
 * Puts the user guide's entry into the help menu.
 */
import type { FeaturePart } from "../core/feature";
import { ManualEntry } from "./manual/ManualEntry";

export const later: FeaturePart = { places: { helpMenu: ManualEntry } };
