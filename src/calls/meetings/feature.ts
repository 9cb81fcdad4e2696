import type { Feature } from "../../core/feature";
import { closeDialog, openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";
import { MeetingMessage } from "./MeetingMessage";

const MeetingSetupDialog = lazyScreen(
  () => import("./MeetingSetupDialog"),
  (module) => module.MeetingSetupDialog,
);

/** Group meetings: they take place on the meeting server, the conversation invites to them. */
export const meetings: Feature = {
  on: {
    conversationLeft: (core) => closeDialog(core, MeetingSetupDialog),
    commandAnswered(core, { openMeeting }, command) {
      if (openMeeting) openDialog(core, MeetingSetupDialog, { title: openMeeting.title, ...command });
    },
  },
  messageCard: MeetingMessage,
  // The password that people type next must find its field.
  prepare: [MeetingSetupDialog],
};
