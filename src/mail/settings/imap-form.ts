import * as z from "zod/mini";
import type { ImapAccountRequest, MailAccount, MailServerSettings } from "../../contracts/mail";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { readLeft, storeLeft } from "../../lib/left-words";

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

const storageKey = ({ accountKey }: Core) => `pellora:mail-linking:${accountKey}`;

const StoredServer = z.object({
  host: z.string(),
  port: z.number(),
  security: z.enum(["tls", "starttls"]),
  username: z.string(),
  password: z.string(),
});
const StoredForm = z.object({
  email: z.string(),
  name: z.string(),
  imap: StoredServer,
  smtp: StoredServer,
});

interface Linking {
  /** As far as somebody has filled it in: it stays while they look something up elsewhere, and when the page goes. */
  readonly form: ImapAccountRequest | undefined;
  /** What each address was linked with, but for the passwords: whoever has mistyped one server corrects that alone. */
  readonly sent: Readonly<Record<string, ImapAccountRequest>>;
}

export const linking = new FeatureState<Linking>((core) => ({
  form: readLeft(storageKey(core), StoredForm).form,
  sent: {},
}));

const leavePasswordsOut = (form: ImapAccountRequest): ImapAccountRequest => ({
  ...form,
  imap: { ...form.imap, password: "" },
  smtp: { ...form.smtp, password: "" },
});

/** The browser keeps everything but the passwords. */
export function writeForm(core: Core, form: ImapAccountRequest | undefined): void {
  linking.patch(core, { form });
  storeLeft(storageKey(core), "form", form && leavePasswordsOut(form));
}

/** Changes the address; names that were left as it was go along. */
export function changeEmail(form: ImapAccountRequest, email: string): ImapAccountRequest {
  const follow = (name: string) => (name === "" || name === form.email ? email : name);
  const followIn = (server: MailServerSettings) => ({ ...server, username: follow(server.username) });
  return { email, name: follow(form.name), imap: followIn(form.imap), smtp: followIn(form.smtp) };
}

/** Takes the form away once the server has it, unless somebody has written on meanwhile. */
export function noteSentForm(core: Core, form: ImapAccountRequest): void {
  linking.patch(core, ({ sent }) => ({ sent: { ...sent, [form.email.trim()]: leavePasswordsOut(form) } }));
  if (linking.get(core).form === form) writeForm(core, undefined);
}

/** What is known already of an account that is to be linked once more. */
export const proposeForm = (
  core: Core,
  { email, name }: Pick<MailAccount, "email" | "name">,
): ImapAccountRequest => linking.get(core).sent[email] ?? { ...changeEmail(blankImapForm, email), name };

/** Changes one server's settings. Another kind of security brings its usual port. */
export function changeServer(
  form: ImapAccountRequest,
  server: MailServer,
  change: Partial<MailServerSettings>,
): ImapAccountRequest {
  const port = change.security && { port: defaultPorts[server][change.security] };
  return { ...form, [server]: { ...form[server], ...port, ...change } };
}
