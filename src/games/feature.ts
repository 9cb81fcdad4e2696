import type { Feature } from "../core/feature";
import { MiniGameResultMessage } from "./MiniGameResultMessage";

export const miniGames: Feature = { messageCard: MiniGameResultMessage };
