/*
 * Describes who may register and the invitations that were sent. The settings and their update are
 * built from the same fields and pass the same rule: registration open to the public needs a list
 * of email domains. Domains are cleaned one by one first, then the list loses its duplicates and
 * is sorted, and the rule looks at that final list.
 */
import * as z from "zod/mini";
import { checked, DateTime, integer, list, oneOf } from "../fields";

/**
 * Trimming and lowercasing come before the pattern, which knows only lowercase letters. Each label
 * has 1 to 63 characters (1 + 61 + 1) without a hyphen at either end, and at least one dot is
 * needed, so "localhost" fails.
 */
export const EmailDomain = checked(
  z.string(),
  z.trim(),
  z.toLowerCase(),
  z.maxLength(253),
  z.regex(
    /^(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?$/,
    "A valid email domain is required",
  ),
);

export const maxInvitationHours = 720;

/**
 * The limit of 100 counts the domains as sent, before duplicates go: "B.com", "a.com" and "b.com"
 * count as three and are stored as "a.com", "b.com".
 */
const registrationFields = z.object({
  accountCreationEnabled: z.boolean(),
  localAccountCreationEnabled: z.boolean(),
  allowedEmailDomains: z.pipe(
    list(EmailDomain, 0, 100),
    z.transform((domains) => [...new Set(domains)].sort()),
  ),
  publicServer: z.boolean(),
  emailInvitationsEnabled: z.boolean(),
  invitationExpiryHours: integer(1, maxInvitationHours),
});

/**
 * Registration is public only when all three switches are on. With all on and no domain the check
 * fails; turning off any one of them lets an empty list pass. Email invitations play no part.
 */
function limitsPublicRegistration(settings: z.infer<typeof registrationFields>): boolean {
  const isPublic =
    settings.accountCreationEnabled && settings.localAccountCreationEnabled && settings.publicServer;
  return !isPublic || settings.allowedEmailDomains.length > 0;
}

const domainRequired = {
  path: ["allowedEmailDomains"],
  message: "At least one email domain is required when public registration is enabled",
};

export const RegistrationSettings = checked(
  z.extend(registrationFields, { updatedAt: z.nullable(DateTime) }),
  z.refine(limitsPublicRegistration, domainRequired),
);
export type RegistrationSettings = z.infer<typeof RegistrationSettings>;

export const RegistrationSettingsUpdate = checked(
  registrationFields,
  z.refine(limitsPublicRegistration, domainRequired),
);
export type RegistrationSettingsUpdate = z.infer<typeof RegistrationSettingsUpdate>;

export const RegistrationInvitation = z.object({
  id: z.uuid(),
  email: z.email(),
  kind: oneOf(["administrator", "self_signup"]),
  status: oneOf(["pending", "accepted", "revoked", "expired"]),
  expiresAt: DateTime,
  createdAt: DateTime,
  acceptedAt: z.nullable(DateTime),
});
export type RegistrationInvitation = z.infer<typeof RegistrationInvitation>;

export const RegistrationInvitationList = z.object({ invitations: list(RegistrationInvitation, 0, 200) });
export type RegistrationInvitationList = z.infer<typeof RegistrationInvitationList>;
