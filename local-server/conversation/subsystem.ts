/*
 * Joins the conversation features into one record for the server: a single list of routes, the
 * seeding, the work begun at the start, and the deeds. The features define their own routes and
 * behaviour, and nothing is handled here. A feature's routes become part of the subsystem only by
 * being spread into the list.
 */
import type { Subsystem } from "../core/subsystem";
import { attachmentRoutes } from "./attachments";
import { channelMemberRoutes } from "./channel-members";
import { channelRoutes } from "./channels";
import { conversationDeeds, letColleaguesAnswer } from "./colleagues";
import { customEmojiRoutes } from "./custom-emoji";
import { directMessageRoutes } from "./direct-messages";
import { mentionRoutes } from "./mentions";
import { messageRoutes } from "./messages";
import { notificationRoutes } from "./notifications";
import { noticeRoutes, pinRoutes } from "./pins-and-notices";
import { reactionRoutes } from "./reactions";
import { readingRoutes } from "./reading";
import { reminderRoutes } from "./reminders";
import { resourceRoutes } from "./resources";
import { savedMessageRoutes } from "./saved-messages";
import { seedConversations } from "./seed/seed";
import { sidebarRoutes } from "./sidebar";
import { hearTyping } from "./typing";

/** Channels and direct messages, and all that happens in them. */
export const conversation: Subsystem = {
  routes: [
    ...channelRoutes,
    ...channelMemberRoutes,
    ...directMessageRoutes,
    ...sidebarRoutes,
    ...messageRoutes,
    ...mentionRoutes,
    ...attachmentRoutes,
    ...reactionRoutes,
    ...customEmojiRoutes,
    ...readingRoutes,
    ...notificationRoutes,
    ...reminderRoutes,
    ...savedMessageRoutes,
    ...pinRoutes,
    ...noticeRoutes,
    ...resourceRoutes,
  ],
  seed: seedConversations,
  // These two work without a request to a route: `hearTyping` registers a listener for what
  // clients send over the realtime connection, and `letColleaguesAnswer` is likewise given the
  // whole company.
  start(company) {
    hearTyping(company);
    letColleaguesAnswer(company);
  },
  deeds: conversationDeeds,
};
