import { PasswordResetTokenCheck, RegistrationTokenCheck } from "../contracts/sign-in";
import { post, send } from "./request";

// Sign-in; the answer sets the session cookie

export const createDevSession = (userId: string) => send("POST", "/api/v1/dev/session", { userId });

export const createLdapSession = (username: string, password: string) =>
  send("POST", "/api/v1/ldap/session", { username, password });

export const createLocalSession = (email: string, password: string) =>
  send("POST", "/api/v1/local/session", { email, password });

// Sign-up and password reset

export const createRegistrationRequest = (email: string) =>
  send("POST", "/api/v1/registration/requests", { email });

export const checkRegistrationToken = (token: string) =>
  post(RegistrationTokenCheck, "/api/v1/registration/token", { token });

export const createLocalAccount = (token: string, displayName: string, password: string) =>
  send("POST", "/api/v1/local/accounts", { token, displayName, password });

export const checkPasswordResetToken = (token: string) =>
  post(PasswordResetTokenCheck, "/api/v1/password-reset/token", { token });

export const resetLocalPassword = (token: string, password: string) =>
  send("POST", "/api/v1/local/password-reset", { token, password });
