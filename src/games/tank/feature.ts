import type { Feature } from "../../core/feature";
import { isOpenConversation } from "../../core/navigation/view";
import { tankBattleNews } from "./news";
import { closeTankBattle } from "./open-tank-battle";

export const tankBattle: Feature = {
  events: {
    "tank.battle.changed"(core, { channelId }) {
      if (!isOpenConversation(core.state.view, channelId)) return;
      tankBattleNews.patch(core, ({ changes }) => ({ changes: changes + 1 }));
    },
  },
  on: { conversationLeft: closeTankBattle },
};
