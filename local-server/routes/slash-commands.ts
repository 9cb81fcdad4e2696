import { SlashCommandResponseList } from "../../src/contracts/slash-commands";
import { type Route, route } from "../http/route";

export const slashCommandRoutes: Route[] = [
  route("GET", "/conversations/:conversationId/slash-command-responses", (call) =>
    call.answer(SlashCommandResponseList, { responses: [] }),
  ),
];
