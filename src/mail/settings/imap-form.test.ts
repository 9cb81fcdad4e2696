/*
 * Checks how the form for linking a mailbox behaves between typing and sending. The form helpers
 * return new objects and are chained here from the blank form, while writeForm and noteSentForm go
 * through the state kept for a core. The tests cover what survives a reload, which names follow
 * the address, when a sent form goes away, and how ports go with security.
 */
import { expect, it } from "vitest";
import { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import { blankImapForm, changeEmail, changeServer, linking, noteSentForm, writeForm } from "./imap-form";

it("is there after a reload as far as it was filled in, but for the passwords, which no browser keeps", () => {
  const core = createTestCore();
  const form = changeServer(changeEmail(blankImapForm, "me@"), "imap", { host: "imap.a.kr" });
  writeForm(core, changeServer(form, "imap", { password: "비밀" }));
  // A second core built from the same props plays the reload: its state begins with what storage
  // holds. The result equals the form from before the password was added, which shows that the
  // password was left out.
  expect(linking.get(new Core(core.props, core.features)).form).toEqual(form);
  writeForm(core, undefined);
  expect(linking.get(new Core(core.props, core.features)).form).toBeUndefined();
});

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

it("stays with what was written in it while the server took the one before", () => {
  const core = createTestCore();
  const [sent, next] = ["a@a.kr", "b@b.kr"].map((email) => changeEmail(blankImapForm, email));
  // Narrows both values for the type checker. Two addresses go in, so two forms come out and the
  // test does not end here.
  if (!sent || !next) return;
  writeForm(core, next);
  // The form is taken away by object identity: the one sent is not the one being written, so the
  // latter stays until it is sent itself.
  noteSentForm(core, sent);
  expect(linking.get(core).form).toEqual(next);
  noteSentForm(core, next);
  expect(linking.get(core).form).toBeUndefined();
});

it("takes the usual port of a kind of security, whatever stood there", () => {
  let form = changeServer(blankImapForm, "imap", { port: 1143 });
  form = changeServer(form, "imap", { security: "starttls" });
  expect(form.imap.port).toBe(143);
  form = changeServer(form, "imap", { security: "tls" });
  form = changeServer(form, "smtp", { security: "starttls" });
  expect([form.imap.port, form.smtp.port]).toEqual([993, 587]);
});
