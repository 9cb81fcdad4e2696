// The parts of conversations that answer a first press, all fetched at once when the first conversation can be
// read: twenty files would hold the page up.

export { applyComposerFormatting } from "./composer/formatting/formatting";
export { checkMentions } from "./composer/mention-check/ask-mentions";
export { MentionQuestions } from "./composer/mention-check/MentionQuestions";
export { PriorityMenuList } from "./composer/priority/PriorityMenuList";
export { sendEdit } from "./composer/save-edit";
export { SuggestionList } from "./composer/suggestions/SuggestionList";
export { DraftsView } from "./drafts/DraftsView";
export { MobileConversationMenu } from "./header/MobileConversationMenu";
export { TitleMenu } from "./header/TitleMenu";
export { PendingMessageCard } from "./message/PendingMessageCard";
export { MessageActionBar } from "./message-actions/MessageActionBar";
export { PollCard } from "./polls/PollCard";
export { PollComposerDialog } from "./polls/PollComposerDialog";
export { describeSlashCommandError } from "./slash-commands/command-errors";
export { executeSlashCommand } from "./slash-commands/execute-slash-command";
export { ResponseCard } from "./slash-commands/ResponseCard";
export { ThreadPanel } from "./thread/ThreadPanel";
