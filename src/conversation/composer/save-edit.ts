import { getThread } from "../../api/messages";
import { HttpError } from "../../api/request";
import { doOnce } from "../../api/unanswered";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { findMessage } from "../../core/messages/timeline";
import { answerTimeoutMs } from "../../core/sending/send-message";
import { watch } from "../../core/watch";
import { Line } from "../../lib/line";
import { saveMessageEdit, startEditing, stopEditing } from "../message-actions/edit-message";
import type { Composer } from "./composer";
import type { ComposerState } from "./composer-state";
import { type Content, createContent } from "./content";
import { findUnfinished, followEditedMessage, isUnchanged, noteUnfinished, tellUnsaved } from "./editing";
import { letWriteOn } from "./let-write-on";
import { type Check, isConsent, noConsent } from "./mention-check/mention-check";
import { putBack } from "./put-back";
import { tellOfWords } from "./tell-of-words";

const lines = new FeatureState(() => ({ byMessage: new Map<string, Line>() }));

/** Sends an edit when the earlier ones of its message have settled: the last is what stays. */
export const sendEdit: typeof sendNextEdit = (composer, message, ...edit) => {
  const { byMessage } = lines.get(composer.core);
  const line = byMessage.get(message.id) ?? new Line();
  byMessage.set(message.id, line);
  return line.add(() => sendNextEdit(composer, message, ...edit));
};

/** Words that were not saved come back to whoever still waits for it. */
async function sendNextEdit(
  composer: Composer,
  message: Message,
  content: Content,
  isStillWaiting: () => boolean,
  check?: Check,
): Promise<void> {
  const { core, t } = composer;
  const { text, priority } = content;
  const renew = core.messageChanges.watch();
  const newest = findMessage(core.state, message.id) ?? message;
  const isUndoing = isOvertaken(core, message, newest);
  // Told once, they may mean it.
  if (isUndoing && isRemembered(core, message.id, text))
    noteUnfinished(core, message.id, { text, priority, before: newest.text });
  const failure = isUndoing
    ? {
        editError: t(
          "그사이 다른 기기에서 이 메시지를 수정했습니다. 다시 저장하면 여기에 쓴 내용으로 바뀝니다.",
        ),
      }
    : await trySaving(composer, message, content, check);
  if (failure === undefined) {
    if (isRemembered(core, message.id, text)) noteUnfinished(core, message.id);
    return;
  }
  // A question about mentions has waited already.
  if (failure.editError !== undefined) await letWriteOn();
  const goOn = () => {
    followEditedMessage(composer, newest);
    startEditing(core, newest);
    composer.patch(failure);
    endOnceSaved(composer, message.id);
  };
  const isGone =
    renew([newest]).length === 0 || findMessage(core.state, message.id)?.systemEvent === "deleted";
  if (isGone) {
    putBack(core, composer.place, createContent({ text, priority }));
    tellOfDeletion(composer);
  } else if (isStillWaiting() && composer.box !== undefined) goOn();
  else {
    const reason = failure.editError ?? failure.mentionError;
    tellUnsaved(core, message, reason ?? t("저장하기 전에 멘션을 확인해야 합니다."));
  }
}

/** Ends an edit that has failed as soon as its message reads like it: the server had it, and only the line was lost. */
function endOnceSaved(composer: Composer, messageId: string): void {
  const { core } = composer;
  const stop = watch(
    core,
    (state) => findMessage(state, messageId),
    (message) => {
      const { editing, editError, content } = composer.state;
      const isFailed = editing?.id === messageId && editError !== undefined;
      if (isFailed && !(message && isUnchanged(message, content))) return;
      stop();
      if (!isFailed) return;
      composer.settledEdit = content;
      stopEditing(core, messageId);
    },
  );
}

/** Says what the words of an edit have become: sent once more, they would be a message of their own. */
export function tellOfDeletion({ core, place, t }: Composer): void {
  const text = t("수정하던 메시지가 삭제되었습니다. 쓰던 글은 입력란에 있으며, 보내면 새 메시지가 됩니다.");
  tellOfWords(core, place.id, text);
}

/** The texts that were saved here, by message. */
const saved = new FeatureState<Readonly<Record<string, readonly string[]>>>(() => ({}));

/** Whether an edit would undo what the person has written into the message on another device since it began. */
function isOvertaken(core: Core, before: Message, newest: Message): boolean {
  return newest.text !== before.text && !saved.get(core)[newest.id]?.includes(newest.text);
}

const isRemembered = (core: Core, messageId: string, text: string) =>
  findUnfinished(core, messageId)?.text === text;

/** Asks the server whether it has saved an edit whose answer was lost. */
async function findSaved(
  { id, channelId, rootMessageId, sequence }: Message,
  { text, priority }: Pick<Content, "text" | "priority">,
): Promise<unknown> {
  const after = rootMessageId ? sequence - 1 : undefined;
  const { root, replies } = await getThread(channelId, rootMessageId ?? id, after);
  return [root, ...replies].find((one) => one.id === id && one.text === text && one.priority === priority);
}

async function trySaving(
  { core, t }: Composer,
  message: Message,
  { text, priority }: Content,
  check: Check | undefined,
): Promise<Pick<Partial<ComposerState>, "findings" | "mentionError" | "editError"> | undefined> {
  const answer = (await check?.()) ?? noConsent;
  if (!isConsent(answer)) return answer;
  const { allowNonMemberMentions } = answer;
  saved.patch(core, ({ [message.id]: texts = [] }) => ({ [message.id]: [...texts, text.trim()] }));
  try {
    const edit = { text: text.trim(), priority, allowNonMemberMentions };
    await doOnce<unknown>(
      () => saveMessageEdit(core, message, edit, AbortSignal.timeout(answerTimeoutMs)),
      () => findSaved(message, edit),
    );
    return undefined;
  } catch (error) {
    const expired = error instanceof HttpError && error.status === 404;
    return {
      editError: t(
        expired
          ? "메시지를 수정하지 못했습니다. 수정 가능 시간이 지났을 수 있습니다."
          : "메시지를 수정하지 못했습니다. 잠시 후 다시 시도해 주세요.",
      ),
    };
  }
}
