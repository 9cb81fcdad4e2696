/*
 * Sends a game request to a conversation and reads the answer as `MiniGameResult`.
 */
import { type MiniGameRequest, MiniGameResult } from "../contracts/mini-games";
import { post, url } from "./request";

export const runMiniGame = (conversationId: string, game: MiniGameRequest) =>
  post(MiniGameResult, url`/api/v1/conversations/${conversationId}/mini-games`, game);
