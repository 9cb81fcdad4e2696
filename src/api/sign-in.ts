/*
 * Signs people in, registers them and resets passwords, all before there is a session to rely on.
 * Every call is for everybody: it passes by the session gate, is given up after thirty seconds,
 * and a 401 fails at once instead of waiting for another session. Token checks read a record,
 * while the other calls only succeed or fail.
 */
import { PasswordResetTokenCheck, RegistrationTokenCheck } from "../contracts/sign-in";
import { post, send } from "./request";

/**
 * Without `as const` the audience would widen to `string`, which the request options do not
 * accept.
 */
const forEverybody = { audience: "anybody" } as const;

// Sign-in; the answer sets the session cookie

export const createDevSession = (userId: string) =>
  send("POST", "/api/v1/dev/session", { userId }, forEverybody);

export const createLdapSession = (username: string, password: string) =>
  send("POST", "/api/v1/ldap/session", { username, password }, forEverybody);

export const createLocalSession = (email: string, password: string) =>
  send("POST", "/api/v1/local/session", { email, password }, forEverybody);

// Sign-up and password reset

export const createRegistrationRequest = (email: string) =>
  send("POST", "/api/v1/registration/requests", { email }, forEverybody);

/**
 * The token travels in the JSON body, not in the address.
 */
export const checkRegistrationToken = (token: string) =>
  post(RegistrationTokenCheck, "/api/v1/registration/token", { token }, forEverybody);

export const createLocalAccount = (token: string, displayName: string, password: string) =>
  send("POST", "/api/v1/local/accounts", { token, displayName, password }, forEverybody);

export const checkPasswordResetToken = (token: string) =>
  post(PasswordResetTokenCheck, "/api/v1/password-reset/token", { token }, forEverybody);

export const resetLocalPassword = (token: string, password: string) =>
  send("POST", "/api/v1/local/password-reset", { token, password }, forEverybody);
