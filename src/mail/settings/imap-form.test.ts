import { expect, it } from "vitest";
import { blankImapForm, changeEmail, changeServer } from "./imap-form";

it("has the names follow the address until they are changed", () => {
  let form = changeEmail(blankImapForm, "me@a.kr");
  expect(form).toMatchObject({
    name: "me@a.kr",
    imap: { username: "me@a.kr" },
    smtp: { username: "me@a.kr" },
  });
  form = changeServer({ ...form, name: "업무" }, "smtp", { username: "me" });
  expect(changeEmail(form, "me@b.kr")).toMatchObject({
    email: "me@b.kr",
    name: "업무",
    imap: { username: "me@b.kr" },
    smtp: { username: "me" },
  });
});

it("takes the usual port of a kind of security, whatever stood there", () => {
  let form = changeServer(blankImapForm, "imap", { port: 1143 });
  form = changeServer(form, "imap", { security: "starttls" });
  expect(form.imap.port).toBe(143);
  form = changeServer(form, "imap", { security: "tls" });
  form = changeServer(form, "smtp", { security: "starttls" });
  expect([form.imap.port, form.smtp.port]).toEqual([993, 587]);
});
