import type { Feature } from "../../core/feature";
import { CapacityBanner } from "./CapacityBanner";

export const connection: Feature = { places: { banner: CapacityBanner } };
