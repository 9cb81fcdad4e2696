/*
 * Offers the tank battle over HTTP and sets its clock and computer opponents going when the
 * company starts. Looking and acting end in the same answer, so a player who acts gets the table
 * back as it stands after the action. The replay has a route of its own.
 */
import { TankAction, TankBattleResponse, TankReplayEnvelope } from "../../../src/contracts/tank-battle";
import { placeOf } from "../../conversation/conversation";
import { type Call, route } from "../../core/route";
import type { Subsystem } from "../../core/subsystem";
import { actInBattle, battleTime, keepBattleTime, lookAtTable, toActor } from "./battle";
import { battleDeeds } from "./deeds";
import { letOpponentsPlay } from "./opponents";
import { signReplay } from "./replays";

function answerBattle(call: Call<"conversationId">): Response {
  // The time is read once, for both the look at the table and the answer, so the client can
  // measure times in the game against serverNow.
  const serverNow = battleTime(call.company);
  return call.answer(TankBattleResponse, {
    game: lookAtTable(placeOf(call).conversation, serverNow),
    serverNow,
  });
}

/** The tank battle of each conversation, run by the same rules as in the client. */
export const tankBattle: Subsystem = {
  routes: [
    route("GET", "/conversations/:conversationId/tank-battle", answerBattle),
    route("POST", "/conversations/:conversationId/tank-battle", async (call) => {
      // The body is awaited first. From there on nothing is awaited, so no other request comes
      // between the action and its answer.
      const action = await call.body(TankAction);
      const { conversation } = placeOf(call);
      actInBattle(call.company, conversation, toActor(call.company, call.user), action);
      return answerBattle(call);
    }),
    route("GET", "/conversations/:conversationId/tank-battle/replay", (call) =>
      call.answer(TankReplayEnvelope, signReplay(call.company, placeOf(call).conversation)),
    ),
  ],
  start(company) {
    keepBattleTime(company);
    letOpponentsPlay(company);
  },
  deeds: battleDeeds,
};
