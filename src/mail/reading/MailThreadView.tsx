import "./MailThreadView.css";
import "./paper.css";
import { useCallback, useEffect, useRef, useState } from "react";
import { useAiFeature } from "../../ai/ai-features";
import { isAssistantShown, toggleAssistant } from "../../ai/assistant";
import type { MailAccount, MailMessage } from "../../contracts/mail";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { focusUnlessWriting } from "../../ui/focus-unless-writing";
import { readMailAddress } from "../mailbox/address";
import { MailLoading } from "../mailbox/MailLoading";
import { type MailThreadId, mailbox } from "../mailbox/mailbox";
import { MailClassification } from "./MailClassification";
import { MailMessageCard } from "./MailMessageCard";
import { MailThreadToolbar } from "./MailThreadToolbar";
import { followMailThread, markSeenMailRead, trashMail } from "./thread";

interface MailThreadViewProps {
  account: MailAccount;
  thread: MailThreadId;
}

/** One conversation, the oldest mail first. Its toolbar stays when the next one opens: people go through several at once. */
export function MailThreadView({ account, thread }: MailThreadViewProps) {
  const isClassifying = useFeatureState(mailbox, (state) => state.isClassifying);
  const view = useRef<HTMLElement>(null);
  // The list below has lost the focus.
  useEffect(() => focusUnlessWriting(view.current), []);
  return (
    <section ref={view} className="mail-thread-view" aria-labelledby="mail-thread-subject" tabIndex={-1}>
      <MailThreadToolbar />
      {isClassifying && <MailClassification account={account} />}
      <MailCards key={`${thread.accountId} ${thread.threadId}`} account={account} />
    </section>
  );
}

function MailCards({ account }: { account: MailAccount }) {
  const core = useCore();
  const t = useTranslate();
  const refreshes = useFeatureState(mailbox, (state) => state.refreshes);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a refresh looks at once
  useEffect(() => followMailThread(core), [core, refreshes]);
  useEffect(() => markSeenMailRead(core, account.id), [core, account.id]);
  const messages = useFeatureState(mailbox, (state) => state.messages);
  if (messages === undefined) return <MailLoading source="thread" text={t("메일 대화를 불러오는 중…")} />;
  return <LoadedMails account={account} messages={messages} />;
}

/** Where the person goes on reading: at the mail that they came for, at what is new, or else at the newest mail. */
const findFirstToRead = (messages: readonly MailMessage[], wantedId: string | undefined) =>
  messages.find(({ id }) => id === wantedId) ?? messages.find(({ read }) => !read) ?? messages.at(-1);

/** Shows this mail of a long conversation; a short one stays at its beginning. Returns false while the mails are hidden. */
function scrollToMail(id: string | undefined): boolean {
  const card = document.getElementById(`mail-${id}`);
  const room = card?.parentElement;
  if (!card || !room?.clientHeight) return false;
  const distance = card.getBoundingClientRect().top - room.getBoundingClientRect().top;
  if (distance > room.clientHeight / 2) room.scrollTop += distance;
  return true;
}

function LoadedMails({ account, messages }: { account: MailAccount; messages: readonly MailMessage[] }) {
  const t = useTranslate();
  const core = useCore();
  const hasAssistant = useAiFeature("assistant.ask");
  const trash = useCallback((message: MailMessage) => trashMail(core, message), [core]);
  const ask = useCallback(
    ({ id }: MailMessage) => {
      mailbox.patch(core, { assistedMessageId: id });
      if (!isAssistantShown(core.state)) toggleAssistant(core);
    },
    [core],
  );
  const room = useRef<HTMLDivElement>(null);
  // The space bar and the arrow keys scroll only what has the focus.
  useEffect(() => {
    if (document.activeElement === room.current?.parentElement) room.current?.focus({ preventScroll: true });
  }, []);
  const [firstId] = useState(() => {
    const { messageId } = readMailAddress(core.state.view.query);
    return findFirstToRead(messages, messageId)?.id;
  });
  const isInSight = useFeatureState(mailbox, (state) => !state.writing || state.isWritingFolded);
  const hasScrolled = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: on phones what is written hides the mails at first
  useEffect(() => {
    hasScrolled.current ||= scrollToMail(firstId);
  }, [firstId, isInSight]);
  // The composer takes much of the room, but what is being answered stays in sight above it.
  const answeredId = useFeatureState(mailbox, ({ writing }) => writing?.state.draft.sourceId);
  useEffect(() => {
    document.getElementById(`mail-${answeredId}`)?.scrollIntoView({ block: "nearest" });
  }, [answeredId]);
  return (
    <div ref={room} className="mail-cards" tabIndex={-1}>
      <p className="mail-cards-about">
        <span>{account.email}</span>
        <span>{t(`메일 ${messages.length}통`, countOf(messages.length, "mail"))}</span>
        <span>{t("답장과 전달은 이메일로 발송됩니다.")}</span>
      </p>
      {messages.map((message, index) => (
        <MailMessageCard
          key={message.id}
          message={message}
          heading={messages[0]?.subject ?? ""}
          ownEmail={account.email}
          expanded={index === messages.length - 1 || message.id === firstId || message.id === answeredId}
          onTrash={trash}
          onAi={hasAssistant ? ask : undefined}
        />
      ))}
    </div>
  );
}
