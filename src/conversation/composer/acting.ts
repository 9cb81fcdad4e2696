// What answers the first press in a composer, in one file that comes right after the first conversation.

export { explainFailedCommand } from "../slash-commands/command-errors";
export { executeSlashCommand } from "../slash-commands/execute-slash-command";
export { format } from "./formatting/format-presses";
export { checkMentions } from "./mention-check/ask-mentions";
export { sendEdit, tellOfDeletion } from "./save-edit";
export { answerEarlyEnters } from "./suggestions/release-early-enters";
