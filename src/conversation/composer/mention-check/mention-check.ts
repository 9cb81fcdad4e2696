import { validateMentions } from "../../../api/mentions";
import { HttpError } from "../../../api/request";
import { collectMentionNames, detectChannelMentionScope } from "../../../contracts/mention-names";
import { answerTimeoutMs } from "../../../core/sending/send-message";
import type { Composer } from "../composer";
import type { Content } from "../content";

/** Asks the server whom the text would call; false when something is left for the person to decide. */
export async function passesMentionCheck(composer: Composer, content: Content): Promise<boolean> {
  const text = content.text.trim();
  if (collectMentionNames(text).length === 0 && detectChannelMentionScope(text) === null) {
    composer.patch({ mentionError: undefined });
    return true;
  }
  try {
    const timeout = AbortSignal.timeout(answerTimeoutMs);
    const { nonMembers, channelMention } = await validateMentions(composer.place.id, text, timeout);
    const isClear = nonMembers.length === 0 && channelMention === null;
    if (composer.state.content === content) {
      const findings = isClear ? undefined : { nonMembers, channelMention, isNotifyFree: false };
      composer.patch({ mentionError: undefined, findings });
    }
    return isClear;
  } catch (error) {
    const refused = error instanceof HttpError && error.status === 403;
    composer.patch({
      mentionError: composer.t(
        refused
          ? "이 전체 멘션을 사용할 권한이 없습니다."
          : "멘션 대상을 확인하지 못했습니다. 잠시 후 다시 시도해 주세요.",
      ),
    });
    return false;
  }
}
