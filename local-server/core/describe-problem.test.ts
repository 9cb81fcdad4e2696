/*
 * Checks the Korean and English sentences made from real validation errors, so it covers both the
 * field's label and the advice. Each row spoils one field of a valid form.
 */
import { expect, test } from "vitest";
import * as z from "zod/mini";
import { integer, list, trimmedText, WebAddress } from "../../src/contracts/fields";
import { describeProblem } from "./describe-problem";

/**
 * The keys are ones that `fieldNames` knows; another key would appear under its raw name.
 */
const Form = z.object({
  name: trimmedText(1, 5),
  maxOutputTokens: integer(128),
  targetUrl: WebAddress,
  triggerWords: list(z.string(), 0, 1),
});
const valid = { name: "배포", maxOutputTokens: 128, targetUrl: "https://haeon.example", triggerWords: [] };

// The second name has six characters with its space, one over the limit. A limit of 1 also tests
// the singular "entry".
test.each([
  [{ name: " " }, "이름: 내용을 입력해 주세요.", "The name must not be empty."],
  [{ name: "배포 알림이" }, "이름: 5자 이하로 입력해 주세요.", "The name must have at most 5 characters."],
  [
    { maxOutputTokens: 1 },
    "모델 호출당 최대 출력 토큰: 128 이상이어야 합니다.",
    "The most output tokens of a call must be at least 128.",
  ],
  [
    { targetUrl: "haeon" },
    "받는 주소: https://로 시작하는 전체 주소를 입력해 주세요.",
    "The target address must be a whole address that begins with https://.",
  ],
  [
    { triggerWords: ["a", "b"] },
    "트리거 단어: 1개 이하여야 합니다.",
    "The trigger words must have at most 1 entry.",
  ],
])("names the field and the mend of %j", (change, korean, english) => {
  const { error } = z.safeParse(Form, { ...valid, ...change });
  // Were the form accepted, there would be no issue, and the general sentence returned for that
  // would fail the comparison.
  expect(describeProblem(error?.issues[0])).toEqual({ korean, english });
});
