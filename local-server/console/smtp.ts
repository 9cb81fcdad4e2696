/*
 * Keeps the SMTP settings of a company and a log that stands in for mail delivery. Other code
 * calls sendMail, which adds an entry and contacts no server. The test route goes the same way,
 * except for certain recipients, for whom it logs a failure and refuses. Entries are added at the
 * front of the per-company array from logOf, so the log route can cut off the newest 200 without
 * sorting.
 */
import { randomUUID } from "node:crypto";
import {
  SmtpLog,
  type SmtpLogEntry,
  SmtpSettings,
  SmtpSettingsUpdate,
  SmtpTestRequest,
} from "../../src/contracts/console/smtp";
import type { Company } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { adminRoute, type Route } from "../core/route";
import { companySettings } from "../core/settings";

export const smtpSettings = companySettings({
  path: "/admin/smtp",
  record: SmtpSettings,
  method: "PATCH",
  change: SmtpSettingsUpdate,
  initial: {
    configured: true,
    enabled: true,
    host: "smtp.haeon.example",
    port: 587,
    security: "starttls",
    username: "notice@haeon.example",
    passwordConfigured: true,
    fromName: "Pellora",
    fromEmail: "notice@haeon.example",
    replyTo: "",
  },
  // Works out `configured` anew after a change instead of taking it from the request. It needs a
  // host, a sender address, and either no username or a stored password. With a username but no
  // password it turns false; clearing the username as well makes it true again.
  onChange(_, kept) {
    const isSignedIn = kept.username === "" || kept.passwordConfigured;
    kept.configured = kept.host !== "" && kept.fromEmail !== "" && isSignedIn;
  },
});

type Mail = Pick<SmtpLogEntry, "kind" | "recipient" | "subject">;

/**
 * Builds a log entry, failed if a refusal is given and sent otherwise. Start and completion carry
 * the same time, since no delivery takes place between them.
 */
function note(mail: Mail, attemptedAt: string, failure?: Refusal): SmtpLogEntry {
  return {
    ...mail,
    id: randomUUID(),
    status: failure ? "failed" : "sent",
    failureCode: failure?.code ?? null,
    failureMessage: failure?.message ?? null,
    attemptedAt,
    completedAt: attemptedAt,
  };
}

/**
 * Lends its code and message to a seeded log entry; it is not thrown here.
 */
const timedOut = new Refusal(502, "SMTP_CONNECTION_TIMEOUT", "The server did not answer in time");

/** Latest first. */
const logOf = ownState((_: Company): SmtpLogEntry[] => {
  const mails: readonly (readonly [Mail["kind"], string, string, Refusal?])[] = [
    ["registration", "new.partner@haeon.example", "Pellora 가입 초대"],
    ["password_reset", "junseo.kang@haeon.example", "Pellora 비밀번호 초기화 안내"],
    ["existing_account", "gaon@haeon.example", "이미 Pellora 계정이 있습니다"],
    ["registration", "areum.contractor.partnership@labs.haeon.example", "Pellora 가입 초대", timedOut],
    ["test", "notice@haeon.example", "Pellora SMTP 테스트 메일"],
  ];
  // Dates the entries 31 hours apart, going back from now: the first is 31 hours old, the fifth
  // 155. The array is thus latest first from the start, as unshift keeps it later.
  return mails.map(([kind, recipient, subject, failure], index) =>
    note(
      { kind, recipient, subject },
      new Date(Date.now() - (index + 1) * 31 * 3_600_000).toISOString(),
      failure,
    ),
  );
});

/** Notes a mail as sent; none leaves this server. */
export function sendMail(company: Company, mail: Mail): void {
  logOf(company).unshift(note(mail, company.now()));
}

/** What the mail server makes of some recipients: `auth@…` and so on. */
const refusals: Readonly<Record<string, string>> = {
  dns: "SMTP_DNS_FAILED",
  refused: "SMTP_CONNECTION_REFUSED",
  timeout: "SMTP_CONNECTION_TIMEOUT",
  certificate: "SMTP_TLS_CERTIFICATE_INVALID",
  tls: "SMTP_TLS_HANDSHAKE_FAILED",
  starttls: "SMTP_STARTTLS_UNAVAILABLE",
  auth: "SMTP_AUTH_FAILED",
  sender: "SMTP_SENDER_REJECTED",
  recipient: "SMTP_RECIPIENT_REJECTED",
};

export const smtpRoutes: readonly Route[] = [
  ...smtpSettings.routes,
  adminRoute("POST", "/admin/smtp/test", async (call) => {
    const { recipient } = await call.body(SmtpTestRequest);
    const mail: Mail = { kind: "test", recipient, subject: "Pellora SMTP 테스트 메일" };
    const code = refusals[recipient.replace(/@.*/, "")];
    if (code !== undefined) {
      const refusal = new Refusal(502, code, "The mail server refused the mail");
      // Logged before the throw, so that a failed test shows up in the log, too.
      logOf(call.company).unshift(note(mail, call.company.now(), refusal));
      throw refusal;
    }
    sendMail(call.company, mail);
    return call.done();
  }),
  adminRoute("GET", "/admin/smtp/logs", (call) =>
    call.answer(SmtpLog, { retentionDays: 30, logs: logOf(call.company).slice(0, 200) }),
  ),
];
