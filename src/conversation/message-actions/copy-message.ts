/*
 * Copies a message's link or its text. Both copies run inside `core.attempt` with their own
 * failure text, and the success notice comes after the awaited `copyText`, so a copy that rejects
 * does not show as done.
 */
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { buildMessagePath } from "../../core/navigation/navigate";
import { copyText } from "../../ui/copy-text";

/** The address that leads to one message from anywhere. */
export function buildMessageAddress(core: Core, message: Message): string {
  // Resolved against the page's origin, a path such as `/channels/general?message=m1` becomes an
  // absolute address.
  return new URL(buildMessagePath(core, message), location.origin).href;
}

export async function copyMessageLink(core: Core, message: Message): Promise<void> {
  await core.attempt("메시지 링크를 복사하지 못했습니다.", async () => {
    await copyText(buildMessageAddress(core, message));
    core.showSuccess(core.t("메시지 링크를 복사했습니다."));
  });
}

export async function copyMessageText(core: Core, { text }: Message): Promise<void> {
  await core.attempt("메시지 본문을 복사하지 못했습니다.", async () => {
    await copyText(text);
    core.showSuccess(core.t("메시지 본문을 복사했습니다."));
  });
}
