import { HttpError } from "../../api/request";
import type { Message } from "../../contracts/messages";
import { answerTimeoutMs, sendMessage } from "../../core/sending/send-message";
import { saveMessageEdit } from "../message-actions/edit-message";
import { describeSlashCommandError } from "../slash-commands/command-errors";
import { executeSlashCommand, isSlashCommand } from "../slash-commands/execute-slash-command";
import type { Composer } from "./composer";
import { type Content, createContent, maxTextLength } from "./content";
import { cancelEdit, finishEdit, isUnchanged } from "./editing";
import { passesMentionCheck } from "./mention-check/mention-check";

/** What the person submitted. It goes out as it was at that moment, however long the checks take. */
export interface Submission {
  content: Content;
  editing: Message | undefined;
}

/** Whom the person has agreed to call, or not to. */
export interface MentionConsent {
  allowNonMemberMentions: boolean;
  confirmChannelMention: boolean;
}

export const noConsent: MentionConsent = { allowNonMemberMentions: false, confirmChannelMention: false };

/** Whether there is anything to send, or anything in an edit to save. */
export function canSubmit({ content, editing }: Submission): boolean {
  if (editing) return content.text.trim() !== "" && !isUnchanged(editing, content);
  return content.text.trim() !== "" || content.files.length > 0;
}

export function takeSubmission({ box, state }: Composer): Submission {
  box?.settle();
  return { content: state.content, editing: state.editing };
}

/** Sends what stands in the composer, saves the edit, or runs the command. */
export async function submitComposer(composer: Composer): Promise<void> {
  if (composer.pasting && !(await composer.pasting)) return;
  const submission = takeSubmission(composer);
  const { content, editing } = submission;
  const text = content.text.trim();
  if (text === "" && content.files.length === 0) return;
  if (text.length > maxTextLength) {
    composer.refuseLength();
    return;
  }
  await composer.runAlone(content, async () => {
    const isCommand = !editing && content.files.length === 0 && isSlashCommand(text);
    if (isCommand) await submitCommand(composer, content);
    else if (await passesMentionCheck(composer, content)) await submitText(composer, submission, noConsent);
  });
}

/** Sends or saves a text whose mentions are settled. */
export async function submitText(
  composer: Composer,
  { content, editing }: Submission,
  consent: MentionConsent,
): Promise<void> {
  composer.typing.stop();
  composer.patch({ editError: undefined });
  if (editing) await submitEdit(composer, editing, content, consent);
  else await submitMessage(composer, content, consent);
}

async function submitMessage(composer: Composer, content: Content, consent: MentionConsent): Promise<void> {
  const { id: clientMessageId, text, files, priority } = content;
  try {
    await sendMessage(composer.core, composer.place, {
      ...consent,
      clientMessageId,
      text: text.trim(),
      files: files.map(({ file }) => file),
      priority,
    });
  } catch {
    // Whoever took the message tells why it went wrong; here it stays as it was written.
    return;
  }
  composer.replace(content, createContent());
  composer.patch({ error: undefined });
}

async function submitEdit(
  composer: Composer,
  message: Message,
  content: Content,
  { allowNonMemberMentions }: MentionConsent,
): Promise<void> {
  if (isUnchanged(message, content)) {
    cancelEdit(composer);
    return;
  }
  try {
    const edit = { text: content.text.trim(), priority: content.priority, allowNonMemberMentions };
    await saveMessageEdit(composer.core, message, edit, AbortSignal.timeout(answerTimeoutMs));
    finishEdit(composer, message.id, content);
  } catch (error) {
    const expired = error instanceof HttpError && error.status === 404;
    const reason = expired
      ? "메시지를 수정하지 못했습니다. 수정 가능 시간이 지났을 수 있습니다."
      : "메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요.";
    const isInSight = composer.box !== undefined && composer.state.editing?.id === message.id;
    if (isInSight) composer.patch({ editError: composer.t(reason) });
    else composer.core.fail(reason);
  }
}

/** Runs the command that stands in the composer; its answer takes the command's place. */
async function submitCommand(composer: Composer, content: Content): Promise<void> {
  const { core, place } = composer;
  const command = content.text.trim();
  composer.typing.stop();
  composer.patch({ error: undefined, commandError: undefined });
  try {
    const invocation = { command, clientInvocationId: content.id };
    const text = await executeSlashCommand(core, place.id, invocation, AbortSignal.timeout(answerTimeoutMs));
    composer.replace(content, createContent({ text: text ?? "", priority: content.priority }));
    if (text) composer.box?.focus();
  } catch (error) {
    const reason = describeSlashCommandError(error, command, composer.t);
    composer.patch({ commandError: `${reason} ${composer.t("입력 내용은 유지됩니다.")}` });
  }
}
