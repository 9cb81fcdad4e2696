/*
 * Declares the documents feature, whose later part loads through a dynamic import.
 */
import type { Feature } from "../../core/feature";

export const documents: Feature = {
  later: () => import("./later"),
};
