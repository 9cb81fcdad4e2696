/*
 * Runs a mini-game in one request: it checks the caller and the participants, draws the result,
 * posts it as a message from the caller and returns the same result. All checks come before the
 * draw, so a refused request leaves no message behind.
 */
import { MiniGameRequest, MiniGameResult } from "../../../src/contracts/mini-games";
import { type Conversation, placeOf } from "../../conversation/conversation";
import { checkMayPost, postMessage } from "../../conversation/messages";
import type { Company } from "../../core/company";
import { Refusal } from "../../core/errors";
import { type Route, route } from "../../core/route";
import { nameOf, toAuthor } from "../../people/people";
import { drawLots } from "./lots";
import { writeResult } from "./result-message";

function mayPlay(company: Company, conversation: Conversation, userId: string): boolean {
  // Having a seat is checked first, so the lookups below run only for members of the conversation.
  if (!conversation.seats.has(userId)) return false;
  const { kind, status } = company.person(company.user(userId).accountId);
  return kind === "human" && status === "active";
}

export const miniGameRoutes: readonly Route[] = [
  route("POST", "/conversations/:conversationId/mini-games", async (call) => {
    const { company, user } = call;
    const { conversation } = placeOf(call);
    const request = await call.body(MiniGameRequest);
    checkMayPost(company, conversation, user);
    // Somebody named twice gets one chance, not two. A set keeps the order of first mention, which
    // decides the ladder's lanes.
    const userIds = [...new Set(request.participantUserIds)];
    // A single person who may not play refuses the whole game instead of being dropped silently.
    if (!userIds.every((id) => mayPlay(company, conversation, id))) {
      throw new Refusal(
        409,
        "MINI_GAME_PARTICIPANT_GONE",
        "대화에 없는 구성원이 포함되어 있습니다.",
        "Somebody among them is not in this conversation.",
      );
    }
    const participants = userIds.map((id) => ({ id, displayName: nameOf(company, id) }));
    const result = drawLots(request, participants, company.now());
    postMessage(company, conversation, toAuthor(company, user.id), { text: writeResult(result) });
    return call.answer(MiniGameResult, result);
  }),
];
