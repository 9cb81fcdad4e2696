import { mailApi } from "../../api/mail";
import { doOnce } from "../../api/unanswered";
import { ImapAccountRequest, type MailAccount } from "../../contracts/mail";
import type { KnownText } from "../../language/texts";

const incomplete: KnownText = "이메일·서버 주소·포트·계정·비밀번호를 모두 확인해 주세요.";

/** Links a mailbox as it was written into the form; `linked` are the accounts that were there before. */
export async function connectImapAccount(
  written: ImapAccountRequest,
  linked: readonly MailAccount[] = [],
): Promise<void> {
  const request = ImapAccountRequest.safeParse(written);
  if (!request.success) throw new Error(incomplete);
  const isNew = ({ id }: MailAccount) => linked.every((account) => account.id !== id);
  await doOnce(
    () => mailApi.connectImap(request.data),
    async () => {
      const { accounts } = await mailApi.accounts();
      return accounts.find((account) => account.email === request.data.email && isNew(account));
    },
  );
}
