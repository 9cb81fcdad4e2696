import { validateMentions } from "../../api/mentions";
import { HttpError } from "../../api/request";
import { collectMentionNames, detectChannelMentionScope } from "../../contracts/mention-names";
import type { Message } from "../../contracts/messages";
import type { Composer } from "./composer";
import { type Content, channelMentionRefused, createContent, type MentionFindings } from "./content";
import { cancelEdit, isUnchanged, settleEdit } from "./editing";
import { isSlashCommand, runSlashCommand } from "./slash-commands";

/** What the person submitted. It goes out as it was at that moment, however long the checks take. */
interface Submission {
  content: Content;
  editing: Message | undefined;
}

interface Permissions {
  allowNonMemberMentions: boolean;
  confirmChannelMention: boolean;
}

const nothingAllowed: Permissions = { allowNonMemberMentions: false, confirmChannelMention: false };

/** Whether there is anything to send, or anything in an edit to save. */
export function canSubmit({ content, editing }: Submission): boolean {
  if (editing) return content.text.trim() !== "" && !isUnchanged(editing, content);
  return content.text.trim() !== "" || content.files.length > 0;
}

function takeSubmission({ box, state }: Composer): Submission {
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
  await composer.runAlone(content, async () => {
    if (!editing && content.files.length === 0 && isSlashCommand(text)) {
      await runSlashCommand(composer, content);
    } else if (await passesMentionCheck(composer, content)) {
      await deliver(composer, submission, nothingAllowed);
    }
  });
}

/** Asks the server whom the text would call; false when something is left for the person to decide. */
async function passesMentionCheck(composer: Composer, content: Content): Promise<boolean> {
  const text = content.text.trim();
  if (collectMentionNames(text).length === 0 && detectChannelMentionScope(text) === null) {
    composer.patch({ mentionError: undefined });
    return true;
  }
  try {
    const { nonMembers, channelMention } = await validateMentions(composer.props.conversationId, text);
    const isClear = nonMembers.length === 0 && channelMention === null;
    if (composer.state.content === content) {
      const findings = isClear ? undefined : { nonMembers, channelMention, withoutNotice: false };
      composer.patch({ mentionError: undefined, findings });
    }
    return isClear;
  } catch (error) {
    const refused = error instanceof HttpError && error.status === 403;
    composer.patch({
      mentionError: composer.t(
        refused ? channelMentionRefused : "멘션 대상을 확인하지 못했습니다. 잠시 후 다시 시도해 주세요.",
      ),
    });
    return false;
  }
}

async function deliver(composer: Composer, submission: Submission, permissions: Permissions): Promise<void> {
  const { content, editing } = submission;
  composer.patch({ editError: undefined });
  if (editing) await saveEdit(composer, editing, content, permissions.allowNonMemberMentions);
  else await send(composer, content, permissions);
}

async function saveEdit(
  composer: Composer,
  message: Message,
  content: Content,
  allowNonMemberMentions: boolean,
): Promise<void> {
  if (isUnchanged(message, content)) {
    cancelEdit(composer);
    return;
  }
  composer.typing.stop();
  try {
    const text = content.text.trim();
    await composer.props.onSaveEdit(message.id, text, allowNonMemberMentions, content.priority);
    settleEdit(content);
  } catch (error) {
    if (composer.state.editing?.id !== message.id) return;
    const expired = error instanceof HttpError && error.status === 404;
    composer.patch({
      editError: composer.t(
        expired
          ? "메시지를 수정하지 못했습니다. 수정 가능 시간이 지났을 수 있습니다."
          : "메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요.",
      ),
    });
  }
}

async function send(composer: Composer, content: Content, permissions: Permissions): Promise<void> {
  const { id: clientMessageId, text, files, priority } = content;
  composer.typing.stop();
  try {
    await composer.props.onSend(
      text.trim(),
      files.map(({ file }) => file),
      { ...permissions, priority, clientMessageId },
    );
  } catch {
    // Whoever took the message tells why it went wrong; here it stays as it was written.
    return;
  }
  composer.replace(content, createContent());
  composer.patch({ error: undefined });
}

/** Takes the mentioned non-members into the channel, then goes on. */
export async function addNonMembersAndSend(composer: Composer): Promise<void> {
  const submission = takeSubmission(composer);
  const { findings } = composer.state;
  const { onAddMember } = composer.props;
  if (!findings || !onAddMember || findings.nonMembers.some((person) => !person.canAddToChannel)) return;
  await composer.runAlone(submission.content, async () => {
    try {
      for (const { user } of findings.nonMembers) await onAddMember(user.id);
    } catch {
      composer.patch({ mentionError: composer.t("사용자를 채널에 추가하지 못했습니다.") });
      return;
    }
    await goOnWithoutNonMembers(composer, submission, findings, nothingAllowed);
  });
}

/** Goes on without telling the mentioned non-members. */
export async function sendWithoutMentionNotice(composer: Composer): Promise<void> {
  const submission = takeSubmission(composer);
  const { findings } = composer.state;
  if (!findings) return;
  const permissions = { ...nothingAllowed, allowNonMemberMentions: true };
  await composer.runAlone(submission.content, () =>
    goOnWithoutNonMembers(composer, submission, findings, permissions),
  );
}

/** Delivers, unless it is still open whether a whole channel may be called: then that question stays. */
async function goOnWithoutNonMembers(
  composer: Composer,
  submission: Submission,
  { channelMention }: MentionFindings,
  permissions: Permissions,
): Promise<void> {
  const isCurrent = composer.state.content === submission.content;
  if (channelMention) {
    const withoutNotice = permissions.allowNonMemberMentions;
    if (isCurrent) composer.patch({ findings: { nonMembers: [], channelMention, withoutNotice } });
    return;
  }
  if (isCurrent) composer.patch({ findings: undefined });
  await deliver(composer, submission, permissions);
}

/** Sends though the whole channel, or all who are there now, will be notified. */
export async function confirmChannelWideMention(composer: Composer): Promise<void> {
  const submission = takeSubmission(composer);
  const { findings } = composer.state;
  if (!findings?.channelMention || findings.nonMembers.length > 0) return;
  const permissions = { allowNonMemberMentions: findings.withoutNotice, confirmChannelMention: true };
  await composer.runAlone(submission.content, () => deliver(composer, submission, permissions));
}
