/*
 * Offers the message card at once and loads the rest through a dynamic import.
 */
import type { Feature } from "../core/feature";
import { MiniGameResultMessage } from "./results/MiniGameResultMessage";

export const miniGames: Feature = {
  messageCard: MiniGameResultMessage,
  later: () => import("./later"),
};
