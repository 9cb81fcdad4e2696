/*
 * Connects the battle to the app: a change is passed to the battle news only while its channel is
 * open, and leaving a conversation closes the battle.
 */
import type { Feature } from "../../core/feature";
import { isOpenConversation } from "../../core/navigation/view";
import { tankBattleNews } from "./news";
import { closeTankBattle } from "./open-tank-battle";

export const tankBattle: Feature = {
  events: {
    "tank.battle.changed"(core, { channelId, gameId, revision }) {
      if (isOpenConversation(core.state.view, channelId)) tankBattleNews.patch(core, { gameId, revision });
    },
  },
  on: { conversationLeft: closeTankBattle },
};
