import { addChannelMember } from "../../../api/conversations";
import { answerTimeoutMs } from "../../../core/sending/send-message";
import type { Composer } from "../composer";
import type { MentionFindings } from "../composer-state";
import { type MentionConsent, noConsent, type Submission, submitText, takeSubmission } from "../submission";

/** Whether the person may take all mentioned non-members into the conversation; a direct one takes nobody in. */
export function canAddNonMembers({ place }: Composer, { nonMembers }: MentionFindings): boolean {
  return place.kind === "channel" && nonMembers.every(({ canAddToChannel }) => canAddToChannel);
}

/** Takes the mentioned non-members into the channel, then goes on. */
export async function addNonMembersAndSend(composer: Composer): Promise<void> {
  const submission = takeSubmission(composer);
  const { findings } = composer.state;
  if (!findings || !canAddNonMembers(composer, findings)) return;
  await composer.runAlone(submission.content, async () => {
    try {
      for (const { user } of findings.nonMembers) {
        await addChannelMember(composer.place.id, user.id, "member", AbortSignal.timeout(answerTimeoutMs));
      }
    } catch {
      composer.patch({ mentionError: composer.t("사용자를 채널에 추가하지 못했습니다.") });
      return;
    }
    await goOnWithoutNonMembers(composer, submission, findings, noConsent);
  });
}

/** Goes on without telling the mentioned non-members. */
export async function sendWithoutMentionNotice(composer: Composer): Promise<void> {
  const submission = takeSubmission(composer);
  const { findings } = composer.state;
  if (!findings) return;
  const consent = { ...noConsent, allowNonMemberMentions: true };
  await composer.runAlone(submission.content, () =>
    goOnWithoutNonMembers(composer, submission, findings, consent),
  );
}

/** Submits, unless it is still open whether a whole channel may be called: then that question stays. */
async function goOnWithoutNonMembers(
  composer: Composer,
  submission: Submission,
  { channelMention }: MentionFindings,
  consent: MentionConsent,
): Promise<void> {
  const isCurrent = composer.state.content === submission.content;
  if (channelMention) {
    const isNotifyFree = consent.allowNonMemberMentions;
    if (isCurrent) composer.patch({ findings: { nonMembers: [], channelMention, isNotifyFree } });
    return;
  }
  if (isCurrent) composer.patch({ findings: undefined });
  await submitText(composer, submission, consent);
}

/** Submits though the whole channel, or all who are there now, will be notified. */
export async function confirmChannelWideMention(composer: Composer): Promise<void> {
  const submission = takeSubmission(composer);
  const { findings } = composer.state;
  if (!findings?.channelMention || findings.nonMembers.length > 0) return;
  const consent = { allowNonMemberMentions: findings.isNotifyFree, confirmChannelMention: true };
  await composer.runAlone(submission.content, () => submitText(composer, submission, consent));
}
