/*
 * Registers the polls: the command opens the composer with its argument as the question, and
 * PollMessage draws messages. Both screens and the later part are imported on demand.
 */
import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";
import { PollCard, PollMessage } from "./PollMessage";

const PollComposerDialog = lazyScreen(
  () => import("../prepared"),
  (module) => module.PollComposerDialog,
);

export const polls: Feature = {
  on: {
    // Without openPoll in the answer nothing happens.
    commandAnswered(core, { openPoll }, { conversationId, argument }) {
      if (openPoll) openDialog(core, PollComposerDialog, { conversationId, question: argument });
    },
  },
  messageCard: PollMessage,
  later: () => import("./later"),
  prepare: [PollCard, PollComposerDialog],
};
