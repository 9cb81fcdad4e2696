import type { ImapAccountRequest, MailServerSettings } from "../../contracts/mail";
import { FeatureState } from "../../core/feature-state";

export type MailServer = "imap" | "smtp";

const defaultPorts = { imap: { tls: 993, starttls: 143 }, smtp: { tls: 465, starttls: 587 } };

const blankServer = (server: MailServer): MailServerSettings => ({
  host: "",
  port: defaultPorts[server].tls,
  security: "tls",
  username: "",
  password: "",
});

export const blankImapForm: ImapAccountRequest = {
  email: "",
  name: "",
  imap: blankServer("imap"),
  smtp: blankServer("smtp"),
};

/** The form as far as somebody has filled it in: it stays while they look something up elsewhere. */
export const linking = new FeatureState<{ form: ImapAccountRequest | undefined }>(() => ({
  form: undefined,
}));

/** Changes the address; names that were left as it was go along. */
export function changeEmail(form: ImapAccountRequest, email: string): ImapAccountRequest {
  const follow = (name: string) => (name === "" || name === form.email ? email : name);
  const followIn = (server: MailServerSettings) => ({ ...server, username: follow(server.username) });
  return { email, name: follow(form.name), imap: followIn(form.imap), smtp: followIn(form.smtp) };
}

/** Changes one server's settings. Another kind of security brings its usual port. */
export function changeServer(
  form: ImapAccountRequest,
  server: MailServer,
  change: Partial<MailServerSettings>,
): ImapAccountRequest {
  const port = change.security && { port: defaultPorts[server][change.security] };
  return { ...form, [server]: { ...form[server], ...port, ...change } };
}
