import { maxMessageLength } from "../../contracts/fields";
import type { Message } from "../../contracts/messages";
import { isPlaceInSight } from "../../core/navigation/view";
import { UnsentReason } from "../../core/sending/pending-messages";
import { answerTimeoutMs, sendMessage } from "../../core/sending/send-message";
import { countPanes } from "../../lib/screen";
import { beginWaiting } from "../../lib/waiting";
import { TypingAhead } from "../../ui/typing-ahead";
import { isSlashCommand, leadsToField, writeSaying } from "../slash-commands/command-texts";
import type { CommandWait } from "../slash-commands/execute-slash-command";
import type { Composer } from "./composer";
import { getUnsent } from "./composer-state";
import { type Content, createContent } from "./content";
import { isUnchanged, saveEdit } from "./editing";
import { loadActing } from "./load-acting";
import { type Check, hasMentions, isConsent, noConsent } from "./mention-check/mention-check";
import { findMountedComposer } from "./mounted-composers";
import { putBack } from "./put-back";

/** What the person submitted. It leaves the field at once: whatever is written next is the next message. */
interface Submission {
  content: Content;
  editing: Message | undefined;
}

/** Whoever submits so soon after a change means what stood there before. */
const unseenMs = 1000;

/** Whether there is anything to send, or anything in an edit to save. */
export function canSubmit({ content, editing }: Submission): boolean {
  if (editing) return content.text.trim() !== "" && !isUnchanged(editing, content);
  return content.text.trim() !== "" || content.files.length > 0;
}

export function takeSubmission(composer: Composer): Submission {
  // What has waited for the end of a syllable changes the text now.
  composer.box?.settle();
  const { content, editing } = composer.state;
  return { content, editing };
}

/** Sends what stands in the composer, saves the edit, or runs the command. */
export async function submitComposer(composer: Composer): Promise<void> {
  const submission = takeSubmission(composer);
  const { content, editing } = submission;
  const text = content.text.trim();
  if (isBlank(content) || Math.abs(Date.now() - composer.rescuedAt) < unseenMs) return;
  if (text.length > maxMessageLength) {
    composer.refuseLength();
    return;
  }
  const isCommand = !editing && content.files.length === 0 && isSlashCommand(text);
  const saying = isCommand && composer.place.replyToMessageId !== undefined ? writeSaying(text) : undefined;
  if (saying !== undefined) {
    await submitMessage(composer, { ...content, text: saying }, () => askMentions(composer, saying));
  } else if (isCommand) {
    const typed = composer.box && leadsToField(text) ? new TypingAhead(composer.t) : undefined;
    const wait = { isStillWaiting: beginWaiting(), typed };
    await submitMessage(composer, content, () => runCommand(composer, content, wait));
  } else
    await submitText(composer, submission, hasMentions(text) ? () => askMentions(composer, text) : undefined);
}

async function askMentions(composer: Composer, text: string) {
  const acting = await loadActing().catch(() => undefined);
  if (acting !== undefined) return acting.checkMentions(composer, text);
  return { mentionError: composer.t("멘션 대상을 확인하지 못했습니다. 잠시 후 다시 시도해 주세요.") };
}

/** Sends or saves a text as soon as its mentions are settled. */
export async function submitText(
  composer: Composer,
  { content, editing }: Submission,
  check?: Check,
): Promise<void> {
  composer.typing.stop();
  if (editing) await saveEdit(composer, editing, content, check);
  else await submitMessage(composer, content, check);
}

async function submitMessage(composer: Composer, content: Content, check?: Check): Promise<void> {
  const { core, place } = composer;
  const { id: clientMessageId, text, files, priority } = content;
  composer.typing.stop();
  composer.load(createContent());
  composer.patch({ error: undefined, commandError: undefined, mentionError: undefined });
  const settle = async () => {
    const answer = await check?.();
    if (answer === undefined || isConsent(answer)) return answer;
    // Whoever writes on, or has gone elsewhere, finds the message with its reason in the conversation.
    const field = findMountedComposer(core, place);
    const isInSight = isPlaceInSight(core.state.view, place, countPanes());
    if (!field || !isInSight || field.state.editing || !isBlank(getUnsent(field.state))) {
      const { mentionError, commandError } = answer;
      throw new UnsentReason(mentionError ?? commandError ?? core.t("보내기 전에 멘션을 확인해야 합니다."));
    }
    putBack(core, place, content);
    field.patch(answer);
    return undefined;
  };
  const message = { ...noConsent, clientMessageId, text: text.trim(), priority };
  try {
    await sendMessage(core, place, { ...message, files: files.map(({ file }) => file) }, check && settle);
  } catch {
    // Whoever took the message tells why it went wrong; it stands again where it was written.
    putBack(core, place, content);
  }
}

const isBlank = ({ text, files }: Content) => text.trim() === "" && files.length === 0;

/** Runs the command that stood in the composer; an answer that is meant to be sent takes its place. */
async function runCommand({ core, place, t }: Composer, content: Content, wait: CommandWait) {
  const command = content.text.trim();
  const execute = async (acting: Awaited<ReturnType<typeof loadActing>>) => {
    try {
      const invocation = { command, clientInvocationId: content.id };
      const signal = AbortSignal.timeout(answerTimeoutMs);
      const text = await acting.executeSlashCommand(core, place.id, invocation, wait, signal);
      if (text) putBack(core, place, createContent({ text, priority: content.priority }));
      return undefined;
    } catch (error) {
      return acting.explainFailedCommand(error, command, t);
    }
  };
  const reason = await loadActing().then(execute, () =>
    t("슬래시 명령어를 실행하지 못했습니다. 잠시 후 다시 시도해 주세요."),
  );
  // Whoever has written on already means what has not come.
  if (wait.typed?.getLetters()) wait.typed.giveUp();
  else wait.typed?.giveBack(false);
  return reason === undefined ? undefined : { commandError: `${reason} ${t("입력 내용은 유지됩니다.")}` };
}
