// The parts of conversations that answer a first press, all fetched at once when the first conversation can be
// read: twenty files would hold the page up.

export { MentionQuestions } from "./composer/mention-check/MentionQuestions";
export { PriorityMenuList } from "./composer/priority/PriorityMenuList";
export { SuggestionList } from "./composer/suggestions/SuggestionList";
export { DraftsView } from "./drafts/DraftsView";
export { MobileConversationMenu } from "./header/MobileConversationMenu";
export { TitleMenu } from "./header/TitleMenu";
export { PendingMessageCard } from "./message/PendingMessageCard";
export { MessageActionBar } from "./message-actions/MessageActionBar";
export { PollCard } from "./polls/PollCard";
export { PollComposerDialog } from "./polls/PollComposerDialog";
export { ResponseCard } from "./slash-commands/ResponseCard";
export { ThreadPanel } from "./thread/ThreadPanel";
