/*
 * Turns an account's status into a coloured or plain tag by way of one table, whose rows hold both
 * wordings and the tag's kind. The table is keyed by the status type, so a new status without a
 * row fails type checking.
 */
import type { ComponentProps } from "react";
import type { MailAccount } from "../contracts/mail";
import { useTranslate } from "../language/useTranslate";
import { Tag } from "../ui/Tag";

const states: Readonly<
  Record<
    MailAccount["status"],
    readonly [korean: string, english: string, kind: ComponentProps<typeof Tag>["kind"]]
  >
> = {
  connecting: ["연결 확인 중", "Checking", "accent"],
  ready: ["연결됨", "Connected", "success"],
  error: ["확인 필요", "Needs attention", "danger"],
  paused: ["일시 중지", "Paused", "plain"],
};

/** Says in a word how a linked account stands. */
export function AccountState({ status }: Pick<MailAccount, "status">) {
  const t = useTranslate();
  const [korean, english, kind] = states[status];
  return <Tag kind={kind}>{t(korean, english)}</Tag>;
}
