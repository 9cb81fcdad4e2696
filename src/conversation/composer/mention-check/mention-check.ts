import { validateMentions } from "../../../api/mentions";
import { HttpError } from "../../../api/request";
import { collectMentionNames, detectChannelMentionScope } from "../../../contracts/mention-names";
import { answerTimeoutMs, type MentionConsent } from "../../../core/sending/send-message";
import type { Composer } from "../composer";
import type { ComposerState } from "../composer-state";

/** What keeps a text from going out: questions for the person, or why there is no answer. */
export type Objection = Partial<Pick<ComposerState, "findings" | "mentionError" | "commandError">>;

/** Finds out what has to be settled of a text; gives nothing where there is nothing left to send. */
export type Check = () => Promise<MentionConsent | Objection | undefined>;

export const noConsent: MentionConsent = { allowNonMemberMentions: false, confirmChannelMention: false };

export const isConsent = (answer: MentionConsent | Objection): answer is MentionConsent =>
  "allowNonMemberMentions" in answer;

/** Whether a text may call anybody. */
export function hasMentions(text: string): boolean {
  return collectMentionNames(text).length > 0 || detectChannelMentionScope(text) !== null;
}

/** Asks the server whom the text would call. */
export async function checkMentions(
  { place, t }: Composer,
  text: string,
): Promise<MentionConsent | Objection> {
  try {
    const timeout = AbortSignal.timeout(answerTimeoutMs);
    const { nonMembers, channelMention } = await validateMentions(place.id, text.trim(), timeout);
    if (nonMembers.length === 0 && channelMention === null) return noConsent;
    return { findings: { nonMembers, channelMention, isNotifyFree: false } };
  } catch (error) {
    const refused = error instanceof HttpError && error.status === 403;
    return {
      mentionError: t(
        refused
          ? "이 전체 멘션을 사용할 권한이 없습니다."
          : "멘션 대상을 확인하지 못했습니다. 잠시 후 다시 시도해 주세요.",
      ),
    };
  }
}
