/*
 * Fills the store of command answers from two sides: one by one as events arrive, and from the
 * server's list when a conversation opens.
 */
import type { Feature } from "../../core/feature";
import { keepSlashResponses, loadSlashResponses } from "./responses";

export const slashCommands: Feature = {
  events: {
    "slash.command.response": (core, { channelId, response }) =>
      keepSlashResponses(core, channelId, [response]),
  },
  on: { conversationOpened: (core, { id }) => loadSlashResponses(core, id) },
};
