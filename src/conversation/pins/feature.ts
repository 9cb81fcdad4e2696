/*
 * Registers pins through a dynamic import, which loads their code separately.
 */
import type { Feature } from "../../core/feature";

export const pins: Feature = { later: () => import("./later") };
