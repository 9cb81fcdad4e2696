/*
 * Answers the requests for writing mail: drafts, attachments, suggested recipients and sending. A
 * draft is saved under an id and a revision that must match the stored one, and attachments are
 * uploaded beforehand and named in the draft by id. Sending takes the draft out of the mailbox and
 * hands it to an operation, which puts it back if it fails.
 */
import * as z from "zod/mini";
import {
  MailColleagueList,
  MailCreated,
  MailDraft,
  MailDraftList,
  MailDraftSave,
  MailSendRequest,
  MailUpload,
} from "../../src/contracts/mail";
import { found, Refusal } from "../core/errors";
import { contains } from "../core/lists";
import { type Call, type Route, route } from "../core/route";
import { sendDraft } from "./delivery";
import { accountWith, mailboxOf } from "./mailbox";
import { createAttachment } from "./new-mail";
import { startOperation } from "./operations";

const maxUploadMegabytes = 18;
const suggestionLimit = 8;

function overtaken(): Refusal {
  return new Refusal(
    409,
    "MAIL_DRAFT_CHANGED",
    "다른 곳에서 먼저 저장한 초안입니다.",
    "This draft was saved elsewhere first.",
  );
}

async function saveDraft(call: Call): Promise<Response> {
  const { drafts } = mailboxOf(call.person);
  const draft = await call.body(MailDraftSave);
  accountWith(call.person, draft.accountId);
  // A draft that isn't stored counts as revision 0, so a new one must come with 0 and is stored as
  // 1. A second window that still holds 1 after another has saved 2 is refused. So is a late save
  // of a draft that has been sent or deleted.
  if ((drafts.get(draft.id)?.revision ?? 0) !== draft.revision) throw overtaken();
  const saved = { ...draft, revision: draft.revision + 1, updatedAt: call.company.now() };
  drafts.set(draft.id, saved);
  return call.answer(MailDraft, saved);
}

/** The same request never sends a mail twice. A mail that has not certainly left goes back to the drafts. */
async function send(call: Call): Promise<Response> {
  const { drafts, uploads, sendings } = mailboxOf(call.person);
  const { draftId, revision, requestId } = await call.body(MailSendRequest);
  // Comes before the draft is looked up, because on a repeated request the draft is usually gone
  // and the lookup would fail.
  const known = sendings.get(requestId);
  if (known) return call.answer(MailCreated, { id: known.id });

  const draft = found(drafts.get(draftId), "Draft");
  if (draft.revision !== revision) throw overtaken();
  const account = accountWith(call.person, draft.accountId);
  if (account.status !== "ready") {
    throw new Refusal(
      409,
      "MAIL_ACCOUNT_NOT_READY",
      "이 계정으로는 지금 메일을 보낼 수 없습니다.",
      "This account cannot send mail now.",
    );
  }
  // Every attachment is looked up before the draft is deleted, so a missing one leaves the draft
  // where it was.
  const files = draft.attachmentIds.map((id) => found(uploads.get(id), "Attachment"));
  // Nothing is awaited between the checks and this line, so two requests can't both take the same
  // draft.
  drafts.delete(draftId);
  const operation = startOperation(
    call.company,
    account,
    "send",
    () => sendDraft(call.company, account, draft, files),
    { subject: draft.subject, onFailure: () => drafts.set(draftId, draft) },
  );
  sendings.set(requestId, operation);
  return call.answer(MailCreated, { id: operation.id });
}

export const writingRoutes: readonly Route[] = [
  route("GET", "/mail/drafts", (call) => {
    const drafts = [...mailboxOf(call.person).drafts.values()];
    drafts.sort((one, other) => (one.updatedAt < other.updatedAt ? 1 : -1));
    return call.answer(MailDraftList, { drafts });
  }),
  route("PUT", "/mail/drafts", saveDraft),
  route("DELETE", "/mail/drafts/:draftId", (call) => {
    // A draft that was never saved is gone just as well.
    mailboxOf(call.person).drafts.delete(call.param("draftId"));
    return call.done();
  }),
  route("POST", "/mail/send", send),
  route("POST", "/mail/accounts/:accountId/attachments", async (call) => {
    // Called for its check alone; the upload belongs to the person, not to the account.
    accountWith(call.person, call.param("accountId"));
    const file = createAttachment(await call.upload(maxUploadMegabytes), 0);
    mailboxOf(call.person).uploads.set(file.id, file);
    return call.answer(MailUpload, file);
  }),
  route("GET", "/mail/recipients", (call) => {
    const { q } = call.query(z.object({ q: z.string() }));
    const users = call.company
      .usersOf(call.user.teamId)
      .map(({ id, accountId }) => ({ id, person: call.company.person(accountId) }))
      .filter(({ person }) => person.kind === "human" && person.status === "active")
      .filter(({ person }) => [person.displayName, person.email].some((one) => contains(one, q)))
      .map(({ id, person: { displayName: name, email } }) => ({ id, name, email }));
    // Cut only after filtering, so people who don't match take up none of the eight places. The id
    // is that of the user in the team, not of the account behind it.
    return call.answer(MailColleagueList, { users: users.slice(0, suggestionLimit) });
  }),
];
