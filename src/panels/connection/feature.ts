/*
 * Defers the banner's code behind a dynamic import, which runs when `later` is called.
 */
import type { Feature } from "../../core/feature";

export const connection: Feature = { later: () => import("./later") };
