/*
 * Declares the read receipts as a feature whose working part is imported dynamically.
 */
import type { Feature } from "../../core/feature";

export const readReceipts: Feature = { later: () => import("./later") };
