import { HttpError } from "../../api/request";
import { executeConversationSlashCommand } from "../../api/slash-commands";
import type { SlashCommandExecution, SlashCommandResponse } from "../../contracts/slash-commands";
import type { Core } from "../../core/core";
import { followLatest } from "../../core/messages/open";
import { findConversationPath, navigate } from "../../core/navigation/navigate";
import { isOpenConversation } from "../../core/navigation/view";
import { loadMe, reloadBootstrapSoon } from "../../core/team/load";
import { findChannel, putDirectMessageFirst } from "../../core/team/team";
import { buildDirectMessagePath } from "../../lib/routes";
import type { TypingAhead } from "../../ui/typing-ahead";
import { addToDraft } from "../drafts/drafts";
import { readPlainText } from "../markdown/plain-text";
import { isBlockedMemberCommand, isMemberCommand } from "./member-commands";
import { keepSlashResponses } from "./responses";

const readArgument = (command: string) => command.replace(/^\S+\s*/, "");

/** How the person who has run a command waits for what it opens. */
export interface CommandWait {
  readonly isStillWaiting: () => boolean;
  /** Keeps what they type for the field that the command leads to. */
  readonly typed: TypingAhead | undefined;
}

/**
 * Runs a command and opens what it asks for, or offers that to whoever has written on since; the result is the text that goes
 * back into the composer.
 */
export async function executeSlashCommand(
  core: Core,
  conversationId: string,
  execution: SlashCommandExecution,
  { isStillWaiting, typed }: CommandWait,
  signal: AbortSignal,
): Promise<string | null> {
  core.clearError();
  const channel = findChannel(core.state.team.bootstrap, conversationId);
  if (isBlockedMemberCommand(execution.command, channel?.canManageMembers)) {
    throw new HttpError(403, "PERMISSION_DENIED", "");
  }
  const response = await executeConversationSlashCommand(conversationId, execution, signal);
  keepSlashResponses(core, conversationId, [response]);
  // "/mute" and "/status" change what this page shows, too.
  void reloadBootstrapSoon(core);
  void loadMe(core);

  const { openDirectConversation: direct } = response;
  const argument = readArgument(execution.command);
  // What stands behind the name is meant for that person.
  const [, text] = /^\S+\s+(.+)$/s.exec(argument) ?? [];
  const isUnused = isMemberCommand(execution.command) && text?.startsWith("@") === false;
  const composerText = response.composerText ?? (isUnused ? text : null);
  if (direct)
    core.patch("team", ({ bootstrap }) => ({ bootstrap: putDirectMessageFirst(bootstrap, direct) }));
  // Whoever has gone elsewhere meanwhile has written it all the same.
  // What has been typed since is another sentence.
  if (direct && text) addToDraft(core, { id: direct.id }, typed?.getLetters() ? `${text}\n\n` : text);
  const isHere = isOpenConversation(core.state.view, conversationId);
  // Its answer stands below the latest message.
  if (isHere && response.text !== "") {
    followLatest(core, conversationId);
    core.speak(readPlainText(response.text));
  }
  const open = () => {
    if (direct) navigate(core, buildDirectMessagePath(direct.id));
    const invocationId = execution.clientInvocationId;
    core.tell("commandAnswered", response, { conversationId, invocationId, argument });
  };
  // Nothing opens under a reader who is busy elsewhere by now.
  if (!isHere || !isStillWaiting()) {
    if (direct && typed) addToDraft(core, { id: direct.id }, typed.take());
    if (opensSomething(response)) offer(core, response.trigger, conversationId, open);
  } else if (typed) await typed.bring(open);
  else open();
  return composerText;
}

const opensSomething = (response: SlashCommandResponse) =>
  [
    response.openDirectConversation,
    response.openPoll,
    response.openMeeting,
    response.openMiniGames,
    response.openDrawingQuiz,
  ].some(Boolean);

function offer(core: Core, trigger: string, conversationId: string, open: () => void): void {
  core.notify({
    text: core.t(`‘/${trigger}’ 명령이 준비되었습니다.`, `“/${trigger}” is ready.`),
    action: {
      label: "열기",
      run() {
        if (!isOpenConversation(core.state.view, conversationId))
          navigate(core, findConversationPath(core, conversationId));
        open();
      },
    },
  });
}
