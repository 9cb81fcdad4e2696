/*
 * Builds accounts, threads and mails for tests, complete enough to satisfy the contracts. The
 * account and both builders share the account id "work", so they fit together unless a test
 * overrides it. Overrides are spread last and win over the defaults.
 */
import type { MailAccount, MailMessage, MailThreadSummary } from "../contracts/mail";

// Mails for tests.

export const anAccount: MailAccount = {
  id: "work",
  provider: "imap",
  name: "",
  email: "me@haeon.example",
  status: "ready",
  error: null,
  syncedAt: null,
  folders: [],
  notifications: true,
  historyDays: 30,
  contentSync: { total: 0, saved: 0, failed: 0 },
};

/**
 * The date is fixed, so tests that show or sort threads get the same result on any day.
 */
export function aMailThread(id: string, change: Partial<MailThreadSummary> = {}): MailThreadSummary {
  return {
    id,
    accountId: "work",
    subject: id,
    from: [],
    date: "2026-03-02T03:00:00Z",
    snippet: "",
    unread: 0,
    count: 1,
    starred: false,
    attachments: false,
    folders: [],
    ...change,
  };
}

/**
 * Unlike a thread, a mail is dated at the moment of the call. Pass a date where the order or the
 * text shown depends on it.
 */
export function aMail(id: string, change: Partial<MailMessage> = {}): MailMessage {
  return {
    id,
    accountId: "work",
    threadId: "thread",
    messageId: "",
    subject: id,
    from: [],
    to: [],
    cc: [],
    replyTo: [],
    date: new Date().toISOString(),
    snippet: "",
    read: false,
    starred: false,
    folders: [],
    attachments: [],
    ...change,
  };
}
