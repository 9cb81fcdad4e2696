import { sendChannelMessage, sendDirectMessage } from "../../api/messages";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { openDialog } from "../../core/navigation/dialogs";
import type { PostTarget } from "../../core/team/posting-rights";
import { lazyScreen } from "../../lib/lazy";
import { createUuidV4 } from "../../lib/uuid";
import { buildMessageAddress } from "../message-actions/copy-message";
import { buildForwardedQuote } from "./forwarded-quote";

const ForwardMessageDialog = lazyScreen(
  () => import("./ForwardMessageDialog"),
  (module) => module.ForwardMessageDialog,
);

/** The client ids of forwarded messages that have not arrived yet, by target and text. */
const forwardState = new FeatureState(() => ({ unconfirmed: new Map<string, string>() }));

export function askToForward(core: Core, message: Message): void {
  openDialog(core, ForwardMessageDialog, { message });
}

/** Posts a message's text with a link to it in another conversation; a failure is for the dialog to show. */
export async function forwardMessage(core: Core, message: Message, target: PostTarget): Promise<void> {
  const link = buildMessageAddress(core, message);
  const text = buildForwardedQuote(message.text, link, core.t("원본 메시지 보기"));
  // Whoever tries again after a lost answer must not post it twice, unless its author has changed it meanwhile.
  const attemptKey = `${target.id} ${text}`;
  const { unconfirmed } = forwardState.get(core);
  const clientMessageId = unconfirmed.get(attemptKey) ?? createUuidV4();
  unconfirmed.set(attemptKey, clientMessageId);
  await (target.kind === "direct" ? sendDirectMessage : sendChannelMessage)(target.id, {
    clientMessageId,
    text,
  });
  unconfirmed.delete(attemptKey);
  const { displayName } = target;
  core.showSuccess(
    core.t(`${displayName}에 메시지를 전달했습니다.`, `Forwarded the message to ${displayName}.`),
  );
}
