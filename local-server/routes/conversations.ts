import { ChannelAnnouncementList, PinnedMessageList } from "../../src/contracts/messages";
import { type Route, route } from "../http/route";

export const conversationRoutes: Route[] = [
  route("GET", "/channels/:channelId/pins", (call) => call.answer(PinnedMessageList, { messages: [] })),
  route("GET", "/channels/:channelId/announcement", (call) =>
    call.answer(ChannelAnnouncementList, { announcements: [] }),
  ),
];
