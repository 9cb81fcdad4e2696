/*
 * Checks that mailErrorText passes on the message of a refusal by the server or of a plain Error,
 * and answers a schema failure, a TypeError or a value that is no error with one general sentence.
 */
import { expect, it } from "vitest";
import { HttpError } from "../api/request";
import { MailAccountList } from "../contracts/mail";
import { mailErrorText } from "./mail-error-text";

const unexplained = "메일 요청을 처리하지 못했습니다. 다시 시도하세요.";

it.each<[string, unknown, string]>([
  [
    "a refusal",
    new HttpError(409, "MAIL_CONFLICT", "계정이 연결되어 있지 않습니다."),
    "계정이 연결되어 있지 않습니다.",
  ],
  ["an operation that failed", new Error("폴더가 없습니다."), "폴더가 없습니다."],
  ["an answer that is no record", MailAccountList.safeParse({}).error, unexplained],
  ["a broken connection", new TypeError("Failed to fetch"), unexplained],
  ["anything else", "?", unexplained],
])("puts %s into words", (_, failure, text) => {
  expect(mailErrorText(failure, "ko")).toBe(text);
});
