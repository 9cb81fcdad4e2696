/*
 * Validates the requests for signing in, registering and resetting a password, and the answers to
 * token checks. Addresses are normalised while they are parsed, so handlers should use the parsed
 * value and not the raw body.
 */
import * as z from "zod/mini";
import { checked, DateTime, text } from "./fields";
import { DisplayName } from "./people";

const AccountEmail = z.pipe(checked(z.string(), z.trim(), z.toLowerCase(), z.maxLength(320)), z.email());
/**
 * Applies where a password is set. Signing in accepts one character or more, so a shorter existing
 * password still reaches the comparison.
 */
const NewPassword = text(12, 128);

export const LocalSessionCreate = z.object({ email: AccountEmail, password: text(1, 128) });
export type LocalSessionCreate = z.infer<typeof LocalSessionCreate>;

/** Asks for a sign-up link, either for oneself or, as an administrator, for somebody else. */
export const RegistrationRequest = z.object({ email: AccountEmail });
export type RegistrationRequest = z.infer<typeof RegistrationRequest>;

/** Asks whether the token of a sign-up or password link still holds. */
export const TokenCheckRequest = z.object({ token: z.string() });
export type TokenCheckRequest = z.infer<typeof TokenCheckRequest>;

export const LocalAccountCreate = z.object({
  token: checked(z.string(), z.regex(/^[A-Za-z0-9_-]{43}$/)),
  displayName: DisplayName,
  password: NewPassword,
});
export type LocalAccountCreate = z.infer<typeof LocalAccountCreate>;

/**
 * The prefix and 43 characters make 47, so a registration token of 43 does not fit here, nor this
 * one there.
 */
export const LocalPasswordReset = z.object({
  token: checked(z.string(), z.regex(/^ppr_[A-Za-z0-9_-]{43}$/)),
  password: NewPassword,
});
export type LocalPasswordReset = z.infer<typeof LocalPasswordReset>;

export const RegistrationTokenCheck = z.object({
  valid: z.boolean(),
  email: z.nullable(z.email()),
  expiresAt: z.nullable(DateTime),
});
export type RegistrationTokenCheck = z.infer<typeof RegistrationTokenCheck>;

export const PasswordResetTokenCheck = z.object({ valid: z.boolean(), expiresAt: z.nullable(DateTime) });
export type PasswordResetTokenCheck = z.infer<typeof PasswordResetTokenCheck>;
