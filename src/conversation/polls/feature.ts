import type { Feature } from "../../core/feature";
import { openDialog } from "../../core/navigation/dialogs";
import { isOpenConversation } from "../../core/navigation/view";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { PollCard, PollMessage } from "./PollMessage";
import { loadPolls, pollState, startPollClock } from "./polls";

const PollComposerDialog = lazyScreen(
  () => withEnglish(import("./PollComposerDialog"), () => import("./english")),
  (module) => module.PollComposerDialog,
);

export const polls: Feature = {
  start: startPollClock,
  events: {
    "conversation.poll.changed"(core, { channelId }) {
      if (isOpenConversation(core.state.view, channelId)) void loadPolls(core);
    },
  },
  on: {
    conversationLeft: (core) => pollState.reset(core),
    conversationOpened: loadPolls,
    commandAnswered(core, { openPoll }, { conversationId }) {
      if (openPoll) openDialog(core, PollComposerDialog, { conversationId });
    },
  },
  messageCard: PollMessage,
  prepare: [PollCard, PollComposerDialog],
};
