import type { Feature } from "../core/feature";
import { withEnglish } from "../language/english-tables";
import { MiniGameResultMessage } from "./results/MiniGameResultMessage";

export const miniGames: Feature = {
  messageCard: MiniGameResultMessage,
  later: () => withEnglish(import("./later"), () => import("./english")),
};
