import { addChannelMember } from "../../../api/conversations";
import { answerTimeoutMs } from "../../../core/sending/send-message";
import { isMemberAlready } from "../../../panels/channels/add-members";
import type { Composer } from "../composer";
import type { MentionFindings } from "../composer-state";
import { submitText, takeSubmission } from "../submission";
import { type Check, noConsent, type Objection } from "./mention-check";

/**
 * Whether the person may take all mentioned non-members into the conversation; a direct one takes nobody in. One name
 * means one colleague: its namesakes would come to read what is none of their business.
 */
export function canAddNonMembers({ place }: Composer, { nonMembers }: MentionFindings): boolean {
  const names = new Set(nonMembers.map(({ mentionName }) => mentionName.toLowerCase()));
  const areDistinct = names.size === nonMembers.length;
  return (
    place.kind === "channel" && areDistinct && nonMembers.every(({ canAddToChannel }) => canAddToChannel)
  );
}

async function addMember(channelId: string, userId: string): Promise<void> {
  try {
    await addChannelMember(channelId, userId, "member", AbortSignal.timeout(answerTimeoutMs));
  } catch (error) {
    // A colleague was quicker, or an earlier try got as far as that.
    if (!isMemberAlready(error)) throw error;
  }
}

async function addNonMembers(
  { place, t }: Composer,
  findings: MentionFindings,
): Promise<Objection | undefined> {
  try {
    for (const { user } of findings.nonMembers) {
      await addMember(place.id, user.id);
    }
    return undefined;
  } catch {
    return { findings, mentionError: t("사용자를 채널에 추가하지 못했습니다.") };
  }
}

/** The question goes with its answer: whoever has pressed it writes on. */
async function submitDecided(composer: Composer, check: Check): Promise<void> {
  composer.box?.focus();
  await submitText(composer, takeSubmission(composer), check);
}

/** Takes the mentioned non-members into the channel, then goes on: to the next question, if there is one. */
export async function addNonMembersAndSend(composer: Composer): Promise<void> {
  const { findings, busy } = composer.state;
  if (busy || !findings || !canAddNonMembers(composer, findings)) return;
  if (findings.channelMention === null) {
    await submitDecided(composer, async () => (await addNonMembers(composer, findings)) ?? noConsent);
    return;
  }
  const { content } = composer.state;
  await composer.runBusy(async () => {
    const objection = await addNonMembers(composer, findings);
    // Another text has questions of its own.
    if (composer.state.content === content) {
      composer.patch(objection ?? { findings: { ...findings, nonMembers: [] }, mentionError: undefined });
    }
  });
}

/** Goes on without telling the mentioned non-members. */
export async function sendWithoutMentionNotice(composer: Composer): Promise<void> {
  const { findings, busy } = composer.state;
  if (busy || !findings) return;
  if (findings.channelMention) {
    composer.patch({ findings: { ...findings, nonMembers: [], isNotifyFree: true } });
    return;
  }
  const consent = { ...noConsent, allowNonMemberMentions: true };
  await submitDecided(composer, async () => consent);
}

/** Submits though the whole channel, or all who are there now, will be notified. */
export async function confirmChannelWideMention(composer: Composer): Promise<void> {
  const { findings, busy } = composer.state;
  if (busy || !findings?.channelMention || findings.nonMembers.length > 0) return;
  const consent = { allowNonMemberMentions: findings.isNotifyFree, confirmChannelMention: true };
  await submitDecided(composer, async () => consent);
}
