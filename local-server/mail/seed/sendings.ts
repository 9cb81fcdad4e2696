/*
 * Gives an account a short past of sending: operations that ended in different ways, and drafts.
 * Both go into the mailbox of the account's owner, tied to the account by its id, with times
 * counted back from now.
 */
import { randomUUID } from "node:crypto";
import type { MailDraft, MailOperation } from "../../../src/contracts/mail";
import { type LinkedAccount, mailboxOf } from "../mailbox";

/**
 * Used for the failed sending and for the draft, so that the two visibly belong together; both are
 * also 55 minutes old.
 */
const refused = {
  subject: "공동 마케팅 제안서 전달드립니다",
  to: [{ name: "", email: "partner@old-domain.example" }],
  text: "안녕하세요.\n\n말씀드린 공동 마케팅 제안서를 보내 드립니다. 검토 후 의견 부탁드립니다.\n\n김서연 드림",
};

const sendings: readonly (Pick<MailOperation, "status" | "error" | "subject"> & { minutesAgo: number })[] = [
  {
    minutesAgo: 190,
    status: "uncertain",
    error: "메일 서버가 응답하기 전에 연결이 끊겼습니다. 보낸 편지함을 확인하세요.",
    subject: "회의실 변경 안내",
  },
  {
    minutesAgo: 55,
    status: "failed",
    error: "받는 메일 서버가 주소를 거부했습니다: partner@old-domain.example",
    subject: refused.subject,
  },
  { minutesAgo: 20, status: "sent", error: null, subject: "주간 회의 안건" },
];

/**
 * The second one has neither subject nor recipient, and its 1500 minutes put it 25 hours back.
 */
const drafts: readonly (Pick<MailDraft, "subject" | "to" | "text"> & { minutesAgo: number })[] = [
  { minutesAgo: 55, ...refused },
  {
    minutesAgo: 1500,
    subject: "",
    to: [],
    text: "다음 분기 목표 메모\n- 첫 화면을 1초 안에\n- 알림을 절반으로",
  },
];

const timeBefore = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

/** Shows what becomes of mails that were sent: one was refused and lies in the drafts again, of another nobody knows. */
export function seedSendings({ owner, id: accountId }: LinkedAccount): void {
  const mailbox = mailboxOf(owner);
  for (const { minutesAgo, ...sending } of sendings) {
    const createdAt = timeBefore(minutesAgo);
    mailbox.operations.push({ id: randomUUID(), accountId, type: "send", createdAt, ...sending });
  }
  // minutesAgo is taken out here, so it doesn't end up in the stored draft.
  for (const { minutesAgo, ...content } of drafts) {
    const id = randomUUID();
    const origin = { mode: "new", sourceId: null } as const;
    const updatedAt = timeBefore(minutesAgo);
    const rest = { accountId, revision: 1, cc: [], attachmentIds: [], updatedAt };
    mailbox.drafts.set(id, { id, ...origin, ...rest, ...content });
  }
}
