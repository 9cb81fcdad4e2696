/*
 * Runs request bodies for channels, people, mail servers and file rules through their schemas and
 * compares the outcome as text. The rows expect from verdict either "accepted" or the path of the
 * refused field, a colon and the message. A refusal of the body as a whole has an empty path, so
 * its text begins with the colon.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { verdict } from "../verdict";
import { AdminChannelUpdate } from "./channels";
import { FilePolicyUpdate } from "./policies";
import { SmtpSettingsUpdate } from "./smtp";
import { AdminUserUpdate } from "./users";

/**
 * An accepted base that rows spread and alter in one or two fields, so a refusal can only come
 * from the altered ones.
 */
const mail = {
  enabled: true,
  host: "smtp.example.com",
  port: 587,
  security: "starttls",
  username: "",
  fromName: "",
  fromEmail: "",
  replyTo: " it@example.com ",
};

test.each<[string, z.ZodMiniType, unknown, string]>([
  [
    "no change of a channel",
    AdminChannelUpdate,
    {},
    ": At least one channel administration field is required",
  ],
  ["a restored channel", AdminChannelUpdate, { archived: false }, "accepted"],
  ["no change of a person", AdminUserUpdate, {}, ": At least one user administration field is required"],
  ["a mail server", SmtpSettingsUpdate, mail, "accepted"],
  ["a sender that is no address", SmtpSettingsUpdate, { ...mail, fromEmail: "it" }, "fromEmail: "],
  ["a dropped password", SmtpSettingsUpdate, { ...mail, clearPassword: true }, "accepted"],
  [
    "a password both set and dropped",
    SmtpSettingsUpdate,
    { ...mail, clearPassword: true, password: "p" },
    ": Password cannot be set and cleared in the same request",
  ],
  [
    "an extension in two letter cases",
    FilePolicyUpdate,
    { maxFileSizeMb: 1, maxFilesPerMessage: 1, allowedExtensions: ["pdf", "PDF"] },
    "allowedExtensions: Allowed extensions must be unique",
  ],
])("%s", (_name, record, body, expected) => {
  // Matching a fragment lets a row give just the path, as with "fromEmail: ", and leave the
  // wording open.
  expect(verdict(record, body)).toContain(expected);
});
