/*
 * Manages who may join a company: the registration settings and the invitations sent by mail. The
 * two are linked, since the settings decide whether an invitation may be sent and how long it
 * lasts, and switching invitations off revokes the pending ones. The list is seeded with examples
 * in different states, checked against the schema as they are built. Later changes are made to
 * that same array, so it must be edited in place and never swapped for a new one.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import {
  RegistrationInvitation,
  RegistrationInvitationList,
  RegistrationSettings,
  RegistrationSettingsUpdate,
} from "../../src/contracts/console/registration";
import type { Company } from "../core/company";
import { Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { adminRoute, type Route } from "../core/route";
import { companySettings } from "../core/settings";
import { sendMail, smtpSettings } from "./smtp";

/** Latest first. */
const invitationsOf = ownState((company: Company): RegistrationInvitation[] =>
  [
    ["areum@haeon.example", "administrator", "pending"],
    ["new.partner@haeon.example", "self_signup", "pending"],
    ["gaon@haeon.example", "administrator", "accepted"],
    ["temp@haeon.example", "administrator", "expired"],
  ].map(([email = "", kind, status]) =>
    z.parse(RegistrationInvitation, {
      id: randomUUID(),
      email,
      kind,
      status,
      createdAt: company.startedAt,
      expiresAt: new Date(Date.now() + (status === "expired" ? -1 : 40) * 3_600_000).toISOString(),
      acceptedAt: status === "accepted" ? company.startedAt : null,
    }),
  ),
);

const settings = companySettings({
  path: "/admin/registration",
  record: RegistrationSettings,
  method: "PATCH",
  change: RegistrationSettingsUpdate,
  initial: {
    accountCreationEnabled: true,
    localAccountCreationEnabled: true,
    allowedEmailDomains: ["haeon.example"],
    publicServer: false,
    emailInvitationsEnabled: true,
    invitationExpiryHours: 48,
  },
  // Looks at the new value and not at whether it changed, so saving again while invitations are
  // off is harmless. Accepted and expired ones keep their status, and switching invitations on
  // again does not revive the revoked ones.
  onChange(company, { emailInvitationsEnabled }) {
    if (emailInvitationsEnabled) return;
    for (const invitation of invitationsOf(company)) {
      if (invitation.status === "pending") invitation.status = "revoked";
    }
  },
});

export const registrationRoutes: readonly Route[] = [
  ...settings.routes,
  adminRoute("GET", "/admin/registration/invitations", (call) =>
    call.answer(RegistrationInvitationList, { invitations: invitationsOf(call.company) }),
  ),
  adminRoute("POST", "/admin/registration/invitations", async (call) => {
    const { company } = call;
    const { email } = await call.body(z.object({ email: z.email("올바른 이메일 주소를 입력해 주세요.") }));
    const {
      accountCreationEnabled,
      localAccountCreationEnabled,
      emailInvitationsEnabled,
      invitationExpiryHours,
    } = settings.of(company);
    // All three switches must be on; any one of them being off stops invitations.
    if (!accountCreationEnabled || !localAccountCreationEnabled || !emailInvitationsEnabled)
      throw new Refusal(
        409,
        "INVITATIONS_DISABLED",
        "가입 초대가 꺼져 있습니다. 초대를 켜고 저장한 뒤 보내 주세요.",
        "Invitations are switched off. Switch them on and save before you send any.",
      );
    // Checked before anything is created, so a refusal leaves neither an invitation nor a mail
    // behind.
    if (!smtpSettings.of(company).enabled)
      throw new Refusal(409, "SMTP_DISABLED", "메일을 보낼 수 없습니다.", "No mail can be sent.");
    // The expiry is fixed at this moment: with the initial 48 hours it lies 172,800,000
    // milliseconds ahead. Changing the setting later does not move it.
    const invitation: RegistrationInvitation = {
      id: randomUUID(),
      email,
      kind: "administrator",
      status: "pending",
      createdAt: company.now(),
      expiresAt: new Date(Date.now() + invitationExpiryHours * 3_600_000).toISOString(),
      acceptedAt: null,
    };
    // The mail goes first, so if sending throws, the list stays as it was.
    sendMail(company, { kind: "registration", recipient: email, subject: "Pellora 가입 초대" });
    const invitations = invitationsOf(company);
    // Puts the new invitation at the front and drops earlier ones to the same address, whatever
    // their status. The filter runs on the old contents, because arguments are evaluated before
    // splice empties the array. Addresses are compared exactly, including case.
    invitations.splice(
      0,
      invitations.length,
      invitation,
      ...invitations.filter((one) => one.email !== email),
    );
    return call.answer(RegistrationInvitation, invitation);
  }),
  adminRoute("DELETE", "/admin/registration/invitations/:invitationId", (call) => {
    // The invitation stays in the list as revoked instead of being removed, and its earlier status
    // does not matter.
    call.pick(invitationsOf(call.company), "invitationId").status = "revoked";
    return call.done();
  }),
];
