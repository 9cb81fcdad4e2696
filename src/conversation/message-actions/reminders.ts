/*
 * Sets or cancels a message's reminder on the server, then confirms it in a success notice. Each
 * request runs inside core.attemptIn, which gets the channel and the text for a failure; a
 * rejected request never reaches the notice.
 */
import { deleteMessageReminder, updateMessageReminder } from "../../api/messages";
import { serverNow } from "../../api/server-clock";
import type { Message } from "../../contracts/messages";
import type { Core } from "../../core/core";
import { mediumDateTimeFormat } from "../../lib/format";

/** Reminds the person of a message after a time. */
export async function setMessageReminder(
  core: Core,
  { id, channelId }: Message,
  offsetMs: number,
): Promise<void> {
  await core.attemptIn(channelId, "메시지 알림을 설정하지 못했습니다.", async () => {
    const time = new Date(serverNow() + offsetMs).toISOString();
    const { remindAt } = await updateMessageReminder(channelId, id, time);
    // Shows the moment the server answered with, which need not be the one asked for.
    const moment = mediumDateTimeFormat(core.language, core.preferences.timeZone).format(
      Date.parse(remindAt),
    );
    core.showSuccess(`${core.t("메시지 알림을 설정했습니다.")} ${moment}`);
  });
}

export async function cancelMessageReminder(core: Core, { id, channelId }: Message): Promise<void> {
  await core.attemptIn(channelId, "메시지 알림을 취소하지 못했습니다.", async () => {
    await deleteMessageReminder(channelId, id);
    core.showSuccess(core.t("설정된 메시지 알림을 취소했습니다."));
  });
}
