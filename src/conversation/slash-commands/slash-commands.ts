import { executeConversationSlashCommand } from "../../api/slash-commands";
import type { Core } from "../../core/core";
import { navigate } from "../../core/navigation/navigate";
import { isOpenConversation } from "../../core/navigation/view";
import { putDirectMessageFirst } from "../../core/team/team";
import { buildDirectMessagePath } from "../../lib/routes";
import { keepSlashResponses } from "./responses";

/** Runs a command and opens what it asks for; the result is the text that goes back into the composer. */
export async function executeSlashCommand(
  core: Core,
  conversationId: string,
  command: string,
  clientInvocationId: string,
): Promise<string | null> {
  core.clearError();
  const response = await executeConversationSlashCommand(conversationId, { command, clientInvocationId });
  keepSlashResponses(core, conversationId, [response]);

  const { openDirectConversation: direct, composerText = null } = response;
  if (direct)
    core.patch("team", ({ bootstrap }) => ({ bootstrap: putDirectMessageFirst(bootstrap, direct) }));
  // Nothing opens under a reader who has gone elsewhere in the meantime.
  if (!isOpenConversation(core.state.view, conversationId)) return composerText;
  if (direct) navigate(core, buildDirectMessagePath(direct.id));
  core.tell("commandAnswered", response, { conversationId, invocationId: clientInvocationId });
  return composerText;
}
