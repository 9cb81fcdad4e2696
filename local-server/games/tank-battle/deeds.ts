/*
 * Lets a named colleague act in a conversation's tank battle on demand, or moves the battle's
 * clock ahead. Actions go through actInBattle, so the rules can refuse them like anybody else's.
 */
import * as z from "zod/mini";
import { conversationsIn } from "../../conversation/conversation";
import { found } from "../../core/errors";
import { deed } from "../../core/subsystem";
import { actInBattle, battleIn, hurryBattle, toActor } from "./battle";
import { playTurn, toAction } from "./opponents";

const details = z.object({ conversation: z.string() });

/** What colleagues can be told to do in a battle. */
export const battleDeeds = {
  /** Any action; whoever fires without an aim hits, or first goes where they can. */
  battle: deed(
    z.extend(details, { action: z.looseObject({ type: z.string() }) }),
    (company, { accountId }, { conversation: id, action }) => {
      const conversation = found(conversationsIn(company).get(id), id);
      const actor = toActor(company, company.userNamed(conversation.teamId, accountId));
      const game = battleIn(conversation);
      const tank = game?.players.find((player) => player.accountId === accountId);
      // Only a missing angle leaves the aim open; a shot that brings one is passed on as given.
      const isOpen = action.type === "fire" && !("angle" in action);
      // An error of 0 keeps the planned power exactly. The chosen turn may be a move instead of a
      // shot, and then the deed has to be repeated to fire.
      const chosen = game && tank && isOpen ? playTurn(game, tank, 0) : toAction(game, action);
      actInBattle(company, conversation, actor, chosen);
    },
  ),
  hurry: deed(details, (company, _, { conversation: id }) =>
    hurryBattle(company, found(conversationsIn(company).get(id), id)),
  ),
};
