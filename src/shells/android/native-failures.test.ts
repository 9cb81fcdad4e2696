/*
 * Checks the order of choice: a known code's sentence, then the failure's own message, then the
 * general sentence.
 */
import { expect, it } from "vitest";
import { describeNativeFailure } from "./native-failures";

const unknown = "서버를 확인하지 못했습니다. 잠시 후 다시 시도하세요.";

// "constructor" is a name that plain objects inherit; it must not be found as a code.
it.each([
  [{ code: "MOBILE_OIDC_CANCELED", message: "canceled" }, "OIDC 로그인이 취소되었습니다."],
  [{ code: "MOBILE_NEWER", message: "이 기기는 잠겨 있습니다." }, "이 기기는 잠겨 있습니다."],
  [{ code: "constructor", message: "" }, unknown],
  [new Error("SERVER_PROTOCOL: 3"), unknown],
  [undefined, unknown],
])("puts %o into a sentence", (failure, sentence) => {
  expect(describeNativeFailure(failure)).toBe(sentence);
});
