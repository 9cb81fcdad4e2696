/*
 * Registers the channel notices, leaving their code to a dynamic import.
 */
import type { Feature } from "../../core/feature";

export const channelNotices: Feature = {
  later: () => import("./later"),
};
