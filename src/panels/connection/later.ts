/*
 * Puts the capacity banner into the place named `banner`.
 */
import type { FeaturePart } from "../../core/feature";
import { CapacityBanner } from "./CapacityBanner";

export const later: FeaturePart = { places: { banner: CapacityBanner } };
