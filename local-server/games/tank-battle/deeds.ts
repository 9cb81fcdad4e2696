import * as z from "zod/mini";
import { conversationsIn } from "../../conversation/conversation";
import { found } from "../../core/errors";
import { deed } from "../../core/subsystem";
import { planShot } from "./aiming";
import { actInBattle, battleIn, hurryBattle, toActor } from "./battle";
import { toAction } from "./opponents";

const details = z.object({ conversation: z.string() });

/** What colleagues can be told to do in a battle. */
export const battleDeeds = {
  /** Any action; a shot whose aim is left open goes where it hurts most. */
  battle: deed(
    z.extend(details, { action: z.looseObject({ type: z.string() }) }),
    (company, { accountId }, { conversation: id, action }) => {
      const conversation = found(conversationsIn(company).get(id), id);
      const actor = toActor(company, company.userNamed(conversation.teamId, accountId));
      const game = battleIn(conversation);
      const tank = game?.players.find((player) => player.accountId === accountId);
      const aim = game && tank && action.type === "fire" && planShot(game, tank).aim;
      actInBattle(company, conversation, actor, toAction(game, { ...aim, ...action }));
    },
  ),
  hurry: deed(details, (company, _, { conversation: id }) =>
    hurryBattle(company, found(conversationsIn(company).get(id), id)),
  ),
};
