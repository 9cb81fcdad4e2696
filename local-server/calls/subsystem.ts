import type { Subsystem } from "../core/subsystem";
import { commandsIn } from "../slash-commands/commands";
import { callRoutes } from "./calls";
import { meetingRoutes, openMeeting } from "./meetings";
import { seedMeetings } from "./seed";

/**
 * Calls between two people, of which it only passes on how their devices reach each other, and the way into group
 * meetings.
 */
export const calls: Subsystem = {
  routes: [...callRoutes, ...meetingRoutes],
  seed: seedMeetings,
  start(company) {
    for (const trigger of ["meeting", "회의"]) commandsIn(company).set(trigger, openMeeting);
  },
};
