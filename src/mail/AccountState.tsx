import type { MailAccount } from "../contracts/mail";
import type { KnownText } from "../language/texts";
import { useTranslate } from "../language/useTranslate";
import { Tag } from "../ui/Tag";

const states = {
  connecting: { label: "연결 확인 중", kind: "accent" },
  ready: { label: "연결됨", kind: "success" },
  error: { label: "확인 필요", kind: "danger" },
  paused: { label: "일시 중지", kind: "plain" },
} as const satisfies Record<MailAccount["status"], { label: KnownText; kind: string }>;

/** Says in a word how a linked account stands. */
export function AccountState({ status }: Pick<MailAccount, "status">) {
  const t = useTranslate();
  const { label, kind } = states[status];
  return <Tag kind={kind}>{t(label)}</Tag>;
}
