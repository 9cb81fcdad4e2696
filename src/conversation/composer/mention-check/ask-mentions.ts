/*
 * Turns the server's answer about a text's mentions into consent or an objection. A failed request
 * does not throw to the caller but comes back as a mentionError to show.
 */
import { validateMentions } from "../../../api/mentions";
import { HttpError } from "../../../api/request";
import { answerTimeoutMs, type MentionConsent } from "../../../core/sending/send-message";
import type { Composer } from "../composer";
import { letWriteOn } from "../let-write-on";
import { noConsent, type Objection } from "./mention-check";

/** Asks the server whom the text would call. */
export async function checkMentions(
  { place, t }: Composer,
  text: string,
): Promise<MentionConsent | Objection> {
  try {
    const timeout = AbortSignal.timeout(answerTimeoutMs);
    const { nonMembers, channelMention } = await validateMentions(place.id, text.trim(), timeout);
    // With nothing to ask, no words return to the field, so this path skips the pause.
    if (nonMembers.length === 0 && channelMention === null) return noConsent;
    await letWriteOn();
    return { findings: { nonMembers, channelMention, isNotifyFree: false } };
  } catch (error) {
    // A timeout or any other status counts as a failed check and suggests trying again; only 403
    // speaks of a missing permission.
    const refused = error instanceof HttpError && error.status === 403;
    await letWriteOn();
    return {
      mentionError: t(
        refused
          ? "이 전체 멘션을 사용할 권한이 없습니다."
          : "멘션 대상을 확인하지 못했습니다. 잠시 후 다시 시도해 주세요.",
      ),
    };
  }
}
