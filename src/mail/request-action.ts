import { mailApi } from "../api/mail";
import type { MailActionRequest } from "../contracts/mail";
import { askTwice } from "./ask-twice";

/** As many mails as one request changes. */
const batchLength = 200;

/** Changes any number of mails of one account, a batch after the other, and tells of each that was taken on. */
export async function requestMailAction(
  request: MailActionRequest,
  onTaken: (operationId: string, count: number) => void,
): Promise<void> {
  for (let start = 0; start < request.messageIds.length; start += batchLength) {
    const messageIds = request.messageIds.slice(start, start + batchLength);
    const { id } = await askTwice(() => mailApi.action({ ...request, messageIds }));
    onTaken(id, messageIds.length);
  }
}
