import * as z from "zod";
import { DateTime } from "./fields";

const AccountEmail = z.string().trim().toLowerCase().max(320).pipe(z.email());

const NewPassword = z.string().min(12).max(128);

export const LocalSessionCreate = z.object({ email: AccountEmail, password: z.string().min(1).max(128) });
export type LocalSessionCreate = z.infer<typeof LocalSessionCreate>;

/** Asks for a sign-up link, either for oneself or, as an administrator, for somebody else. */
export const RegistrationRequest = z.object({ email: AccountEmail });
export type RegistrationRequest = z.infer<typeof RegistrationRequest>;

/** Asks whether the token of a sign-up or password link still holds. */
export const TokenCheckRequest = z.object({ token: z.string() });
export type TokenCheckRequest = z.infer<typeof TokenCheckRequest>;

export const LocalAccountCreate = z.object({
  token: z.string().regex(/^[A-Za-z0-9_-]{43}$/),
  displayName: z.string().trim().min(1).max(80),
  password: NewPassword,
});
export type LocalAccountCreate = z.infer<typeof LocalAccountCreate>;

export const LocalPasswordReset = z.object({
  token: z.string().regex(/^ppr_[A-Za-z0-9_-]{43}$/),
  password: NewPassword,
});
export type LocalPasswordReset = z.infer<typeof LocalPasswordReset>;

export const RegistrationTokenCheck = z.object({
  valid: z.boolean(),
  email: z.email().nullable(),
  expiresAt: DateTime.nullable(),
});
export type RegistrationTokenCheck = z.infer<typeof RegistrationTokenCheck>;

export const PasswordResetTokenCheck = z.object({ valid: z.boolean(), expiresAt: DateTime.nullable() });
export type PasswordResetTokenCheck = z.infer<typeof PasswordResetTokenCheck>;
