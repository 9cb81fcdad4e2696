import { DrawingQuizState, PollList } from "../../src/contracts/activities";
import { type Route, route } from "../http/route";

export const activityRoutes: Route[] = [
  route("GET", "/conversations/:conversationId/polls", (call) => call.answer(PollList, { polls: [] })),
  route("GET", "/conversations/:conversationId/drawing-quiz", (call) =>
    call.answer(DrawingQuizState, { game: null, leaderboard: [] }),
  ),
];
