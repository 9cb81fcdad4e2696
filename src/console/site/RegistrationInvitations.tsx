/*
 * Shows who has been invited to register and lets an administrator send another invitation or
 * revoke a pending one. The rows belong to the parent: they arrive in `invitations`, and every
 * change goes back through `onChange` as a function of the list. Sending and revoking share one
 * path, `change`, which hands the request to `run` together with its failure text. Once a request
 * has succeeded, the list is patched first and the success text reported after it, and both kinds
 * of message appear below the address field.
 */
import "./RegistrationInvitations.css";
import { useState } from "react";
import {
  createAdminRegistrationInvitation,
  deleteAdminRegistrationInvitation,
  listAdminRegistrationInvitations,
} from "../../api/console/registration";
import { makeOnce, removeOnce } from "../../api/unanswered";
import type { RegistrationInvitation } from "../../contracts/console/registration";
import type { KnownText } from "../../language/texts";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { TextField } from "../../ui/TextField";
import { ClosableCallout } from "../frame/ClosableCallout";
import { formatConsoleDateTime } from "../frame/console-texts";
import { MailAddress } from "../frame/MailAddress";
import { useAdding } from "../frame/useAdding";
import { useConsoleAction } from "../frame/useConsoleAction";

type Invitations = readonly RegistrationInvitation[];

interface RegistrationInvitationsProps {
  invitations: Invitations;
  mayInvite: boolean;
  /**
   * Takes a function instead of a finished list, so that a change is applied to the rows as they
   * are when the answer arrives, not to those rendered when the request began.
   */
  onChange: (change: (invitations: Invitations) => RegistrationInvitation[]) => void;
}

/**
 * Typed as a full Record: a kind added to the contract does not compile until it has a text here.
 * The same holds for `states`.
 */
const kinds: Record<RegistrationInvitation["kind"], KnownText> = {
  administrator: "관리자 초대",
  self_signup: "공개 가입 요청",
};

const states: Record<RegistrationInvitation["status"], KnownText> = {
  pending: "대기 중",
  accepted: "수락됨",
  revoked: "취소됨",
  expired: "만료됨",
};

/** It stands below the field, which may be the last thing in sight. Whoever has gone on to the rules is left where they are. */
function showToInviter(message: HTMLElement | null): void {
  // React passes null when the message goes away, hence the optional chaining. The parent element
  // is the whole section, so focus anywhere in it counts. The function stands outside the
  // component to keep its identity: an inline ref would run after every render and scroll while
  // somebody types. The message is keyed by its texts, so a different text mounts anew and is
  // shown again.
  if (message?.parentElement?.contains(document.activeElement)) message.scrollIntoView({ block: "nearest" });
}

/** Who has been invited to make an account. It stands in the form of the rules, which Enter here must not save. */
export function RegistrationInvitations({ invitations, mayInvite, onChange }: RegistrationInvitationsProps) {
  const t = useTranslate();
  const language = useLanguage();
  const [email, setEmail] = useState("");
  // `refresh` replaces the whole list and ignores the known rows, unlike the two actions below,
  // which patch single rows.
  const { run, isBusy, report, dismiss, error, success } = useConsoleAction({
    async refresh() {
      const newest = await listAdminRegistrationInvitations();
      onChange(() => newest);
    },
  });

  const { isAdding, add } = useAdding(email, setEmail);
  // `id` is what `isBusy` is asked about below. Revoking uses the invitation's id, so just that
  // row's button is disabled; sending has no id yet and uses the address.
  const change = (id: string, of: string, request: () => Promise<void>, otherwise: KnownText) =>
    run(request, { of, showsMessage: true, otherwise }, id);

  const wanted = email.trim();
  const send = () => {
    const isNew = (one: RegistrationInvitation) =>
      one.email === wanted.toLowerCase() && !invitations.some(({ id }) => id === one.id);
    return change(
      wanted,
      wanted,
      async () => {
        const invitation = await makeOnce(
          () => createAdminRegistrationInvitation(wanted),
          async () => (await listAdminRegistrationInvitations()).find(isNew),
        );
        // The new invitation goes to the top and older rows for the same address are dropped, so
        // an address invited twice is listed once, with its latest state.
        onChange((known) => [invitation, ...known.filter((one) => one.email !== invitation.email)]);
        report(t("가입 초대 메일을 보냈습니다."));
      },
      "가입 초대 메일을 보내지 못했습니다.",
    );
  };
  const invite = () => {
    // Enter in the field gets here without passing the button, so an empty address has to be
    // stopped here as well.
    if (wanted !== "") void add(send);
  };
  const revoke = ({ id, email: invited }: RegistrationInvitation) =>
    void change(
      id,
      invited,
      async () => {
        // A revoked invitation stays in the list, so the check looks for its status, not for its
        // absence.
        await removeOnce(
          () => deleteAdminRegistrationInvitation(id),
          async () =>
            (await listAdminRegistrationInvitations()).some(
              (one) => one.id === id && one.status === "revoked",
            ),
        );
        // Just the status changes and the row keeps its place. Its cancel button disappears, as
        // that is rendered for pending rows alone.
        onChange((known) => known.map((one) => (one.id === id ? { ...one, status: "revoked" } : one)));
        report(t("가입 초대를 취소했습니다."));
      },
      "가입 초대를 취소하지 못했습니다.",
    );

  return (
    <section className="registration-invitations">
      <h2>{t("사용자 초대")}</h2>
      <p>{t("SMTP가 활성화되어 있어야 메일을 보낼 수 있습니다.")}</p>
      <div className="registration-invite">
        <TextField
          type="email"
          label={t("초대할 이메일")}
          labelHidden
          // Half an address must not keep the rules around it from being saved.
          form=""
          placeholder="name@haeon.example"
          disabled={!mayInvite}
          value={email}
          onChange={setEmail}
          onKeyDown={(event) => {
            // While an input method is composing, as when typing Korean, Enter confirms the
            // characters and must not send the invitation.
            if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
            event.preventDefault();
            invite();
          }}
        />
        <ActionButton
          busy={isAdding && wanted === ""}
          busyLabel={t("전송 중…")}
          disabled={!mayInvite || wanted === ""}
          // Whoever was writing writes the next address.
          onMouseDown={(event) => event.preventDefault()}
          onClick={invite}
        >
          {t("초대 보내기")}
        </ActionButton>
      </div>
      {(error || success) && (
        <div key={`${error} ${success}`} ref={showToInviter} className="console-card-message">
          {error && (
            <ClosableCallout kind="danger" onClose={dismiss}>
              {error}
            </ClosableCallout>
          )}
          {success && <Callout kind="success">{success}</Callout>}
        </div>
      )}
      {invitations.length === 0 && <p>{t("가입 초대 내역이 없습니다.")}</p>}
      <ul>
        {invitations.map((invitation) => (
          <li key={invitation.id} data-state={invitation.status}>
            <span>
              <strong>
                <MailAddress>{invitation.email}</MailAddress>
              </strong>
              <small>
                {t(kinds[invitation.kind])} · {formatConsoleDateTime(t, invitation.expiresAt, language)}
              </small>
            </span>
            {t(states[invitation.status])}
            {invitation.status === "pending" && (
              <Button
                small
                kind="danger"
                aria-label={`${invitation.email} · ${t("취소")}`}
                disabled={isBusy(invitation.id)}
                onClick={() => revoke(invitation)}
              >
                {t("취소")}
              </Button>
            )}
          </li>
        ))}
      </ul>
    </section>
  );
}
